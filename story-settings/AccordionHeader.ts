import { pressByKey, Row, styled } from '../kit'

/** What opens and closes an accordion, by finger or key. Gets `aria-expanded` and `onPress`. */
export const AccordionHeader = styled(Row, {
  name: 'AccordionHeader',
  accessible: true,
  role: 'button',
  tabIndex: 0,
  outlineOffset: -2,
  cursor: 'pointer',
  alignItems: 'center',
  justifyContent: 'space-between',
  onKeyDown: pressByKey,
})
