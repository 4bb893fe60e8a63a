import { authorization, startTestService } from '../testing/testService'

const mockIdentities = new Map<string, string>()
jest.mock('../identity/emulatorApi', () => ({
  uidAt: async (email: string) => mockIdentities.get(email),
  deleteIdentity: async (uid: string) => {
    for (const [email, known] of mockIdentities) if (known === uid) mockIdentities.delete(email)
  },
}))

let service: Awaited<ReturnType<typeof startTestService>>
beforeAll(async () => {
  service = await startTestService()
})
beforeEach(() => service.reset())
afterAll(() => service.close())

const tobias = authorization('firebase-tobias')

test('whoever leaves takes stories and friends along, and may only ask to leave again', async () => {
  const leave = () => service.ask('mutation { deleteAccount { success } }', tobias)
  const stories = async () => {
    const query = '{ searchNoCache(input: { username: "tobias.renn", limit: 1 }) { id } }'
    return (await service.ask(query, authorization('firebase-mira'))).data.searchNoCache.length
  }
  expect(await stories()).toBe(1)
  expect((await leave()).data).toEqual({ deleteAccount: { success: true } })
  expect((await leave()).data).toEqual({ deleteAccount: { success: true } })

  const { errors } = await service.ask('{ user { id } }', tobias)
  expect(errors).toMatchObject([{ message: 'Not Authorized' }])
  expect(await stories()).toBe(0)
})

test('an address follows the identity service, and nobody else', async () => {
  const change = async (email: string) => {
    const { data } = await service.ask(
      `mutation { verifyAndChangeEmail(email: "${email}", previousEmail: "tobias@quillmere.test") { success } }`,
      authorization('a stranger'),
    )
    return data.verifyAndChangeEmail.success
  }
  expect(await change('thief@elsewhere.test')).toBe(false)

  mockIdentities.set('tobias@elsewhere.test', 'firebase-tobias')
  expect([await change('tobias@elsewhere.test'), await change('tobias@elsewhere.test')]).toEqual([true, true])
  expect((await service.ask('{ user { email } }', tobias)).data.user.email).toBe('tobias@elsewhere.test')
})
