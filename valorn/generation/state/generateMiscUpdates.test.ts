/*
 * Checks both directions of the miscellaneous updates: how loose answers are turned into typed
 * values, and what the request tells the AI. A helper runs the generator on a game at tick 6 and
 * returns the result with the recorded requests.
 */
import { newCharacter, newGame } from '../../engine/testing/newGame'
import { newWorld } from '../../engine/testing/newWorld'
import { scriptAI, type ScriptedAnswer } from '../../engine/testing/scriptAI'
import { silenceConsole } from '../../engine/testing/silenceConsole'
import { generateMiscUpdates } from './generateMiscUpdates'

silenceConsole()

async function read(answer: ScriptedAnswer, facts: Parameters<typeof newGame>[0] = {}) {
  const ai = scriptAI({ generateMiscUpdates: answer })
  // The facts are spread last, so a test that passes its own engineState replaces the ticks as a
  // whole.
  const game = newGame({ engineState: { ticks: 6 }, ...facts })
  const { modelResult } = await generateMiscUpdates(game, newWorld(), ai.runAITask)
  return { ai, modelResult }
}

test('answers are read in the words and types that the game knows', async () => {
  // Each field bends the expected form in some way. "Stealth (dexterity)" is traced back to
  // "stealth", the text "1.5" becomes 1 day and "false" a real false. The gain of "plenty", the
  // ability without a name and the null player are dropped from their lists, while the empty
  // timeOfDay stays an empty text.
  const { modelResult } = await read({
    skillXPGains: [
      { characterName: 'Mira', skill: 'Stealth (dexterity)', amount: 'Large', attribute: 'Dexterity' },
      { characterName: 'Mira', skill: 'stealth', amount: 'plenty' },
    ],
    currentMode: 'Combat',
    musicMood: 'eerie',
    daysPassed: '1.5',
    timeOfDay: '',
    majorEvent: { type: 'CRIME', description: 'Mira robbed the mill.' },
    learnedAbilities: [{ characterName: 'Mira', abilityName: 'Moon Step' }, { characterName: 'Mira' }],
    longRest: 'false',
    restrainedPlayers: ['Mira', null],
  })
  expect(modelResult).toEqual({
    skillXPGains: [{ characterName: 'Mira', skill: 'stealth', amount: 'large', attribute: 'dexterity' }],
    currentMode: 'combat',
    musicMood: 'eerie',
    daysPassed: 1,
    timeOfDay: '',
    majorEvent: { type: 'crime', description: 'Mira robbed the mill.', tick: 6 },
    learnedAbilities: [{ characterName: 'Mira', abilityName: 'Moon Step', description: '' }],
    longRest: false,
    restrainedPlayers: ['Mira'],
  })
})

test.each([
  ['an unreadable event', { majorEvent: 'a crime', currentMode: 'talking' }, { currentMode: 'talking' }],
  ['an unreadable mood', { musicMood: ['sad'], currentMode: 'talking' }, { currentMode: 'talking' }],
  ['no answer', '', {}],
])('%s leaves the rest as it is', async (_, answer, expected) => {
  // toEqual treats a key holding undefined like a missing one, so fields that could not be read
  // need not be listed.
  expect((await read(answer)).modelResult).toEqual(expected)
})

test('the AI reads which skills there are, and what came last', async () => {
  // The test world has no juggling, so its attribute comes from the players. Mira is the first to
  // have it, and her "none" decides: it is listed bare, and Rolf's "charm" isn't used.
  const juggling = { name: 'juggling', level: 1, xp: 0, xpToNextLevel: 100 }
  const { ai } = await read('', {
    players: {
      mira: newCharacter({ skills: { juggling: { ...juggling, attribute: 'none' } } }),
      rolf: newCharacter({
        characterName: 'Rolf',
        skills: { juggling: { ...juggling, attribute: 'charm' } },
      }),
    },
    pastUpdates: { scenes: ['1', '2', '3', '4', '5', '6'] },
  })
  const [skills, state, past, story, closing] = ai.requests[0].messages.map(({ content }) => content)
  expect(skills).toBe(
    'Skills you might give XP for are: stealth (dexterity), swordplay (strength), juggling. You may choose one of the above skills or make up a new skill if is a close match.',
  )
  // The JSON starts after the heading's line break, which JSON.parse skips as whitespace. Of the
  // six scenes only the last five remain.
  expect(JSON.parse(state.slice(state.indexOf('\n')))).toEqual({
    skillXPGains: [],
    currentLocation: 'Millford',
    currentMode: 'exploring town',
    learnedAbilities: [],
    pastScenes: ['2', '3', '4', '5', '6'],
    pastMajorEvents: [],
    players: ['Mira', 'Rolf'],
    attributes: ['strength', 'dexterity'],
  })
  expect([past, story, closing]).toEqual([
    'Past Story Summary:\n',
    'Story:\nThe ferry lands at dusk.',
    '</misc-updates>',
  ])
})
