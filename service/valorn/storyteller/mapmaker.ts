/*
 * Draws the parts of the world that a story needs: regions with their places, encounters, towns
 * and people. Each drawing method takes a request, reads names and numbers from its text or state,
 * and fills the rest with random rows and passages. Regions are checked against all messages of
 * the request, so that names already used there don't come back. The region is returned as text
 * with JSON between tags, the others as plain objects.
 */
import type { Random } from '../../random'
import { introduce } from './creatures'
import { called, capital } from './english'
import { fill, passage, passagesUnder } from './passages'
import type { Request } from './request'

/** Rows of a table among the passages: a name, a description, sometimes a kind. */
const rowsUnder = (heading: string) => passagesUnder(heading).map((line) => line.split(' | '))

/**
 * Draws without putting back, from a copy, so that the caller's list stays whole and no entry is
 * drawn twice. The length is fixed before the first draw shortens the copy. Asking for 4 of 3
 * entries gives 3.
 */
const some = <Entry>(entries: readonly Entry[], count: number, random: Random) => {
  const rest = [...entries]
  return Array.from(
    { length: Math.min(count, rest.length) },
    () => rest.splice(random.whole(0, rest.length - 1), 1)[0],
  )
}

const beginnings =
  'Harrow Marl Cold Tallow Wether Sallow Brack Oxen Hollow Quarrel Lantern Cinder Drover Mottle Otter'.split(
    ' ',
  )
const endings = 'mere fell heath wold march fen dale combe moss'.split(' ')

/** A name that the request doesn't hold yet. */
function newName(request: Request, random: Random) {
  // All messages are searched as one text, so a name counts as taken wherever it occurs. The 15
  // beginnings and 9 endings make 135 names, such as Marlfen, to choose from.
  const taken = request.messages.join('\n')
  const names = beginnings.flatMap((beginning) => endings.map((ending) => beginning + ending))
  return random.pick(names.filter((name) => !taken.includes(name)))
}

/** A region with a town in the middle and places around it, none of them twice in a game. */
export function drawRegion(request: Request, random: Random) {
  // The first group of the pattern as a number, or the given default where the instructions don't
  // say it.
  const number = (pattern: RegExp, otherwise: number) =>
    Number(pattern.exec(request.instructions)?.[1] ?? otherwise)
  // The hub is one of these, which is why only count - 1 places are drawn around it.
  const count = number(/about (\d+) locations/i, 8)
  const half = number(/range -\d+ to (\d+)/, 50)
  const radius = {
    complex: number(/about ([\d.]+) km for complex/, 5),
    simple: number(/ and ([\d.]+) km for simple/, 2),
  }
  const taken = request.messages.join('\n')
  const name = newName(request, random)
  // The best stories are told once. After that every region has its ford and its mill.
  const others = rowsUnder('place of any name').map(([kind, ...place]) => [
    `${random.pick(beginnings)} ${kind}`,
    ...place,
  ])
  // Up to five written places are mixed with one newly named place of each kind, and those that
  // the messages already mention drop out. If fewer than count - 1 remain, the region simply gets
  // smaller.
  const free = [...some(rowsUnder('place'), 5, random), ...others].filter(([place]) => !taken.includes(place))
  // A random start for the whole pattern, so that two regions with equally many places aren't laid
  // out alike.
  const turn = random.between(0, 360)
  const around = some(free, count - 1, random).map(([place, basicInfo, complexityType], index) => {
    // Like the seeds of a sunflower: each has room, and none stands in line.
    const angle = ((turn + index * 137.5) * Math.PI) / 180
    // Later places lie further out, but never beyond 0.88 of the range. With a half of 50 and 8
    // locations, the first lies at 50 * 0.3725, about 18.6, and the seventh at 50 * 0.8075, about
    // 40.4.
    const distance = half * (0.3 + (0.58 * (index + 1)) / count)
    return {
      name: place,
      basicInfo: fill(basicInfo, random, {}),
      complexityType,
      radius: radius[complexityType as keyof typeof radius],
      x: Math.round(distance * Math.sin(angle)),
      y: Math.round(distance * Math.cos(angle)),
    }
  })
  // At 0, 0 the hub keeps clear of the others, since the nearest of them starts beyond 0.3 of the
  // half range. Passing `taken` prefers a description that hasn't been used.
  const hub = {
    name: `${name} ${random.pick(['Cross', 'Gate', 'Market'])}`,
    basicInfo: passage(['hub'], random, {}, taken),
    complexityType: 'complex',
    radius: radius.complex,
    x: 0,
    y: 0,
  }
  const region = { name, basicInfo: passage(['region'], random, {}, taken), locations: [hub, ...around] }
  return [
    'BEGIN PLANNING',
    `Hub: ${hub.name}. Two sides hold it, and neither can do without the other. Trouble on the roads.`,
    'END PLANNING',
    `<region-details>${JSON.stringify(region)}</region-details>`,
  ].join('\n')
}

/** Five things to meet on the way. All but one want something that the players would miss. */
export function planEncounters(request: Request, random: Random) {
  const region = request.after('Current Region:')
  const meet = (isHostile: boolean, opening: string) =>
    `${opening} ${introduce(region, isHostile, random, 2)}`
  // Four openings at most, all different. The friendly one is added after them and so always
  // stands last.
  const hostile = some(passagesUnder('encounter'), 4, random).map((opening) => meet(true, opening))
  return { encounters: [...hostile, meet(false, random.pick(passagesUnder('friendly encounter')))] }
}

interface TownState {
  locationToGenerate: string
  locationDifficultyTiers: string[]
  requiredSubAreas: string[]
}

/** The streets and rooms of a town, who lives there, and what happened to them. */
export function drawTown(request: Request, random: Random) {
  const {
    locationToGenerate = '',
    locationDifficultyTiers = [],
    requiredSubAreas = [],
  } = request.state<TownState>('Here is the current state')
  // Chosen before the rest, because the descriptions of inn, areas and added parts may refer to it
  // by its name.
  const square = random.pick(rowsUnder('square'))
  const slots = { square: () => square[0].replace(/^The /, 'the ') }
  // The order matters: the square is first, the inn second and an ordinary area third. The
  // important items below are placed by the indexes 1 and 2.
  const layout = [
    square,
    random.pick(rowsUnder('inn')),
    ...some(rowsUnder('area'), random.whole(2, 3), random),
  ].map(([name, description]) => ({ name, description: fill(description, random, slots) }))
  // Names that the drawn layout lacks are appended at its end, which leaves those indexes as they
  // are. Empty names are passed over.
  for (const area of requiredSubAreas.filter(
    (name) => name && !layout.some((known) => known.name === name),
  )) {
    layout.push({
      name: area,
      description: `The part of town that strangers see first. It leads to ${slots.square()}.`,
    })
  }
  return {
    locationDetails: {
      name: locationToGenerate,
      difficultyTier: locationDifficultyTiers[0] ?? '',
      hiddenInfo: {
        inhabitants: some(
          [
            'carters',
            'a council of five',
            'weavers',
            'stray dogs',
            'two rival guards',
            'a retired pirate',
            'nuns',
          ],
          4,
          random,
        ).join(', '),
        history: passage(['history'], random, {}),
        importantItems: `a strongbox with three locks (${layout[1].name}), a bell without a clapper (${layout[2].name})`,
        layout,
      },
    },
  }
}

/** Somebody whom the players have spoken to, written out as a person. */
export function drawPerson(request: Request, random: Random) {
  const { npcsNeedingDetails = [] } = request.state<{ npcsNeedingDetails: string[] }>(
    'Here is the current state',
  )
  // One entry for each name asked for, in the same order, with that name repeated unchanged so
  // that the answer can be matched to the question.
  return {
    npcDetails: npcsNeedingDetails.map((name) => {
      // The passages get the form that `called` makes of the name, while the fields above keep the
      // full one.
      const slots = { who: () => called(name) }
      return {
        npcNeedingDetail: name,
        name,
        hiddenInfo: `${capital(called(name))} ${passage(['hidden nature'], random, slots)}`,
        personality: [
          random.pick([
            'Answers a question with a price. "That depends. Are you asking, or are you buying?" Proud of clean hands and unpaid debts. Cannot bear to be laughed at.',
            'Talks about the weather when it is about money. "It\'ll turn. It always does, for some." Fair, watchful, sentimental about animals. Never forgets a slight.',
            'Finishes other people\'s bread. "You weren\'t going to eat that, were you?" Quick, warm and hard to pin down. Runs when things get serious.',
          ]),
        ],
        faction: 'none',
        abilities: [
          '(skill) Knows a Way: out of most places',
          '(other) Old Friends: one in every town, and one of them useful',
        ],
        items: [random.pick(['folding knife', 'bundle of letters', 'tin whistle']), 'half a map'],
        basicInfo: capital(passage(['outward look'], random, slots)),
        vulnerabilities: [],
        resistances: [],
        immunities: [],
      }
    }),
  }
}
