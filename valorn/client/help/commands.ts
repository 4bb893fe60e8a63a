const forDevelopers = 'DEVELOPER ONLY'

const commands = [
  { command: 'add <ITEM> <AMOUNT>', description: 'Adds the given number of items to the inventory' },
  { command: 'load <SLOT NUMBER>', description: 'DEPRECATED. Loads the game from the given slot.' },
  {
    command: 'remove <ITEM> <AMOUNT>',
    description: 'Takes the given number of the item out of the inventory',
  },
  {
    command: 'reset-character',
    description: 'DEPRECATED. Rerolls a new character start. (Will erase the old one)',
  },
  { command: 'save <SLOT NUMBER>', description: 'DEPRECATED. Saves the current game to the given slot.' },
  { command: 'state', description: 'Opens the state editor' },
  { command: 'tasks', description: 'Opens the task editor' },
  {
    command: 'dev <DEV COMMAND>',
    description: 'Dev command that instructs the AI what should happen next.',
  },
  { command: 'state-full', description: 'Opens the state editor with all embeddings visible' },
  { command: 'undo', description: 'Removes the most recent state update' },
  {
    command: 'load-feedback-before <UUID>',
    description: `${forDevelopers}: Load the game state before feedback was submitted`,
  },
  {
    command: 'load-feedback-after <UUID>',
    description: `${forDevelopers}: Load the game state after feedback was submitted`,
  },
  {
    command: 'dev-super <DEV COMMAND>',
    description: `${forDevelopers}: Like dev command but runs code to implement your commands.`,
  },
]

/** What somebody can type into the story's input beside what their hero does. */
export const commandsFor = ({ isDeveloper }: { isDeveloper: boolean }) =>
  commands.filter(({ description }) => isDeveloper || !description.startsWith(forDevelopers))
