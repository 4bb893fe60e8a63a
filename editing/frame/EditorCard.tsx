import { Column, Row, styled } from '../../kit'

/** A card of an editor, with a bar at its top. */
export const EditorCard = styled(Column, {
  name: 'EditorCard',
  overflow: 'hidden',
  borderRadius: '$1.5',
  backgroundColor: '$core1',
})

export const EditorCardBar = styled(Row, {
  name: 'EditorCardBar',
  height: '$7',
  paddingLeft: '$2',
  paddingRight: '$1',
  gap: '$1',
  alignItems: 'center',
  backgroundColor: '$coreA1',
})
