import { ScrollView as BaseScrollView, styled } from 'tamagui'

/** Scrolls a part of a page, or what an overlay holds; a whole page scrolls in its `SizedScrollView`. */
export const ScrollView = styled(BaseScrollView, {
  name: 'ScrollView',
  // On Android the scroll view around this one would take every finger that moves up or down.
  nestedScrollEnabled: true,
  // On an iPhone the content would follow a finger that pulls its sheet down.
  bounces: false,
  // Otherwise the first press on a button only closes the keyboard.
  keyboardShouldPersistTaps: 'handled',
})
