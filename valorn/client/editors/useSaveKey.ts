/** Phones hear no key outside of a text field. */
export function useSaveKey(_isOn: boolean, _save: () => void) {}
