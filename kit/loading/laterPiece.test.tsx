import { render, renderAsync, screen } from '@testing-library/react-native'
import { Text } from 'react-native'

import { laterPiece } from './laterPiece'

const Title = ({ title }: { title: string }) => <Text>{title}</Text>
test('a component that has come already is drawn at once', async () => {
  const { load, component } = laterPiece(async () => ({ Title }))
  await load()
  const Later = component('Title')
  render(<Later title="The Mere" />)
  expect(screen.getByText('The Mere')).toBeTruthy()
})

test('one that is asked for earlier comes when it can, and a lost piece is fetched again', async () => {
  const fetchPiece = jest.fn().mockRejectedValueOnce(new Error('gone')).mockResolvedValue({ Title })
  const { load, component } = laterPiece<{ Title: typeof Title }>(fetchPiece)
  await expect(load()).rejects.toThrow('gone')
  const Later = component('Title')
  await renderAsync(<Later title="The Mere" />)
  expect(screen.getByText('The Mere')).toBeTruthy()
})
