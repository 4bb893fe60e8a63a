export interface AlternateOutput {
  id: string
  adventureId: string
  createdAt: string
  output: string
}

export async function setAlternateOutputs(_outputs: AlternateOutput[]) {}
