import { expect, test } from './journey'

test('a comment appears to somebody else who reads the same comments', async ({
  page,
  signIn,
  openWindow,
}) => {
  const reader = await openWindow('ines')
  await signIn(page, 'tobias')
  for (const window of [reader, page]) {
    await window.goto('/scenario/Y8VyXNkANJ/the-inn-that-wasnt-there-yesterday')
    await window.getByRole('button', { name: /^Comments/ }).tap()
  }
  await page.getByRole('textbox', { name: 'Comment input field' }).fill('Is the soup still warm?')
  await page.getByRole('button', { name: 'Send' }).tap()
  await expect(reader.getByText('Is the soup still warm?')).toBeVisible()
})
