import { File } from 'expo-file-system'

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

const { write } = File.prototype
test.each([
  ['writes', 'write', (file: File) => write.call(file, '{"key":"let')],
  ['puts the new copy in the place of the old one', 'moveSync', (_: File, old: File) => old.delete()],
] as const)('where the phone ends the app while it %s, there is a whole one', (_, step, begin) => {
  keepUnsent(letter)
  jest.spyOn(console, 'warn').mockReturnValue()
  const end = jest.spyOn(File.prototype, step).mockImplementationOnce(function (
    this: File,
    ...[to]: unknown[]
  ) {
    begin(this, to as File)
    throw new Error('The app has ended')
  })
  keepUnsent(letter)
  expect(end).toHaveBeenCalled()
  expect(readUnsent(['letter'])).toEqual([expect.objectContaining(letter)])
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
