import type { RunAITask } from '../ai/aiTask'
import type { NetworkClient, ValornWorldInput } from '../game/NetworkClient'
import { updateWorldEmbeddings } from '../memory/updateWorldEmbeddings'
import { convertToCurrentWorldConfig } from './convertWorldConfig'
import { loadWorldState, type WorldState } from './worldState'

/** Loads a world to play in. One of an older version is brought up to date; the stored one stays as it is. */
export async function loadWorldToPlay(
  worldShortId: string | undefined,
  networkClient: NetworkClient,
  runAITask: RunAITask,
): Promise<WorldState> {
  if (!worldShortId) throw new Error('World ID is required')
  const world = await networkClient.loadWorldConfig(worldShortId)
  if (!world) throw new Error(`Failed to load world configuration for ${worldShortId}`)
  const worldConfig = await convertToCurrentWorldConfig(world.worldConfig, runAITask)
  return loadWorldState({ ...world, worldConfig })
}

/** Stores an edited world, with vectors for the texts that are new. */
export async function storeEditedWorld(
  input: ValornWorldInput & { shortId: string },
  networkClient: NetworkClient,
  runAITask: RunAITask,
): Promise<WorldState> {
  const stored = await networkClient.loadWorldConfig(input.shortId)
  if (!stored) throw new Error('Failed to load current world config')
  const worldConfig = await updateWorldEmbeddings({
    oldConfig: stored.worldConfig,
    editConfig: input.worldConfig,
    runAITask,
  })
  return loadWorldState(await networkClient.updateWorld({ ...input, worldConfig }))
}
