import { authorization, startTestService } from '../testing/testService'

let service: Awaited<ReturnType<typeof startTestService>>

beforeAll(async () => {
  service = await startTestService()
})
beforeEach(() => service.reset())
afterAll(() => service.close())

const mira = authorization('firebase-mira')
const tobias = authorization('firebase-tobias')

const change = async (field: string, from = mira) => {
  const { data, errors } = await service.ask(`mutation { ${field} { success message } }`, from)
  expect(errors).toBeUndefined()
  return Object.values(data)[0] as { success: boolean; message: string }
}
const seen = async (username: string, from = mira) =>
  (
    await service.ask(
      `query ($username: String) { user(username: $username) {
        isBlockedByCurrentUser isFollowedByCurrentUser isFriendedByCurrentUser isFriendedCurrentUser
        followersCount friendCount
      } }`,
      from,
      { username },
    )
  ).data.user

test('a block ends friendship and follows both ways, and lets nothing through any more', async () => {
  await change('followUser(targetUserId: "tobias")')
  await change('addFriendRequest(targetUserId: "tobias")')
  expect(await change('confirmFriendRequest(sourceUserId: "mira")', tobias)).toMatchObject({ success: true })
  expect(await seen('tobias.renn')).toMatchObject({ friendCount: 2, isFriendedCurrentUser: true })

  await change('blockUser(targetUserId: "tobias")')
  const nothing = {
    isFollowedByCurrentUser: false,
    isFriendedByCurrentUser: false,
    isFriendedCurrentUser: false,
  }
  expect(await seen('tobias.renn')).toMatchObject({ ...nothing, isBlockedByCurrentUser: true })
  expect(await seen('MiraOakes', tobias)).toMatchObject({ ...nothing, isBlockedByCurrentUser: false })
  for (const field of [
    'followUser(targetUserId: "mira")',
    'addFriendRequest(targetUserId: "mira")',
    'scalesTip(toUserId: "mira", quantity: 5)',
  ]) {
    expect(await change(field, tobias)).toMatchObject({ success: false })
  }
})

test('what is asked for twice is done, and counted once', async () => {
  const before = await seen('mossy')
  for (let times = 0; times < 2; times++) {
    expect(await change('followUser(targetUserId: "mossy")')).toMatchObject({ success: true })
    expect(await change('addFriendRequest(targetUserId: "mossy")')).toMatchObject({ success: true })
  }
  expect(await seen('mossy')).toMatchObject({ followersCount: before.followersCount + 1 })
  for (let times = 0; times < 2; times++) {
    expect(await change('unfollowUser(targetUserId: "mossy")')).toMatchObject({ success: true })
    expect(await change('cancelFriendRequest(targetUserId: "mossy")')).toMatchObject({ success: true })
  }
  expect(await seen('mossy')).toEqual(before)
})

test('lists of people come by twenties', async () => {
  const page = async (offset: number) =>
    (await service.ask(`{ user(username: "wrenfield") { followers(offset: ${offset}) { id } } }`, mira)).data
      .user.followers.length
  expect([await page(0), await page(20), await page(40), await page(60)]).toEqual([20, 20, 5, 0])
})

test("a tip reaches the other's bell, and a day's reward can be claimed once", async () => {
  const news = service.follow<{ simpleNotificationAdded: { details: object } }>(
    'subscription News { simpleNotificationAdded { details } }',
    tobias,
  )
  const first = news.next()
  while ((await service.requests('News')).length === 0);
  await change('scalesTip(toUserId: "tobias", quantity: 5)')
  expect((await first).value.data.simpleNotificationAdded.details.title).toBe('A tip')
  await news.return!()

  expect(await change('getReward')).toMatchObject({ success: true })
  expect(await change('getReward')).toEqual({ success: false, message: 'Come back tomorrow' })
})

test('the gift after an outage is given once', async () => {
  const odile = authorization('firebase-odile')
  const credits = async () =>
    Number(
      (await service.ask('{ user { creditsBalance { currentBalance } } }', odile)).data.user.creditsBalance
        .currentBalance,
    )
  const before = await credits()
  for (let times = 0; times < 2; times++) {
    await change('saveSettings(settings: { reward: { type: "rewards", receivedCredits: 250 } })', odile)
  }
  expect(await credits()).toBe(before + 250)
})

test('nobody takes the name of somebody else, in any case, nor that of a page', async () => {
  const rename = (username: string) => change(`updateProfile(input: { username: "${username}", bio: "" })`)
  expect(await rename('Edit')).toMatchObject({ success: false })
  expect(await rename('Tobias.Renn')).toMatchObject({ success: false })
  expect(await rename('MIRA')).toMatchObject({ success: true })
  expect(await seen('mira')).toMatchObject({ isBlockedByCurrentUser: false })
})
