import { act } from '@testing-library/react-native'
import { Text } from 'react-native'

import { renderWithKit } from '../testing/renderWithKit'
import { FreezeToLastContents } from './Freeze'

test('frozen contents stay as they were, and catch up once they thaw', async () => {
  const page = (title: string, freeze: boolean) => (
    <FreezeToLastContents freeze={freeze}>
      <Text>{title}</Text>
    </FreezeToLastContents>
  )
  const { rerender, toJSON } = renderWithKit(page('The mere', false))
  const titles = () => JSON.stringify(toJSON()).match(/The \w+/g)

  await act(async () => rerender(page('The quill', true)))
  expect(titles()).toEqual(['The mere'])
  await act(async () => rerender(page('The night', false)))
  expect(titles()).toEqual(['The night'])
})
