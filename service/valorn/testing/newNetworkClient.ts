import type { AITaskParams, GameState, NetworkClient, ValornWorldInput } from '../../../valorn/engine'
import type { askersOf } from '../../testing/testService'

type Ask = ReturnType<typeof askersOf>['ask']

const world = 'id shortId title updatedAt worldConfig'

/** The game engine's way to a service, in the name of whoever the authorization names. */
export function newNetworkClient(ask: Ask, authorization: string): NetworkClient {
  async function send(query: string, variables?: object) {
    const { data, errors } = await ask(query, authorization, variables)
    if (errors) throw new Error(errors[0].message)
    const [answer] = Object.values<any>(data)
    return answer
  }
  async function sendWorld(field: string, input?: ValornWorldInput) {
    const { success, message, valornWorld } = await send(
      `mutation ($input: ValornWorldInput${field === 'valornCreateWorld' ? '' : '!'}) {
        ${field}(input: $input) { success message valornWorld { ${world} } }
      }`,
      { input },
    )
    if (!success) throw new Error(message)
    return valornWorld
  }

  return {
    async runAITask(params: AITaskParams) {
      const { result, embeddings, message } = await send(
        `mutation ValornRunAITask($params: JSONObject!) {
          valornRunAITask(params: $params) { result embeddings success message }
        }`,
        { params },
      )
      if (!embeddings && !result) throw new Error(message)
      return embeddings ?? result
    },
    saveGame: (gameState: GameState, slotNumber: number) =>
      send(
        `mutation ($slotNumber: Int!, $gameState: JSONObject!) {
          valornSaveGame(slotNumber: $slotNumber, gameState: $gameState) { success message }
        }`,
        {
          slotNumber,
          gameState: { ...gameState, gameConfig: { ...gameState.gameConfig, saveSlot: slotNumber } },
        },
      ),
    async loadGame(slotNumber) {
      const { savedGame } = await send(
        'mutation ($params: JSONObject!) { valornLoadGame(params: $params) { savedGame } }',
        { params: { slotNumber } },
      )
      return savedGame?.gameState
    },
    loadWorldConfig: (worldShortId) =>
      send(`query ($worldShortId: String!) { valornWorld(worldShortId: $worldShortId) { ${world} } }`, {
        worldShortId,
      }),
    async loadFeedback(uuid, loadType) {
      const { gameState } = await send(
        `mutation ($uuid: String!, $loadType: String!) {
          valornLoadFeedback(uuid: $uuid, loadType: $loadType) { gameState }
        }`,
        { uuid, loadType },
      )
      return gameState ?? undefined
    },
    getSaves: () => send('{ valornSaves }'),
    deleteSave: (slotNumber) =>
      send('mutation ($slotNumber: Int!) { valornDeleteGame(slotNumber: $slotNumber) { success message } }', {
        slotNumber,
      }),
    createWorld: (input) => sendWorld('valornCreateWorld', input),
    updateWorld: (input) => sendWorld('valornUpdateWorld', input),
    deleteWorld: (input) => sendWorld('valornDeleteWorld', input),
    getWorlds: () => send(`{ valornWorlds { ${world} } }`),
  }
}
