import type * as z from 'zod'
import { GameState_Dynamic } from './gameState'
import { WorldConfig_Dynamic } from './worldConfig'

/** `errors` holds one message for each fault; it is empty exactly when `valid` is true. */
export interface Validation {
  valid: boolean
  errors: string[]
}

export function isValidGameState(value: unknown) {
  return validate(GameState_Dynamic, value)
}

export function isValidWorldConfig(value: unknown) {
  return validate(WorldConfig_Dynamic, value)
}

function validate(codec: z.ZodType, value: unknown): Validation {
  const errors = codec.safeParse(value).error?.issues.map(describe) ?? []
  return { valid: errors.length === 0, errors }
}

function describe({ path, message }: z.core.$ZodIssue) {
  return path.length === 0 ? message : `${path.join('.')}: ${message}`
}
