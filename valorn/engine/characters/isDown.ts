import type { CharacterState } from '../records/character'

export const downedStatuses = ['unconscious', 'dead']

/** Whether a player lies on the ground and can't act. */
export function isDown({ statusEffects }: CharacterState) {
  return statusEffects.some((status) => downedStatuses.includes(status))
}

/** Who is hit again is not unconscious twice. */
export function addStatus({ statusEffects }: CharacterState, status: string) {
  if (!statusEffects.includes(status)) statusEffects.push(status)
}
