import type { Random } from '../../random'
import { capital, present, pronounsOf, sentencesOf, withS } from './english'
import type { Pronouns } from './english'
import { tell } from './happenings'
import { passagesUnder } from './passages'
import type { Request } from './request'
import { areasOf } from './scene'

/** Words that follow "you" when you are the one who acts, and that stay as they are for others. */
const pastOrModal = new Set(
  'can could may might must will would shall should had did was found woke gave went came said took saw knew held stood sat hung got kept left lost paid ran slept spoke told thought won wore wrote'.split(
    ' ',
  ),
)

/** A text that speaks to the player, told of the character instead. */
export function inThirdPerson(text: string, name: string, { he, him, his }: Pronouns) {
  let isNamed = false
  return text
    .replace(
      /\b(you)('re|'ve|'d|'ll)\b/gi,
      (_, you: string, end: string) =>
        `${you} ${{ "'re": 'are', "'ve": 'have', "'d": 'would', "'ll": 'will' }[end.toLowerCase()]}`,
    )
    .replace(/\b(one|two|some|most|all|both|each|none) of you\b/gi, '$1 of them')
    .replace(/\byourself\b/gi, `${him}self`)
    .replace(/\byours\b/gi, his)
    .replace(/\byour\b/gi, (word) => (word === 'Your' ? capital(his) : his))
    .replace(
      /\b(did|do|can|could|will|would|should|may|must) you\b/gi,
      (_, verb: string, place: number) =>
        `${verb === 'do' ? 'does' : verb} ${/\byou\b/i.test(text.slice(0, place)) ? he : name}`,
    )
    .replace(
      /\byou\b(?:( \w+ly| also| still| just| only| all)? (\w+)\b)?/gi,
      (whole, adverb = '', next?: string) => {
        const word = next?.toLowerCase() ?? ''
        const isActing = pastOrModal.has(word) || present.has(word) || word === 'were' || /[^e]ed$/.test(word)
        const who = isNamed ? (isActing ? he : him) : name
        isNamed = true
        const verb = word === 'were' ? 'was' : present.has(word) ? withS(word) : next
        return `${whole.startsWith('Y') ? capital(who) : who}${adverb}${verb ? ` ${verb}` : ''}`
      },
    )
}

/** What tells the hour of a situation. What happens now stands before what lies behind. */
const hours: [words: RegExp, hour: string][] = [
  [/\b(dawn|daybreak|sunrise|first light)\b/i, 'dawn'],
  [/\bmidnight\b/i, 'midnight'],
  [/\b(noon|midday)\b/i, 'noon'],
  [/\b(evening|dusk|sunset|supper)\b|\bsun has an hour\b/i, 'evening'],
  [/\b(morning|breakfast)\b|\bgoing to be a \w+ day\b|\bit is early\b/i, 'morning'],
  [/\bafternoon\b|\b(nearly|almost|past) (two|three|four|five)\b/i, 'afternoon'],
  [/\b(night|lanterns?|moon|stars)\b/i, 'night'],
]

/** The hour that a situation speaks of, if it does. */
export const hourOf = (situation: string) => hours.find(([words]) => words.test(situation))?.[1]

/** The first scene: the situation that the player chose, in the place where it happens. */
export function tellOpening(request: Request, random: Random) {
  const fact = (label: string) =>
    new RegExp(`^${label} (.*)$`, 'm').exec(request.instructions)?.[1].trim() ?? ''
  const name = fact("The character's name is") || 'The stranger'
  const pronouns = pronounsOf(fact("The character's gender is"), name)
  const [, chosen = ''] = /The starting situation is "([^]*)"\s*$/.exec(request.instructions) ?? []
  // Some leave it to the storyteller where to begin.
  const situation =
    !chosen || chosen.includes('where chance decrees')
      ? random.pick(passagesUnder('story start')).split(' | ')[1]
      : chosen
  const [place = '', ...info] = request.after('Starting Location: ').split('\nHidden Info:')[0].split('\n')
  const areas = areasOf({ secret: request.after('Starting Location: ') }).map((area) => area.name)
  // Rather the part of town that the situation speaks of.
  const area = areas.find((candidate) => situation.includes(candidate.replace(/^The /, ''))) ?? areas[0]

  const where = [
    place && `This is ${place}.`,
    ...sentencesOf(info.join(' ')).slice(0, 2),
    area ? tell('moves', { area }, random) : '',
    tell('turns', { time: hourOf(situation) ?? random.pick(['morning', 'noon', 'afternoon']) }, random),
  ]
  return [where.filter(Boolean).join(' '), inThirdPerson(situation, name, pronouns)].join('\n\n')
}
