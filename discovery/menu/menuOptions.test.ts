/*
 * Runs menuOptions over a table of stories and viewers and compares the whole menu at once. Each
 * row builds a story with the fake helpers, takes one of the viewers below, sometimes with a field
 * changed, and lists the options it expects. The two expected strings stand for the harmless group
 * and the group that takes something away.
 */
import { adventure, scenario } from '../card/fakeStories'
import { menuOptions } from './menuOptions'

/**
 * The base viewer; rows override just the field they are about, so a change here shifts the
 * expectations of nearly the whole table.
 */
const anonymous = { context: 'card', isRegistered: false, isCurator: false, canShowLess: true } as const
const registered = { ...anonymous, isRegistered: true }
/**
 * Unpublished, so "share" is missing and "publish" can appear, provided there is a description.
 */
const mine = { isOwner: true, published: false }

// An empty string expects an empty group, not a missing one: in the reader the owner can neither
// delete nor report, which leaves ''.
test.each([
  ["somebody else's published scenario", scenario(), registered, ['bookmark share tip', 'showLess report']],
  ['the same without an account', scenario(), anonymous, ['bookmark share', 'showLess']],
  [
    'the same without the experiment',
    scenario(),
    { ...registered, canShowLess: false },
    ['bookmark share tip', 'report'],
  ],
  ['a scenario on its own page', scenario(), { ...anonymous, context: 'view' }, ['bookmark', 'showLess']],
  ['my draft', adventure(mine), registered, ['edit bookmark publish read duplicate', 'delete']],
  [
    'my draft without a description',
    adventure({ ...mine, description: '' }),
    registered,
    ['edit bookmark read duplicate', 'delete'],
  ],
  [
    'a game I joined, in the reader',
    adventure({ userJoined: true }),
    { ...registered, context: 'read' },
    ['bookmark share tip leave', 'report'],
  ],
  [
    'my story in the reader',
    adventure({ isOwner: true }),
    { ...registered, context: 'read' },
    ['bookmark share', ''],
  ],
  [
    "a curator's own scenario",
    scenario({ isOwner: true }),
    { ...registered, isCurator: true },
    ['edit bookmark share duplicate moderate', 'delete'],
  ],
  [
    'my story in the trash',
    scenario({ isOwner: true, deletedAt: '2026-01-01' }),
    registered,
    ['restore', 'destroy'],
  ],
  ["somebody else's story in the trash", scenario({ deletedAt: '2026-01-01' }), registered, ['', '']],
] as const)('the menu of %s', (_, content, viewer, expected) => {
  // Joining with spaces keeps the order, so an option that moves within its group fails the row
  // too.
  expect(menuOptions(content, viewer).map((group) => group.join(' '))).toEqual(expected)
})
