import * as z from 'zod'
import { flag, freeObject, record, text } from './codec'

export const CommandType_Dynamic = z.enum([
  'Continue',
  'Action',
  'IntroduceLocalPlayer',
  'EditInventory',
  'UpdateSettings',
  'LootNPC',
  'retire',
  'resetWorld',
  'EquipItem',
  'UnlockPerk',
  'GetNextClasses',
  'UpgradeClass',
  'ConfirmLearnSkill',
  'Travel',
  'Event',
  'SkipTurn',
  'Unconscious',
  'FastForward',
  'Dev',
  'AskDM',
])

export const Command_Dynamic = record({
  type: CommandType_Dynamic,
  input: text,
  player: text,
  /** Sent by another party member's device. */
  isRemote: flag.optional(),
  /** The settings to merge, or the point on the map to travel to. */
  update: freeObject.optional(),
})

export type CommandType = z.infer<typeof CommandType_Dynamic>
export type Command = z.infer<typeof Command_Dynamic>
