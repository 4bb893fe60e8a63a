import { Label as BaseLabel, styled } from 'tamagui'

export const Label = styled(BaseLabel, {
  name: 'Label',
  fontSize: '$1',
  textTransform: 'uppercase',
  color: '$coreA8',
  height: '$5',
  paddingTop: '$2.5',
})
