/*
 * Checks the sentences the storyteller gets about damage and healing, word for word. Each case
 * changes a few fields of one ordinary hit, and tell puts it into a small game with a player, a
 * companion and an enemy. The sentence depends on that game, because severity is measured against
 * the target's health.
 */
import type { DamageEntry } from '../../engine/records/turnResults'
import { newCharacter, newGame } from '../../engine/testing/newGame'
import { newNPC } from '../../engine/testing/newWorld'
import { getDamageLanguage } from './damageLanguage'

/**
 * 12 of Mira's 40 health are 30 percent, hence "significant". If the lowercase "mira" weren't
 * found, the bare 12 would read "moderate".
 */
const hit: DamageEntry = {
  source: 'Snik',
  target: 'mira',
  method: 'stabs',
  amount: 12,
  successLevel: 'success',
}

/** Mira has 40 health, Odo, who came along, 20. */
function tell(entry: Partial<DamageEntry>) {
  const game = newGame({
    players: { Mira: newCharacter() },
    npcs: { Odo: newNPC({ name: 'Odo' }), Snik: newNPC({ name: 'Snik' }) },
    partyState: { partyMembers: ['Mira', 'Odo'] },
  })
  return getDamageLanguage([{ ...hit, ...entry }], game)[0]
}

// 4 of 40 is exactly 10 percent and still minor. The healing of 0.1 rounds to 0 percent but stays
// a healing. Nobody knows the door, so its 60 counts as 60 percent.
test.each<[Partial<DamageEntry>, string]>([
  [{}, 'Snik stabs, doing significant damage to mira (but not killing them)'],
  [{ amount: 4 }, 'Snik stabs, doing minor damage to mira (but not killing them)'],
  [{ amount: -6, method: 'tends' }, 'Snik tends, doing moderate healing to mira'],
  [{ amount: -0.1, method: 'tends' }, 'Snik tends, doing minor healing to mira'],
  [{ method: '', endState: 'wounded' }, 'Snik, doing significant damage to mira, leaving them wounded.'],
  [{ target: 'a door', amount: 60 }, 'Snik stabs, doing major damage to a door (but not killing them)'],
  [{ amount: 0 }, 'Snik attempted to attack mira, but failed to do any damage.'],
  [
    { amount: 0, mitigated: 'fully evaded using stealth' },
    'Snik attempted to attack mira, but they fully evaded using stealth.',
  ],
  [
    {
      mitigated: 'resistant to fire damage',
      buffed: 'were empowered by Odo using song',
      endState: 'wounded',
    },
    'Snik stabs, doing significant damage to mira (the damage was reduced because they were resistant to fire damage) (they were empowered by Odo using song), leaving them wounded.',
  ],
  [
    { mitigated: 'immune to fire damage' },
    'Snik stabs, but mira was completely unaffected as they were immune to fire damage (but not killing them)',
  ],
])('%j reads "%s"', (entry, line) => {
  expect(tell(entry)).toBe(line)
})

// Snik is in the game but not in partyMembers, so his line has to end at the full stop.
test("a companion's death gets its moment, an enemy's doesn't", () => {
  expect(tell({ target: 'Odo', endState: 'dead' })).toContain('leaving them dead. IMPORTANT: ')
  expect(tell({ target: 'Snik', endState: 'dead' })).toMatch(/leaving them dead\.$/)
})
