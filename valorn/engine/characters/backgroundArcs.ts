import { pickRandom } from '../picks'

/** A structure for the background of a character of whom little is known yet. */
export interface BackgroundArc {
  pattern: string
  primaryFocus: string
  secondaryElements: string[]
  contextualPrompts: string[]
}

const backgroundArcs: BackgroundArc[] = [
  {
    pattern: 'formation',
    primaryFocus: 'formative experiences and skill acquisition',
    secondaryElements: ['cultural context', 'influential figures', 'early challenges'],
    contextualPrompts: [
      "Ground the character's abilities in specific experiences.",
      'Include at least one significant mentor or teacher.',
      'Show how the skills developed through practice.',
    ],
  },
  {
    pattern: 'inheritance',
    primaryFocus: 'inherited responsibilities and traditions',
    secondaryElements: ['family dynamics', 'ancestral connections', 'expectations'],
    contextualPrompts: [
      'Include specific family traditions or obligations.',
      'Describe key relationships with family members.',
      'Mention inherited knowledge, items or resources.',
    ],
  },
  {
    pattern: 'between worlds',
    primaryFocus: 'life between different social groups or cultures',
    secondaryElements: ['cultural adaptation', 'identity formation', 'community ties'],
    contextualPrompts: [
      'Show experiences in different social settings.',
      'Include specific cultural practices or beliefs.',
      'Describe how the character moves between these worlds.',
    ],
  },
  {
    pattern: 'career',
    primaryFocus: 'career experiences and specialized knowledge',
    secondaryElements: ['workplace relationships', 'professional reputation', 'expertise'],
    contextualPrompts: [
      'Describe specific jobs or experiences at work.',
      'Include professional relationships or rivals.',
      "Show how the work shaped the character's skills.",
    ],
  },
  {
    pattern: 'belonging',
    primaryFocus: 'connection to a specific place or group',
    secondaryElements: ['local customs', 'community roles', 'shared history'],
    contextualPrompts: [
      'Tie the character to one specific location.',
      "Describe relationships within the community, and the character's role in it.",
      'Include local events that shaped the character.',
    ],
  },
  {
    pattern: 'education',
    primaryFocus: 'formal or informal learning experiences',
    secondaryElements: ['academic relationships', 'areas of study', 'practical application'],
    contextualPrompts: [
      'Include specific learning experiences.',
      'Mention teachers or fellow students.',
      "Show how the education set the character's path.",
    ],
  },
  {
    pattern: 'journeys',
    primaryFocus: 'experiences across different places',
    secondaryElements: ['travel experiences', 'cultural encounters', 'survival skills'],
    contextualPrompts: [
      'Include specific places and journeys.',
      'Describe meetings with other peoples or cultures.',
      'Show practical experience gained on the road.',
    ],
  },
  {
    pattern: 'institution',
    primaryFocus: 'membership in a formal group or institution',
    secondaryElements: ['organizational hierarchy', 'group dynamics', 'shared goals'],
    contextualPrompts: [
      "Describe the character's role in the organization.",
      'Include relationships with other members.',
      "Show how the organization shaped the character's skills.",
    ],
  },
]

export function getRandomBackgroundArc() {
  return pickRandom(backgroundArcs) ?? backgroundArcs[0]
}
