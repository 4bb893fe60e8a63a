import type { Page } from '@playwright/test'

import { expect, test } from './journey'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

test('two people follow each other, become friends and part', async ({ page, signIn, openWindow }) => {
  const tobias = await openWindow('tobias')
  await signIn(page, 'mira')
  await tobias.goto('/')
  await page.goto('/profile/tobias.renn')
  await button(page, 'Follow').tap()
  await button(page, 'Add Friend').tap()
  await expect(button(page, 'Cancel Request')).toBeVisible()

  // The bell tells him at once, and leads to her.
  await button(tobias, 'Notifications').tap()
  await tobias.getByText('MiraOakes would like to be your friend.').tap()
  await button(tobias, 'Confirm Request').tap()
  await expect(button(tobias, 'Remove Friend')).toBeVisible()

  await page.reload()
  await expect(button(page, 'Remove Friend')).toBeVisible()
  await expect(page.getByText('1 followers')).toBeVisible()
  await expect(page.getByText('2 friends')).toBeVisible()

  await button(page, 'Profile actions menu').tap()
  await button(page, 'Block').tap()
  await page.getByRole('alertdialog', { name: 'Block tobias.renn' }).getByText('Block', { exact: true }).tap()
  await expect(page).toHaveURL('/')
  await tobias.reload()
  await expect(button(tobias, 'Add Friend')).toBeVisible()
  await button(tobias, 'Add Friend').tap()
  await expect(tobias.getByText("This person doesn't take requests from you")).toBeVisible()
})

test("the day's reward is claimed and tipped on", async ({ page, signIn, openWindow }) => {
  await signIn(page, 'mira')
  await page.goto('/')
  await button(page, 'Daily Rewards').tap()
  await button(page, '20 scales Claim Reward').tap()
  await expect(page.getByText('You just received 20 scales.')).toBeVisible()

  await page.goto('/profile/tobias.renn')
  await button(page, 'Profile actions menu').tap()
  await button(page, 'Tip Scales').tap()
  await expect(page.getByText('340', { exact: true })).toBeVisible()
  await page.getByPlaceholder('Custom').fill('340')
  await button(page, 'SEND').tap()
  await button(page, 'Confirm').tap()
  await expect(page.getByText('Tipped 340 scales!')).toBeVisible()

  const tobias = await openWindow('tobias')
  await tobias.goto('/notifications')
  await expect(tobias.getByText('MiraOakes tipped you 340 scales.')).toBeVisible()
})
