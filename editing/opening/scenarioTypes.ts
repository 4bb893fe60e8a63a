/** What a player meets first in a scenario, in the order in which it is offered. */
export const scenarioTypes = [
  {
    type: 'simple',
    label: 'Simple',
    icon: 'open_book',
    title: 'Story',
    text: 'Scenario opens with a brief story. ',
    accessibilityLabel: 'Simple Story',
  },
  {
    type: 'multipleChoice',
    label: 'Advanced',
    icon: 'list',
    title: 'Multiple Choice',
    text: 'Scenario opens with a menu of scenarios to choose from.',
    accessibilityLabel: 'Multiple Choice',
  },
  {
    type: 'characterCreator',
    icon: 'group',
    title: 'Character Creator',
    text: 'Scenario opens with the choice to create a character.',
    accessibilityLabel: 'Character Creator',
  },
] as const
