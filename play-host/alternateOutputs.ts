import { deviceStore } from '../foundation/store/deviceStore'

/** An answer of the AI that the player turned down and may want back. */
export interface AlternateOutput {
  id: string
  adventureId: string
  createdAt: string
  output: string
}

const KEPT = 1000

export const setAlternateOutputs = (outputs: AlternateOutput[]) =>
  deviceStore.setItem('alternate-outputs', outputs.slice(0, KEPT), true)
