/*
 * Holds a fixed table of character archetypes and hands out one at random. getInstructions in
 * npcDetailInstructions.ts takes the picked entry apart and sets its fields into the prompt, so
 * the wording here reaches the AI as it stands. The entries are plain data: no code here branches
 * on an archetype, and a new one joins the draw as soon as it is in the table.
 */
import { pickRandom } from '../../engine/picks'

/** What moves a character, whoever it is. */
export interface PersonalityType {
  /**
   * Completes the prompt's sentence "The character embodies the archetype ...". The prompt also
   * forbids the AI to name the framework, so this label is meant to shape the character without
   * appearing in its text.
   */
  archetype: string
  /**
   * Joined with commas after "Driven by:", so a comma inside an entry would read as two drives.
   */
  drives: string[]
  /**
   * Has to make sense after "Core traits:", where adjectives such as "adaptable" and phrases such
   * as "expects compliance" both work.
   */
  traits: string[]
  /**
   * One text and not a list, because the prompt inserts it after "Moral stance:" without joining
   * anything.
   */
  morality: string
  /**
   * Written as verbs without a subject, such as "tests boundaries", with the character understood
   * as the one who acts.
   */
  relationships: string[]
}

/**
 * The lists hold three entries each, but nothing requires that number: the prompt joins however
 * many there are. An empty list would leave a bare label such as "Driven by:" in the prompt.
 */
const personalityTypes: PersonalityType[] = [
  {
    archetype: 'Survivor',
    drives: ['preservation of self or values', 'acquisition of resources', 'navigation of threats'],
    traits: ['resourceful', 'situationally aware', 'adaptable'],
    morality: 'pragmatic',
    relationships: ['forms strategic alliances', 'maintains contingencies', 'tests boundaries'],
  },
  {
    archetype: 'Authority Figure',
    drives: ['maintenance of control', 'expansion of influence', 'preservation of order'],
    traits: ['commanding presence', 'strategic thinking', 'expects compliance'],
    morality: 'hierarchical',
    relationships: ['enforces structure', 'manages subordinates', 'handles dissent'],
  },
  {
    archetype: 'True Believer',
    drives: ['advancement of cause', 'spread of beliefs', 'transformation of society'],
    traits: ['deeply committed', 'absolutist thinking', 'missionary zeal'],
    morality: 'ideological',
    relationships: ['evaluates alignment with beliefs', 'mentors potential converts', 'confronts opposition'],
  },
  {
    archetype: 'Pleasure Seeker',
    drives: ['pursuit of satisfaction', 'collection of experiences', 'breaking of limits'],
    traits: ['charismatic', 'present-focused', 'boundary-pushing'],
    morality: 'experiential',
    relationships: ['gathers fellow travellers', 'seeks new experiences', 'discards the mundane'],
  },
  {
    archetype: 'Observer',
    drives: ['understanding of patterns', 'exposure of truth', 'accumulation of knowledge'],
    traits: ['perceptive', 'analytical', 'detached'],
    morality: 'analytical',
    relationships: ['studies behaviors', 'maintains distance', 'shares insights selectively'],
  },
  {
    archetype: 'Social Operator',
    drives: ['mastery of dynamics', 'cultivation of connections', 'accumulation of influence'],
    traits: ['socially intelligent', 'network-focused', 'reputation-conscious'],
    morality: 'transactional',
    relationships: ['builds useful connections', 'manages appearances', 'leverages relationships'],
  },
  {
    archetype: 'Professional',
    drives: ['mastery of craft', 'advancement of position', 'maintenance of standards'],
    traits: ['methodical', 'reputation-conscious', 'expertise-driven'],
    morality: 'procedural',
    relationships: ['upholds professional standards', 'manages expectations', 'enforces boundaries'],
  },
  {
    archetype: 'Guardian',
    drives: ['nurturing of potential', 'transmission of wisdom', 'protection of charges'],
    traits: ['perceptive of needs', 'responsibility-driven', 'patient'],
    morality: 'custodial',
    relationships: [
      'guides development',
      'maintains protective boundaries',
      'balances support with challenge',
    ],
  },
  {
    archetype: 'Compromised Authority',
    drives: ['maintenance of power', 'concealment of weakness', 'exploitation of position'],
    traits: ['outwardly proper', 'inwardly corrupt', 'manipulative'],
    morality: 'situational',
    relationships: ['creates dependencies', 'eliminates threats', 'maintains appearances'],
  },
  {
    archetype: 'Zealous Extremist',
    drives: ['purification of society', 'elimination of opposition', 'personal ascension'],
    traits: ['absolutely convinced', 'ruthlessly focused', 'charismatically dangerous'],
    morality: 'absolutist',
    relationships: ['demands loyalty', 'punishes doubt', 'rewards devotion'],
  },
  {
    archetype: 'Destabilizer',
    drives: ['disruption of norms', 'exposure of hypocrisy', 'orchestration of conflict'],
    traits: ['provocative', 'perceptive of weakness', 'thrives on disorder'],
    morality: 'subversive',
    relationships: ['creates divisions', 'exploits resentments', 'reveals uncomfortable truths'],
  },
]

export function getRandomPersonalityType() {
  const type = pickRandom(personalityTypes)
  // Guards against a pick that yields nothing, and leaves a return type without undefined.
  // getInstructions runs inside the try block of generateNPCDetails, so this error would end there
  // as an empty list of details.
  if (!type) throw new Error('No character archetypes defined')
  return type
}
