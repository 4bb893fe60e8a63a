/*
 * Follows an uploaded picture from its allowance to the cover of a scenario, and checks the search
 * for covers. One service runs for the whole suite without a reset, so changes carry over from
 * test to test.
 */
import sharp from 'sharp'
import { shortIdOf } from '../content/records'
import { authorization, startTestService } from '../testing/testService'

let service: Awaited<ReturnType<typeof startTestService>>
beforeAll(async () => {
  service = await startTestService()
})
afterAll(() => service.close())

const mira = authorization('firebase-mira')
const shortId = shortIdOf('keeper-of-small-hours')

/**
 * Whatever is sent is labelled as a PNG, so a text has to be turned down for its bytes. Only the
 * path of the address is used, on the host of the test service.
 */
async function send(address: string, content: Buffer) {
  const form = new FormData()
  form.append('file', new Blob([new Uint8Array(content)], { type: 'image/png' }) as never, 'cover.png')
  const { pathname } = new URL(address)
  return fetch(`${service.url}${pathname}`, { method: 'POST', body: form })
}

test('an allowance takes one picture, which becomes a cover', async () => {
  const { data } = await service.ask('{ uploadAllowance { directUploadUrl fileId } }', mira)
  const { directUploadUrl, fileId } = data.uploadAllowance
  const attach = (uploadId: string) =>
    service
      .ask(
        `mutation { updateScenarioUpload(shortId: "${shortId}", uploadId: "${uploadId}") {
          success scenario { image uploadId }
        } }`,
        mira,
      )
      .then((answer) => answer.data.updateScenarioUpload)
  // Nothing has been sent yet, so the id alone must not set a cover.
  expect(await attach(fileId)).toMatchObject({ success: false })

  const picture = await sharp({ create: { width: 8, height: 8, channels: 3, background: 'red' } })
    .png()
    .toBuffer()
  // A refused file must not use up the allowance: the real picture goes to the same address next
  // and is taken, and sending it again finds the allowance spent.
  expect((await send(directUploadUrl, Buffer.from('no picture'))).status).toBe(400)
  const reply = await (await send(directUploadUrl, picture)).json()
  expect(reply.result.variants[0]).toContain(fileId)
  expect((await send(directUploadUrl, picture)).status).toBe(400)

  const { scenario } = await attach(fileId)
  expect(scenario.uploadId).toBe(fileId)
  const shown = await fetch(`${service.url}${new URL(scenario.image).pathname}/thumb`)
  expect(shown.headers.get('content-type')).toBe('image/jpeg')
})

test('covers are found by what they show', async () => {
  const genres = async (search: string) => {
    const { data } = await service.ask(`{ covers(search: "${search}") { genre } }`, mira)
    return [...new Set(data.covers.map(({ genre }: { genre: string }) => genre))]
  }
  expect(await genres('Dragon')).toEqual(['fantasy'])
  expect(await genres('zebra crossing')).toEqual([])
})
