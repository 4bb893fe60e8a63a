/** A storyteller: how dark the world gets, and how it is told. */
export interface DMConfig {
  label: string
  description: string
  contentType: string
  conflictLevel: string
  /** Joins the world's own instructions for the story. */
  instructions: string
  /** How the storyteller answers a player's question. */
  askAIPrompt: string
  sceneConfig: { sceneType: string; tensionLevel: string; narrativeFocus: string }
}
