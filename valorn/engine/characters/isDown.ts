import type { CharacterState } from '../records/character'

export const downedStatuses = ['unconscious', 'dead']

/** Whether a player lies on the ground and can't act. */
export function isDown({ statusEffects }: CharacterState) {
  return statusEffects.some((status) => downedStatuses.includes(status))
}
