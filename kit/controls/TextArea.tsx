/*
 * A multi-line Input with its text at the top.
 */
import { styled } from 'tamagui'

import { Input } from '../input/Input'
import { growsFreely } from '../text/growth'

/**
 * Both heights follow the spread, so they win over any it holds.
 */
export const TextArea = styled(Input, {
  name: 'TextArea',
  multiline: true,
  ...growsFreely,
  minHeight: '$5',
  height: '$13',
  paddingVertical: '$1.5',
  fontSize: '$2',
  textAlignVertical: 'top',
})
