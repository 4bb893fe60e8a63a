/*
 * Writes the longer texts about a character from a request: origin and looks, class offers, an
 * ability, what a story left behind, a retired hero and story openings. The exported functions
 * stand alone and share no state; they cut labelled pieces out of the request's text, mostly put
 * defaults where a pattern finds nothing, and hand back text or an object. The labels are matched
 * letter by letter, so a reworded prompt can change the result without raising an error.
 */
import type { Random } from '../../random'
import { capital, inWords, pronounsOf, sentencesOf } from './english'
import { readStory } from './happenings'
import { passage, passagesUnder } from './passages'
import type { Request } from './request'
import { summarise } from './chronicle'
import { isPeopled } from './scene'

// The longer lines of a character's life: where it comes from, what it becomes, and what it leaves.

interface Beginner {
  name: string
  race: string
  class: string
  gender: string
  notableAttributes?: { high?: string[]; low?: string[] }
}

/** Two paragraphs: an origin, and how the character looks. */
export function tellBackground(request: Request, random: Random) {
  const {
    name = 'The stranger',
    race,
    gender,
    notableAttributes = {},
    ...details
  } = request.state<Beginner>('CHARACTER FOUNDATION:')
  const { he, him, his } = pronounsOf(gender, name)
  const slots = {
    name: () => name,
    nth: () => random.pick(['second', 'third', 'sixth']),
    he: () => he,
    He: () => capital(he),
    him: () => him,
    his: () => his,
  }
  const concept = request.after('CREATIVE DIRECTION:').split('\n\n').pop() ?? ''
  const [high] = notableAttributes.high ?? []
  const [low] = notableAttributes.low ?? []
  // Missing parts stay in the list as empty or undefined and are dropped at the join. The concept
  // ends in exactly one full stop, whether it came with one or not.
  const origin = [
    passage(['origin'], random, slots),
    concept && `One thing was always part of it: ${concept.replace(/\.?$/, '.')}`,
    high && `People who have worked beside ${him} speak of ${his} ${high}.`,
    low && `They are kind enough to say nothing of ${his} ${low}.`,
    details.class && `In the end it made a ${details.class} of ${him}, and that was when the letter came.`,
  ]
  const [, raceText = ''] = /^Race: (.*)$/m.exec(request.after('CHARACTER FOUNDATION:')) ?? []
  const trait = sentencesOf(raceText).find((part) =>
    /\b(hair|skin|eyes|lips|hands|feathers|ears|clay|teeth|tall|small)\b/i.test(part),
  )
  const looks = [
    passage(['looks'], random, slots),
    race && trait && `As with all ${race}: ${trait.charAt(0).toLowerCase()}${trait.slice(1)}`,
  ]
  return [origin, looks].map((parts) => parts.filter(Boolean).join(' ')).join('\n\n')
}

/** Three ways on from what the character does best. */
export function offerClasses(request: Request, random: Random) {
  const character = request.messages.find((text) => text.includes('Strongest Skills:')) ?? ''
  const [, tier = ''] = /tier "(.+?)"/.exec(character) ?? []
  const [, current = ''] = /Current Class: (.+?) \(/.exec(character) ?? []
  // The dot stops at the end of the line. Splitting an empty text gives one empty entry, which has
  // to go or it would count as a skill.
  const strongest = (/Strongest Skills: (.*)/.exec(character)?.[1] ?? '').split(', ').filter(Boolean)
  const all = (request.after('Potential skills').split('\n\n')[1] ?? 'patience').split(', ')
  // Half goes to the main skill, three tenths to the second and a fifth to the surprise: 30 points
  // become 15, 9 and 6.
  const points = Number(/(\d+) skill points/.exec(character)?.[1] ?? 30)
  const others = all.filter((skill) => !strongest.includes(skill))

  const trades: [ending: string, how: string][] = [
    [
      'master',
      'It began with doing the same thing well, and then with being asked to. Others now come to watch, and some come to learn.',
    ],
    [
      'wanderer',
      'Too many roads have left their mark to settle for one trade. What was picked up on the way has turned out to belong together.',
    ],
    [
      'reckoner',
      'There were losses, and there was a night on which it was decided that there would be no more of them. Since then nothing is done without a reason.',
    ],
  ]
  return {
    classOptions: trades.map(([ending, how], index) => {
      // Walks round the list, one step further for each trade: with two strongest skills A and B
      // the options lead with A, B and A. Math.max keeps an empty list from making the index NaN,
      // and then the first possible skill stands in.
      const main = strongest[index % Math.max(1, strongest.length)] ?? all[0]
      // The neighbour of the main skill. With a single strongest skill both are the same, and the
      // second bonus is left out.
      const second = strongest[(index + 1) % Math.max(1, strongest.length)] ?? main
      const surprise = random.pick(others.length > 0 ? others : all)
      return {
        name: `${capital(main)} ${capital(ending)}`,
        tier,
        description: `A ${current} who has made ${main} a way of life. ${how} Nobody expected the ${surprise}, least of all the one who turned out to have a gift for it.`,
        skillBonuses: {
          [main]: Math.round(points * 0.5),
          ...(second !== main && { [second]: Math.round(points * 0.3) }),
          [surprise]: Math.round(points * 0.2),
        },
      }
    }),
  }
}

/**
 * Ties an ability to the first skill, in the order of the request's list, whose name occurs in the
 * ability's name or short description, ignoring case. Without a match it counts as unique and
 * carries no sourceSpecific.
 */
export function describeAbility(request: Request) {
  const text = request.messages.find((message) => message.includes('\nShort Description: ')) ?? ''
  const [, name = 'Old Trick'] = /^Name: (.*)$/m.exec(text) ?? []
  const [, short = ''] = /^Short Description: (.*)$/m.exec(text) ?? []
  const skills = request.after('Here are all the possible skills').split(': ').pop()?.split(', ') ?? []
  const skill = skills.find((candidate) => `${name} ${short}`.toLowerCase().includes(candidate.toLowerCase()))
  return {
    name,
    source: skill ? 'skill' : 'unique',
    ...(skill && { sourceSpecific: skill }),
    description: `It was practised until the hands could do it alone. For one moment everything else falls away, and it simply happens: the right move, at the right time, a little faster than anybody can follow. Afterwards it takes a while until there is another moment like it.`,
  }
}

/** The name that a life story mentions most. */
function heroOf(story: string) {
  const counts = new Map<string, number>()
  // Counts capitalised names at the start of a sentence that are followed by a word ending in s,
  // with room for one adverb: "Mara Finch quickly draws" counts for Mara Finch, "Mara Finch drew"
  // does not.
  for (const [name] of story.matchAll(
    /(?<=^|[.!?] )[A-Z][a-z]+(?: [A-Z][a-z]+)*(?= (?:\w+ly )?[a-z]+s\b)/g,
  )) {
    if (!/^(They|There|Here|This|That|It|He|She|Nobody|Somebody|The)\b/.test(name))
      counts.set(name, (counts.get(name) ?? 0) + 1)
  }
  // Sorting is stable, so of two names with equal counts the one that came first wins.
  return [...counts].sort((one, other) => other[1] - one[1])[0]?.[0] ?? 'the traveller'
}

export function findConsequences(request: Request, random: Random) {
  const story = request.after('Story:')
  const name = heroOf(story)
  const lines = passagesUnder('consequence')
  // People remember those who had a name.
  const fallen = [...new Set(readStory('dies', story).map(({ npc = '' }) => npc))]
    .filter((npc) => npc !== name && !/^the /i.test(npc))
    .slice(0, 2)
  // The dead come first, at most two of them, so the cut at seven falls on the stock lines.
  return {
    consequences: [
      ...fallen.map(
        (npc) =>
          `Since ${npc} was killed, the place stood empty for exactly ${inWords(random.whole(2, 9))} days. What moved in after that is quieter, and keeps ${npc}'s things. People have begun to leave food out for it.`,
      ),
      ...lines.filter(() => random.chance(0.9)).map((line) => line.replace(/\{name\}/g, name)),
    ].slice(0, 7),
  }
}

export const summariseLife = (request: Request) =>
  `<generate-single-summary>${summarise(request.after('Complete Story:'), 0.25)}`

/** A player's character, as the next one may meet it. */
export function makeNPC(request: Request) {
  const [text = ''] = request.messages
  // The JSON has to stand on one line. Without that line an empty object takes its place, which
  // the type does not show; hence the optional chaining below. Broken JSON throws.
  const character = JSON.parse(/^Character: (.*)$/m.exec(text)?.[1] ?? '{}') as {
    name: string
    race: { name: string }
    class: { name: string; skillBonuses: Record<string, number> }
  }
  const history = text.split('Recent History:\n')[1] ?? ''
  const skills = Object.keys(character.class?.skillBonuses ?? {})
  return {
    npcDetails: {
      name: character.name,
      description: `${character.name}, a ${character.race?.name} ${character.class?.name} about whom there are stories.`,
      basicInfo: `${character.name} is a ${character.race?.name} ${character.class?.name}, retired by their own account. Greets strangers as if they might be bringing news.`,
      hiddenInfo: `What the songs leave out: ${summarise(history, 0.5) || 'it was mostly luck.'}`,
      personality: [
        'Listens first. "I did that once. Not like that, though."',
        'Restless on clear evenings',
        'Never sits with an empty chair behind them',
      ],
      abilities: skills.slice(0, 3).map((skill) => `(skill) ${capital(skill)}: better than anybody here`),
      items: ['travelling coat', 'keepsake from the last journey'],
    },
  }
}

/**
 * Gives each stock opening one random peopled place, or an empty list if there is none. Locations
 * are read as "Name: info" pairs, and info runs on to the next capitalised name with a colon: in
 * "Gull Harbour: boats, nets, Old Mill: empty" the harbour's info is "boats, nets".
 */
export function pitchStarts(request: Request, random: Random) {
  // All of them need witnesses.
  const places = [
    ...request
      .after('World Locations:')
      .matchAll(/(?:^|, )([A-Z][^:,]{2,40}): (.*?)(?=, [A-Z][^:,]{2,40}: |$)/gs),
  ]
    .filter(([, , info]) => isPeopled(info))
    .map(([, place]) => place)
  const labels = ['(Easy)', '(Medium)', '(Hard)', '(Extreme)', '(Medium)', '(Hard)']
  return {
    storyStarts: passagesUnder('story start').map((line, index) => {
      const [name, storyStart] = line.split(' | ')
      return {
        name: `${name} ${labels[index % labels.length]}`,
        storyStart,
        locations: places.length > 0 ? [random.pick(places)] : [],
      }
    }),
  }
}
