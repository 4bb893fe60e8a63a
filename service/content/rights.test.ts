/*
 * Checks who may read and change stories and comments by sending GraphQL requests to a running
 * test service, as three known people and one stranger. The tests share that service, which is
 * reset before each of them. `ask` fails on any GraphQL error, so a refusal has to come as an
 * ordinary answer, with `success: false` or null. Where no particular story is needed, `somebodys`
 * finds one by searching.
 */
import { authorization, startTestService } from '../testing/testService'

let service: Awaited<ReturnType<typeof startTestService>>

beforeAll(async () => {
  service = await startTestService()
})
// One test destroys the lighthouse adventure for good and the next one copies it, so they can't do
// without this.
beforeEach(() => service.reset())
afterAll(() => service.close())

const mira = authorization('firebase-mira')
const tobias = authorization('firebase-tobias')
const ines = authorization('firebase-ines')
const anybody = authorization('an anonymous stranger')

const LIGHTHOUSE = 'kX3vLw9QaT'
const CAMPFIRE = 'dJ5sYb8WfU'

/**
 * Checks for errors first, so that a mistyped query can't pass for a field that is null.
 */
const ask = async (query: string, from: string) => {
  const { data, errors } = await service.ask(query, from)
  expect(errors).toBeUndefined()
  return data
}

/** The first scenario that a stranger finds. */
const somebodys = async () => {
  const data = await ask(
    '{ searchDayCache(input: { sortOrder: "popular" }) { id publicId shortId voteCount saveCount } }',
    mira,
  )
  return data.searchDayCache[0]
}

// The second column holds further arguments, which only the visibility mutation needs.
test.each([
  ['deleteAdventure', ''],
  ['destroyAdventure', ''],
  ['restoreAdventure', ''],
  ['duplicateAdventure', ''],
  ['adventureVisibility', ', visibility: "public"'],
  ['leaveMultiplayerAdventure', ''],
])('%s is refused to strangers', async (mutation, more) => {
  const data = await ask(
    `mutation { ${mutation}(shortId: "${LIGHTHOUSE}"${more}) { success adventure { id } } }`,
    mira,
  )
  expect(data[mutation]).toEqual({ success: false, adventure: null })
  // Asked as Tobias, who can read it, to show that the adventure is still there and still private
  // after the refusal.
  expect((await ask(`{ adventure(shortId: "${LIGHTHOUSE}") { published } }`, tobias)).adventure).toEqual({
    published: false,
  })
})

test('whoever is new here has played nothing yet, even if nobody else has asked before', async () => {
  expect(await ask('{ recentlyPlayed { id } }', anybody)).toEqual({ recentlyPlayed: [] })
})

test('a private game opens to those who join it, and closes when they leave', async () => {
  // The same query is asked before joining, after it and after leaving, so the three answers can
  // be compared.
  const look = `{ adventure(shortId: "${CAMPFIRE}") { userJoined shortCode playerCount } }`
  expect(await ask(look, mira)).toEqual({ adventure: null })

  await ask('mutation { joinMultiplayerAdventure(shortCode: "GALLOWFD") { success } }', mira)
  expect(await ask(look, mira)).toEqual({
    adventure: { userJoined: true, shortCode: 'GALLOWFD', playerCount: 3 },
  })
  // Joining is enough to put the game among those recently played, without any action taken in it.
  expect(
    (await ask('{ recentlyPlayed(interval: "all", limit: 10) { shortId } }', mira)).recentlyPlayed,
  ).toEqual([{ shortId: CAMPFIRE }])

  const leave = `mutation { leaveMultiplayerAdventure(shortId: "${CAMPFIRE}") { success } }`
  const left = { leaveMultiplayerAdventure: { success: true } }
  // Leaving twice succeeds twice, so a client that missed the first answer can ask again.
  expect([await ask(leave, mira), await ask(leave, mira)]).toEqual([left, left])
  expect(await ask(look, mira)).toEqual({ adventure: null })
})

test('others read a published story, not how it is made', async () => {
  const { shortId } = await somebodys()
  const { scenario } = await ask(
    `{ scenario(shortId: "${shortId}") { prompt storyCardCount memory authorsNote storyCards { id } curationTags user { email } } }`,
    mira,
  )
  // These fields are null without an error, so a page can ask for them whoever is reading.
  expect(scenario).toMatchObject({
    memory: null,
    authorsNote: null,
    storyCards: null,
    curationTags: null,
    user: { email: null },
  })
  // The number of cards is open to everybody, even though the cards themselves came back as null
  // above.
  expect(scenario.storyCardCount).toBeGreaterThan(0)
  expect(scenario.prompt).not.toBe('')
})

test('what is deleted goes to the trash, comes back, and only from there goes for good', async () => {
  const change = async (mutation: string, by = tobias) =>
    (await ask(`mutation { ${mutation}(shortId: "${LIGHTHOUSE}") { success } }`, by))[mutation].success
  // Searches Tobias's adventures and tells whether this one is among them. The extra text goes
  // inside the search input, as with `deletedOnly`.
  const listed = async (more = '') => {
    const data = await ask(
      `{ searchNoCache(input: { contentType: "adventure", username: "tobias.renn"${more} }) { shortId } }`,
      tobias,
    )
    return data.searchNoCache.some(({ shortId }: { shortId: string }) => shortId === LIGHTHOUSE)
  }
  // Destroying needs the trash first, so this fails while the adventure is still in place.
  expect(await change('destroyAdventure')).toBe(false)
  expect(await change('deleteAdventure')).toBe(true)
  // Gone from the ordinary list, but found among the deleted ones.
  expect([await listed(), await listed(', deletedOnly: true')]).toEqual([false, true])
  expect(await change('restoreAdventure')).toBe(true)
  expect(await listed()).toBe(true)
  expect([await change('deleteAdventure'), await change('destroyAdventure')]).toEqual([true, true])
  // As asked again by somebody whom the answer never reached, and by somebody whom it doesn't concern.
  expect(await change('destroyAdventure')).toBe(true)
  // Mira is refused even though the adventure is gone, so success isn't simply the answer to every
  // repeated request.
  expect(await change('destroyAdventure', mira)).toBe(false)
  expect(await ask(`{ adventure(shortId: "${LIGHTHOUSE}") { id } }`, tobias)).toEqual({ adventure: null })
})

test('a copy is private, and goes its own way', async () => {
  const read =
    '{ adventure(shortId: "%") { title published actionCount read(pageSize: 2) { actions { id text } } } }'
  const data = await ask(
    `mutation { duplicateAdventure(shortId: "${LIGHTHOUSE}") { adventure { shortId } } }`,
    tobias,
  )
  // `Promise.all` keeps the order of the ids, so `first` is the original whichever answer arrives
  // sooner.
  const [first, copy] = await Promise.all(
    [LIGHTHOUSE, data.duplicateAdventure.adventure.shortId].map((id) => ask(read.replace('%', id), tobias)),
  )
  expect(copy.adventure).toMatchObject({ published: false, actionCount: first.adventure.actionCount })
  // The same text under another id shows that the actions were copied and are not shared with the
  // original.
  expect(copy.adventure.read.actions[1].text).toBe(first.adventure.read.actions[1].text)
  expect(copy.adventure.read.actions[1].id).not.toBe(first.adventure.read.actions[1].id)
})

test('a vote and a bookmark count once for each person, and not for people without an account', async () => {
  const { publicId, voteCount, saveCount } = await somebodys()
  const vote = (value: string, from: string) =>
    ask(
      `mutation { voteContent(input: { contentType: "scenario", contentPublicId: "${publicId}", responseType: "vote", responseValue: "${value}" }) { success content { __typename voteCount userVote } } }`,
      from,
    )
  const save = (value: string) =>
    ask(
      `mutation { saveContent(input: { contentType: "scenario", contentPublicId: "${publicId}", responseType: "save", responseValue: "${value}" }) { content { saveCount isSaved } } }`,
      mira,
    )

  expect((await vote('upvote', anybody)).voteContent).toEqual({ success: false, content: null })
  // Mira may have voted for this story from the start, so her vote is taken back first to begin
  // from a known state.
  await vote('novote', mira)
  const { voteContent } = await vote('upvote', mira)
  // The second upvote gives the same answer as the first, count included.
  expect((await vote('upvote', mira)).voteContent).toEqual(voteContent)
  expect(voteContent.content).toEqual({
    __typename: 'Scenario',
    userVote: 'upvote',
    voteCount: expect.any(Number),
  })
  // The count is the same as before if she had already voted, and one higher if she hadn't.
  expect(Math.abs(voteContent.content.voteCount - voteCount)).toBeLessThanOrEqual(1)

  await save('unsave')
  // The inner request runs after the outer one, so this compares a first save with a second and
  // shows that the second adds nothing.
  expect((await save('save')).saveContent.content).toEqual({
    isSaved: true,
    saveCount: (await save('save')).saveContent.content.saveCount,
  })
  // One lower than at the start if she had saved it before, otherwise the same.
  expect((await save('unsave')).saveContent.content.saveCount).toBeLessThanOrEqual(saveCount)
})

describe('comments', () => {
  const write = (publicId: string, text: string, from = mira) =>
    ask(
      `mutation { createComment(input: { contentType: "scenario", publicId: "${publicId}", commentText: "${text}" }) { success content { commentCount } } }`,
      from,
    )
  const listen = (publicId: string, from: string) =>
    service.follow<{ comments: { commentText: string; reviewStatus: string } }>(
      `subscription Live { comments(contentType: "scenario", publicId: "${publicId}") { commentText reviewStatus } }`,
      from,
    )
  // Asks again and again until the service has received that many `Live` requests. A comment
  // written before then could go out with nobody listening yet.
  const listening = async (count: number) => {
    while ((await service.requests('Live')).length < count);
  }

  test('reach whoever follows the story, but for those who blocked their author', async () => {
    const { publicId } = await somebodys()
    await ask('mutation { blockUser(targetUserId: "mira") { success } }', ines)
    const [toTobias, toInes] = [listen(publicId, tobias), listen(publicId, ines)]
    // One message is requested from each listener before anything is written, so each promise
    // holds the first comment that gets through to that person.
    const messages = [toTobias.next(), toInes.next()]
    await listening(2)
    await write(publicId, 'From Mira')
    await write(publicId, 'From Tobias', tobias)

    expect((await messages[0]).value.data.comments.commentText).toBe('From Mira')
    // Mira's comment was written first, so if it had reached Ines it would be here instead of this
    // one.
    expect((await messages[1]).value.data.comments.commentText).toBe('From Tobias')
    await Promise.all([toTobias.return!(), toInes.return!()])
  })

  test('that moderation blocks are told to their author alone', async () => {
    const { publicId } = await somebodys()
    const [toMira, toTobias] = [listen(publicId, mira), listen(publicId, tobias)]
    const messages = [toMira.next(), toTobias.next()]
    await listening(2)
    // "idiot" is one of the words that `isCivil` turns down.
    const rude = await write(publicId, 'You idiot')
    const civil = await write(publicId, 'Sorry')

    expect((await messages[0]).value.data.comments.reviewStatus).toBe('blocked')
    // Tobias's first message is the later comment, so the blocked one was kept from him.
    expect((await messages[1]).value.data.comments.commentText).toBe('Sorry')
    // Blocked comments aren't counted: if the story had 7, the rude one answers 7 and the civil
    // one 8.
    expect(civil.createComment.content.commentCount).toBe(rude.createComment.content.commentCount + 1)
    await Promise.all([toMira.return!(), toTobias.return!()])
  })

  test('belong to their author, and to the owner of the story', async () => {
    const { publicId } = await somebodys()
    await write(publicId, 'Mine')
    const list = `{ comments(contentType: "scenario", publicId: "${publicId}") { comments(limit: 1) { id commentText } } }`
    // With a limit of 1 this has to be the comment just written, so it relies on the newest coming
    // first.
    const [{ id }] = (await ask(list, tobias)).comments.comments
    const remove = async (from: string) =>
      (await ask(`mutation { deleteComment(id: "${id}") { success } }`, from)).deleteComment.success
    const edit = `mutation { updateComment(input: { id: "${id}", commentText: "Not yours" }) { success } }`
    // Tobias neither wrote the comment nor owns the story, so he can't edit or delete it.
    expect([(await ask(edit, tobias)).updateComment.success, await remove(tobias)]).toEqual([false, false])
    expect(await remove(mira)).toBe(true)
    // The next comment moves up into first place, so the story must have at least one besides
    // this.
    expect((await ask(list, tobias)).comments.comments[0].commentText).not.toBe('Mine')
  })
})

test('only curators curate, and what they block only its owner still finds', async () => {
  const { shortId } = await somebodys()
  const block = `mutation { moderateContent(input: { contentType: "scenario", shortId: "${shortId}", curationTags: ["odd"], contentRating: "Teen", contentRatingLockedMessage: "Checked", blockedAt: "2026-01-01T00:00:00Z" }) { success scenario { curationTags contentRatingLockedAt } } }`
  const look = `{ scenario(shortId: "${shortId}") { id } }`
  expect((await ask(block, mira)).moderateContent).toEqual({ success: false, scenario: null })
  // The refused attempt left the scenario readable, so its disappearance further down is the work
  // of the curator's request.
  expect((await ask(look, mira)).scenario).not.toBeNull()

  const { moderateContent } = await ask(block, ines)
  // The lock time wasn't sent. It is set along with the rating and the message, so any text will
  // do here.
  expect(moderateContent).toEqual({
    success: true,
    scenario: { curationTags: ['odd'], contentRatingLockedAt: expect.any(String) },
  })
  expect((await ask(look, mira)).scenario).toBeNull()
  // A blocked scenario also drops out of the search, which now finds a different one first.
  expect((await somebodys()).shortId).not.toBe(shortId)
})
