import { authorization, startTestService } from '../testing/testService'

let service: Awaited<ReturnType<typeof startTestService>>
beforeAll(async () => {
  service = await startTestService()
})
afterAll(() => service.close())

const LIGHTHOUSE = 'kX3vLw9QaT'
const tobias = authorization('firebase-tobias')
const mira = authorization('firebase-mira')

interface Memory {
  actionIds: string[]
  text: string
}

async function memories(from = tobias): Promise<Memory[]> {
  const { data } = await service.ask(`{ recentMemories(shortId: "${LIGHTHOUSE}") }`, from)
  return data.recentMemories
}

async function change(mutation: string, actionId: string, from = tobias) {
  const [name, text = ''] = mutation.split(': ')
  const input = `{ adventureId: "${LIGHTHOUSE}", actionId: "${actionId}"${text && `, text: "${text}"`} }`
  const { data } = await service.ask(`mutation { ${name}(input: ${input}) { success } }`, from)
  return data[name].success
}

test('the owner of a story edits and deletes what is remembered of it', async () => {
  const [first, second] = await memories()
  expect(await change('editMemory: It was a potato.', first.actionIds[2])).toBe(true)
  expect(await change('deleteMemory', second.actionIds[0])).toBe(true)
  // Its answer may have been lost on the way.
  expect(await change('deleteMemory', second.actionIds[0])).toBe(true)
  expect(await change('deleteMemory', 'nothing')).toBe(false)

  const [edited, next] = await memories()
  expect(edited).toEqual({ ...first, text: 'It was a potato.' })
  expect(next.actionIds).not.toEqual(second.actionIds)
  expect(await memories(mira)).toEqual([])
  expect(await change('deleteMemory', first.actionIds[0], mira)).toBe(false)
})
