/*
 * Checks when offeredTexts offers "Fast Forward": only once each player is restrained or
 * unconscious.
 */
import { newCharacter, newGame } from '../../../engine/testing/newGame'
import { offeredTexts } from './choices'

test.each([
  [['Mira Of The Vale'], [], []],
  [['Mira Of The Vale'], ['unconscious'], ['Fast Forward']],
  [['Mira Of The Vale', 'mira of the vale'], [], []],
])('with %j restrained and Odo %j, %j is offered', (restrainedPlayers, statusEffects, offered) => {
  // The one message keeps "Continue the story" off the list, so the rows differ by "Fast Forward"
  // alone.
  const game = newGame({
    messages: ['Continue the story'],
    players: {
      'mira of the vale': newCharacter({
        characterName: 'Mira Of The Vale',
        statusEffects: ['unconscious'],
      }),
      Odo: newCharacter({ characterName: 'Odo', statusEffects }),
    },
    partyState: { restrainedPlayers },
  })
  expect(offeredTexts(game)).toEqual(offered)
})
