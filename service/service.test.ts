/*
 * Tests a running service from the outside, over HTTP and sockets: who is let in, what people see
 * of each other, how settings and scales change, and what the test switches do. One service serves
 * the file and is reset before each test, so the expected balances and empty settings hold in
 * whatever order tests run. The switch tests aim at an operation by its name and then read the
 * saved settings, which shows whether the work was done, whatever the caller was told.
 */
import { authorization, startTestService } from './testing/testService'

let service: Awaited<ReturnType<typeof startTestService>>

beforeAll(async () => {
  service = await startTestService()
})
beforeEach(() => service.reset())
afterAll(() => service.close())

const mira = authorization('firebase-mira')
const tobias = authorization('firebase-tobias')

const ask = (query: string, from = mira) => service.ask(query, from)
const follow = (query: string, from?: string) => service.follow<{ accessibleFeatures: string[] }>(query, from)

describe('who asks', () => {
  // Builds the three parts of a token with a filler header and no signature, so that the cases
  // differ in their claims alone.
  const forged = (claims: object) =>
    `firebase x.${Buffer.from(JSON.stringify(claims)).toString('base64url')}.`
  // In seconds, as token times are, and a minute ahead, so that a case is not refused for its age
  // instead of the claim it is about.
  const soon = Date.now() / 1000 + 60
  const iss = 'https://securetoken.google.com/demo-local'

  test.each([
    ['no token', '', 'Not Authorized'],
    ['something else than a token', 'firebase nonsense', 'Not Authorized'],
    ['a token for another project', forged({ aud: 'other', iss, sub: 'x', exp: soon }), 'Not Authorized'],
    [
      'a token from elsewhere',
      forged({ aud: 'demo-local', iss: 'me', sub: 'x', exp: soon }),
      'Not Authorized',
    ],
    ['a token for nobody', forged({ aud: 'demo-local', iss, exp: soon }), 'Not Authorized'],
    ['a token without an end', forged({ aud: 'demo-local', iss, sub: 'x' }), 'Not Authorized'],
    ['an old token', authorization('firebase-mira', { expiresIn: -1 }), 'Session has expired'],
  ])('%s is refused over HTTP and over a socket', async (_, token, message) => {
    // Over HTTP the refusal is part of the answer; over a socket the first `next` rejects with the
    // list of errors.
    expect((await ask('{ user { id } }', token)).errors).toMatchObject([{ message }])
    await expect(follow('subscription { accessibleFeatures }', token).next()).rejects.toMatchObject([
      { message },
    ])
  })

  test('an anonymous newcomer keeps the same record and is named on registering', async () => {
    const whoAmI = '{ user { id email username profile { title } } }'
    const before = (await ask(whoAmI, authorization('new'))).data!.user
    expect(before).toMatchObject({ email: null, username: null, profile: null })

    // The same uid as before, now with an email. The id must not change, or what the newcomer did
    // while anonymous would belong to another record.
    const after = (await ask(whoAmI, authorization('new', { email: 'Pip@elsewhere.test' }))).data!.user
    expect(after).toEqual({
      id: before.id,
      email: 'Pip@elsewhere.test',
      username: 'Pip2',
      profile: { title: 'Pip2' },
    })
  })
})

test("a person reads another's name, not their address, settings or money", async () => {
  const { data } = await ask(`mutation {
    joinMultiplayerAdventure(shortCode: "GALLOWFD") {
      adventure { userJoined isOwner user { username email settings scalesBalance { currentBalance } } }
    }
  }`)
  // The private fields come back as null while the name can be read, so one hidden field does not
  // cost the caller the whole answer.
  expect(data!.joinMultiplayerAdventure.adventure).toEqual({
    userJoined: true,
    isOwner: false,
    user: { username: 'tobias.renn', email: null, settings: null, scalesBalance: null },
  })
})

test('saved settings keep the keys that a later save leaves out, and stay with their person', async () => {
  // The two saves share no key, so the settings below can be complete only if the second is merged
  // into the first.
  await ask('mutation { saveSettings(settings: { safeSearch: false, sizes: [1, 2] }) { success } }')
  await ask('mutation { saveSettings(settings: { accessibleTextSize: "big" }) { success } }')
  const settings = '{ user { settings } }'
  expect((await ask(settings)).data!.user.settings).toEqual({
    safeSearch: false,
    sizes: [1, 2],
    accessibleTextSize: 'big',
  })
  // Another person's settings are still empty after both saves.
  expect((await ask(settings, tobias)).data!.user.settings).toEqual({})
})

// The columns are the tip, whether it succeeds, what the giver has left and what the receiver then
// has. A tip of 100 turns 320 into 220 and 12750 into 12850. 321 is one more than there is, and a
// negative tip must not draw scales from the receiver; both leave the balances alone. Balances are
// texts.
test.each([
  [100, true, '220', '12850'],
  [321, false, '320', '12750'],
  [-5, false, '320', '12750'],
])('a tip of %d scales out of 320', async (quantity, success, left, received) => {
  const { data } = await ask(`mutation { scalesTip(toUserId: "tobias", quantity: ${quantity}) { success } }`)
  expect(data!.scalesTip.success).toBe(success)
  const balance = '{ user { scalesBalance { currentBalance } } }'
  expect((await ask(balance)).data!.user.scalesBalance).toEqual({ currentBalance: left })
  expect((await ask(balance, tobias)).data!.user.scalesBalance).toEqual({ currentBalance: received })
})

describe('the switches for tests', () => {
  // Named, because the switches and the record of requests find an operation by its name.
  const save = 'mutation Save { saveSettings(settings: { seen: true }) { success message user { id } } }'
  // A query without that name, so a switch set for Save does not touch it.
  const savedSettings = async () => (await ask('{ user { settings } }')).data!.user.settings

  test('record what was asked', async () => {
    jest.spyOn(console, 'warn').mockImplementation()
    await ask(save)
    await fetch(`${service.url}/error/localingestiontoken0001`, {
      method: 'POST',
      body: JSON.stringify({ message: 'qmr.lost' }),
    })
    // A GraphQL request is looked up by its operation name, a plain endpoint by its path.
    expect(await service.requests('Save')).toMatchObject([{ headers: { authorization: mira } }])
    expect(await service.requests('/error')).toMatchObject([{ input: { message: 'qmr.lost' } }])
  })

  test('refuse, and do nothing', async () => {
    // The 1 limits the refusal to one request, which is why the second save below succeeds.
    await service.refuse('Save', 'Not today', 1)
    // A refusal is an ordinary answer with `success` false, unlike the GraphQL error of the next
    // test.
    expect(await ask(save)).toEqual({
      data: { saveSettings: { success: false, message: 'Not today', user: null } },
    })
    expect(await savedSettings()).toEqual({})
    expect((await ask(save)).data!.saveSettings.success).toBe(true)
  })

  test('fail with a GraphQL error', async () => {
    await service.fail('Save', 'Out of ink')
    expect((await ask(save)).errors).toMatchObject([{ message: 'Out of ink' }])
  })

  test('answer late', async () => {
    await service.answerLate('Save', 200)
    const started = performance.now()
    expect((await ask(save)).data!.saveSettings.success).toBe(true)
    // Slightly less than the 200 asked for, to leave room for inexact timers.
    expect(performance.now() - started).toBeGreaterThan(190)
  })

  // The caller sees the same failed fetch in both cases; only the settings tell whether the save
  // took place.
  test.each([
    ['before the work', 'dropBeforeWork', {}],
    ['after it', 'dropAfterWork', { seen: true }],
  ] as const)('drop the connection %s', async (_, drop, settings) => {
    await service[drop]('Save')
    await expect(ask(save)).rejects.toThrow('fetch failed')
    expect(await savedSettings()).toEqual(settings)
  })

  test.each([
    ['in place of the work', 'beUnavailable', 503, {}],
    ['when the work is done', 'timeOut', 504, { seen: true }],
  ] as const)('let a gateway answer %s', async (_, turn, status, settings) => {
    await service[turn]('Save', 1)
    const body = JSON.stringify({ query: save })
    const headers = { 'content-type': 'application/json', authorization: mira }
    // Uses fetch directly because the HTTP status is what counts here.
    expect(await fetch(`${service.url}/graphql`, { method: 'POST', headers, body })).toMatchObject({ status })
    expect(await savedSettings()).toEqual(settings)
  })

  test('push a message to whoever follows', async () => {
    const features = follow('subscription Features { accessibleFeatures }', mira)
    const first = features.next()
    // A message pushed before the service has noted the subscription might reach nobody, so this
    // waits for it.
    while ((await service.requests('Features')).length === 0);
    await service.push('Features', { accessibleFeatures: ['dev'] })
    expect(await first).toMatchObject({ value: { data: { accessibleFeatures: ['dev'] } } })
    await features.return!()
  })

  test('change a record', async () => {
    await service.change('flags', 'partial_downtime', { variation: 'true' })
    const { data } = await ask(
      '{ flagVariations(platform: "android") { flagVariations { flagName variationName } } }',
    )
    // Looks for one entry, as the list may hold other flags too.
    expect(data!.flagVariations.flagVariations).toContainEqual({
      flagName: 'partial_downtime',
      variationName: 'true',
    })
  })
})
