/*
 * Checks the updating of downed players against a scripted AI, so that the outcome depends on the
 * health, the statuses and the answer given in each test. The shared helper builds a one-message
 * game, runs the update and hands back the game, the recorded requests and the statuses. The tests
 * cover waking, judging several players in one request, and joining the addition to the story.
 */
import type { CharacterState } from '../../engine/records/character'
import { newCharacter, newGame } from '../../engine/testing/newGame'
import { scriptAI, type ScriptedAnswer } from '../../engine/testing/scriptAI'
import { silenceConsole } from '../../engine/testing/silenceConsole'
import { updateStatus } from './downedPlayers'

silenceConsole()

const noChanges = { modelResult: { resourceChanges: [], statusChanges: [] } }

function newPlayer(characterName: string, health: number | undefined, statusEffects: string[] = []) {
  const characterResources: CharacterState['characterResources'] = {}
  // An undefined health leaves the resource out altogether, which must count as having none.
  if (health !== undefined) characterResources.health = { name: 'health', value: health, max: 40 }
  return newCharacter({ characterName, characterResources, statusEffects })
}

async function judge(players: ReturnType<typeof newPlayer>[], answer: ScriptedAnswer = '') {
  const game = newGame({
    players: Object.fromEntries(players.map((player) => [player.characterName.toLowerCase(), player])),
    messages: ['The bridge breaks.'],
  })
  const ai = scriptAI({ generateDownedResult: answer })
  await updateStatus(game, noChanges, ai.runAITask)
  // The statuses are read after the update, because waking a player assigns a new array instead of
  // changing the old one.
  return { game, ai, statuses: players.map(({ statusEffects }) => statusEffects) }
}

test('players who have health again wake up, and those whom combat felled are not judged again', async () => {
  // Mira has 3 health and loses both downed statuses, the duplicate too, but stays cold. Rolf is
  // at -4 but already unconscious, so nobody is left to ask about.
  const { ai, statuses } = await judge([
    newPlayer('Mira', 3, ['unconscious', 'cold', 'dead', 'unconscious']),
    newPlayer('Rolf', -4, ['unconscious']),
  ])
  expect(statuses).toEqual([['cold'], ['unconscious']])
  expect(ai.requests).toEqual([])
})

test('the others are judged together, and the story says what became of them', async () => {
  // "MIRA" and "Dead" still match despite their case, Odo is no player and is skipped, and "fine"
  // is not a status that can be given.
  const { game, ai, statuses } = await judge([newPlayer('Mira', 0), newPlayer('Rolf The Bold', undefined)], {
    statusChanges: [
      { characterName: 'MIRA', statusChange: 'Dead' },
      { characterName: 'Odo', statusChange: 'dead' },
      { characterName: 'Rolf The Bold', statusChange: 'fine' },
    ],
    storyAddition: ' Mira is gone ',
  })
  expect(ai.requests[0].messages.map(({ content }) => content)).toEqual([
    'Recent Story:\nThe bridge breaks.',
    'Characters to evaluate: Mira, Rolf The Bold',
    '<downed-result>',
  ])
  expect(statuses).toEqual([['dead'], []])
  expect(game.messages).toEqual(['The bridge breaks. Mira is gone.'])
})

test.each([
  ['Is she breathing?', 'The bridge breaks. Is she breathing?'],
  [null, 'The bridge breaks.'],
])('an addition of %j makes "%s"', async (storyAddition, story) => {
  // With null as the addition the whole answer is rejected, so the valid "dead" beside it is not
  // applied either.
  const answer = { storyAddition, statusChanges: [{ characterName: 'Mira', statusChange: 'dead' }] }
  const { game, statuses } = await judge([newPlayer('Mira', 0)], answer)
  expect(game.messages).toEqual([story])
  expect(statuses).toEqual([storyAddition ? ['dead'] : []])
})
