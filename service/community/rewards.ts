/*
 * Hands out one reward a day from a calendar of 24, and credits once through the settings. The
 * calendar is the same for everybody; what differs is the Claims record, which tells how far a
 * person has come and when they last claimed. calendarOf decides whether something is available,
 * and claim relies on that before it moves the record on.
 */
import { now } from '../clock'
import type { Person } from '../foundation/people'
import { refused } from '../graphql/answers'
import { Table } from '../table'

interface Claims {
  /** The person's. */
  id: string
  /**
   * Counts from 1, with 0 for nothing claimed yet.
   */
  lastClaimedIndex: number
  claimedAt?: string
}

const claims = new Table<Claims>('reward claims', () => [
  { id: 'mira', lastClaimedIndex: 3 },
  // Has been here every day.
  { id: 'ines', lastClaimedIndex: 24 },
])

const scales = { id: 'scales', name: 'Scales', type: 'currency', fileName: null }

/** What takes the place of scales, by its day. */
const products: Record<number, object | null> = {
  5: { id: 'avatar-5', name: 'Cloaked traveller', type: 'avatar', fileName: 'january-2024-avatar-1.png' },
  10: { id: 'avatar-10', name: null, type: 'avatar', fileName: 'january-2024-avatar-2.png' },
  15: { id: 'cover-15', name: 'A lantern', type: 'contentImage', fileName: 'pumpkin.jpg' },
  20: { id: 'avatar-20', name: 'The last guest', type: 'avatar', fileName: 'january-2024-avatar-3.png' },
  // Not decided yet.
  23: null,
}

const DAYS = 24
/**
 * Scales grow with the day and start over after five: index 1 gives 5, index 4 gives 20, index 6
 * gives 5 again. The step of 25 would fall on 5, 10, 15 and 20, which hold products, and of a
 * product there is one.
 */
const rewards = Array.from({ length: DAYS }, (_, day) => {
  const index = day + 1
  // Asks with "in" because 23 is listed with null; a fallback on the value would turn it into
  // scales.
  const product = index in products ? products[index] : scales
  return { id: `reward-${index}`, index, quantity: product === scales ? 5 + 5 * (day % 5) : 1, product }
})

/**
 * Files a record at the first look, even if nothing is claimed.
 */
const claimsOf = ({ id }: Person) => claims.get(id) ?? claims.add({ id, lastClaimedIndex: 0 })

/**
 * Compares the first ten characters, so times have to begin with their date. Without a time it is
 * false, which lets a newcomer claim.
 */
const isToday = (time?: string) => time?.slice(0, 10) === now().slice(0, 10)

export function calendarOf(person: Person) {
  const { lastClaimedIndex, claimedAt } = claimsOf(person)
  return {
    id: `calendar-${person.id}`,
    title: 'A month at the inn',
    rewardAvailable: lastClaimedIndex < DAYS && !isToday(claimedAt),
    lastClaimedIndex,
    rewards,
  }
}

const MOST_CREDITS = 1000

/** People take what they are given after an outage by their answer among the settings, and only once. */
export function giveCredits(person: Person, { reward }: Person['settings']) {
  // Looks at the settings the person still has, so this has to run before the new ones are stored.
  if (!person.isEligibleForRewards || person.settings.reward) return
  const credits = Number((reward as { receivedCredits?: number } | undefined)?.receivedCredits)
  // An answer without a number becomes NaN, fails the comparison and gives nothing; 5000 gives
  // 1000.
  if (credits > 0) person.credits += Math.min(credits, MOST_CREDITS)
}

export function claim(person: Person) {
  if (!person.username) return refused('Create an account to claim rewards')
  const { rewardAvailable, lastClaimedIndex } = calendarOf(person)
  if (!rewardAvailable) return refused('Come back tomorrow')
  // The list counts from 0 and the record from 1, so the last index claimed is the place of the
  // next reward: after 3 comes rewards[3], with index 4 and 20 scales. Days missed don't skip
  // anything.
  const reward = rewards[lastClaimedIndex]
  Object.assign(claimsOf(person), { lastClaimedIndex: reward.index, claimedAt: now() })
  if (reward.product === scales) person.scales += reward.quantity
  return { success: true, message: 'Reward claimed', reward, user: person }
}
