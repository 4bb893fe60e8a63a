import type { Random } from '../../random'
import { capital } from './english'
import { passagesUnder } from './passages'
import type { Request } from './request'

// For those who build worlds and look after games.

const rows = (heading: string) => passagesUnder(heading).map((line) => line.split(' | '))

/** Ideas for a world, as somebody reads them. */
export const writeWorldContent = (request: Request, random: Random) =>
  `${JSON.stringify(inventContent(request, random), null, 2)}\nEND JSON`

/** Perks in the form that their instructions ask for, and other things as a list. */
function inventContent({ instructions }: Request, random: Random) {
  if (/\bperks?\b/i.test(instructions)) {
    const perks = ['patience', 'haggling', 'climbing'].map((skill, index) => ({
      type: 'active',
      skill,
      requiredSkillLevel: 1 + index * 24,
      name: `${capital(skill)} of the Old Hands`,
      description: `You do it the way the old ones did, without a word and without hurry. Whoever watches forgets what they came for. When they remember, you are done.`,
      cooldown: 5 + index * 10,
    }))
    return { perks }
  }
  if (/\b(place|location)s?\b/i.test(instructions)) {
    return {
      places: rows('place')
        .map(([name, basicInfo]) => ({ name, basicInfo }))
        .slice(0, 5),
    }
  }
  if (/\bNPCs?\b/.test(instructions)) {
    return {
      npcs: ['Hob Tarrant', 'Sister Linnet', 'Agnes Crow'].map((name) => ({
        name,
        basicInfo: random.pick(passagesUnder('outward look')).replace(/\{who\}/g, name),
      })),
    }
  }
  return {
    ideas: [
      { name: 'Bridgekeeper', description: 'Decides who crosses, and has never been asked to explain it.' },
      { name: 'Lamp thief', description: 'Takes only the light, and leaves the lamp.' },
    ],
  }
}

const orders: [words: RegExp, code: (...found: string[]) => string][] = [
  [
    /\bheal\b/i,
    () =>
      'for (const p of Object.values(gameState.players)) for (const r of Object.values(p.characterResources)) r.value = r.max',
  ],
  [/\bday (?:to )?(\d+)/i, (day) => `gameState.partyState.day = ${Number(day)}`],
  [
    /\b(dawn|morning|noon|afternoon|evening|night|midnight)\b/i,
    (time) => `gameState.partyState.timeOfDay = ${JSON.stringify(time.toLowerCase())}`,
  ],
  [
    /(\d+) perk points?/i,
    (points) => `for (const p of Object.values(gameState.players)) p.freePerks += ${Number(points)}`,
  ],
  [
    /level (?:to )?(\d+)/i,
    (level) => `for (const p of Object.values(gameState.players)) p.characterLevel = ${Number(level)}`,
  ],
]

/** A function that changes the game as the developer's words say, for the changes it knows. */
export function rewriteState(request: Request) {
  const [order = ''] = request.after('Update Message:').split('\n')
  const lines = orders.flatMap(([words, code]) => {
    const found = words.exec(order)
    return found ? [`  ${code(...found.slice(1))}`] : []
  })
  return [
    'function modifyGameState(gameState) {',
    ...lines,
    '  return gameState',
    '}',
    'return modifyGameState',
  ].join('\n')
}
