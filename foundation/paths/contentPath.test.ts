import AsyncStorage from '@react-native-async-storage/async-storage'
import { waitFor } from '@testing-library/react-native'

import { getImage } from './getImage'
import { navigateToGameplay } from './navigateToGameplay'
import { navigateToRead } from './navigateToRead'

test.each([
  ['nothing', navigateToGameplay(), '/scenario/72T4U5xNzMj_/new-adventure/play'],
  [
    'an adventure',
    navigateToGameplay({ contentType: 'adventure', shortId: 'abc', title: 'My Tale' }),
    '/adventure/abc/my-tale/play',
  ],
  ['an untitled one', navigateToGameplay({ shortId: 'abc', title: null }), '/scenario/abc/untitled/play'],
  ['an id with a slash', navigateToGameplay({ shortId: 'a/b?c' }), '/scenario/a%2Fb%3Fc/new-adventure/play'],
  ['a story to read', navigateToRead({ shortId: 'abc', title: '' }), '/scenario/abc/untitled/read'],
  ['a story without a title', navigateToRead({ shortId: 'abc' }), '/scenario/abc/new-adventure/read'],
])('the path of %s', (_, path, expected) => {
  expect(path).toBe(expected)
})

test.each([
  ['an empty cover as it is', '', ''],
  ['the default cover when none is given', undefined, getImage('default-cover', 'public')],
])('the opened page finds its title and %s', async (_, imageUrl, cover) => {
  navigateToGameplay({ shortId: 'abc', title: 'My Tale', imageUrl })
  await waitFor(() => expect(AsyncStorage.setItem).toHaveBeenCalledWith('imageUrl', cover))
  expect(AsyncStorage.setItem).toHaveBeenCalledWith('title', 'My Tale')
})

test('a picture that nobody knows has an empty place in its address', () => {
  expect(getImage('campaign-map', 'public')).toMatch(/\/campaign-map\/public$/)
  expect(getImage('nonsense', 'public')).toMatch(/[^/]\/\/public$/)
})
