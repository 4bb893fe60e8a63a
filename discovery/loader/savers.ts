// What saves a story's texts while somebody types, by the names that `useAutosave` and `useUnsaved` know. Without a short
// id nothing is saved.

export const scenarioSaver = (shortId: string) => shortId && `scenario ${shortId}`

/** An adventure is saved in groups: "details" is what its page shows. */
export const adventureSaver = (group: string, shortId: string) => shortId && `adventure ${group} ${shortId}`
