import { getCurrentUser } from '../identity/identityService'
import { fileNames, writeFile } from '../store/unsentFiles'
import { clearOutbox, keepUnsent, readUnsent } from './outbox'

jest.mock('../identity/identityService', () => ({ getCurrentUser: jest.fn() }))
const signIn = (uid: string) => jest.mocked(getCurrentUser).mockReturnValue({ uid } as never)

beforeEach(() => {
  clearOutbox()
  signIn('mira')
})

const letter = {
  key: 'letter 1',
  writer: 'mira',
  changes: [{ field: 'title', value: 'Dear' }],
  isRefused: false,
}

test('what is left unsent is there for its writer at the next start, and for nobody else', () => {
  keepUnsent(letter)
  expect(readUnsent(['letter'])).toEqual([expect.objectContaining(letter)])
  signIn('tobias')
  expect(readUnsent(['letter'])).toEqual([])
  signIn('mira')
  expect(readUnsent(['letter'])).toEqual([])
})

test.each([
  ['half a file', '{"writer":"mira","key":"letter 1","cha'],
  ['one of another version', '{"version":0,"writer":"mira","key":"letter 1","changes":[]}'],
])('%s is removed with a warning', (_, text) => {
  const warn = jest.spyOn(console, 'warn').mockReturnValue()
  writeFile('letter-1', text)
  expect([readUnsent(['letter']), fileNames()]).toEqual([[], []])
  expect(warn).toHaveBeenLastCalledWith(expect.stringContaining('letter-1'), expect.any(Error))
})
