import { AdventureText, useMedia, type GetProps } from '../../kit'
import { useAccessibilityTextProps } from './useAccessibilityTextProps'

/** Text of a story, in the size that the person reads best. */
export function StoryText(props: GetProps<typeof AdventureText>) {
  const { isMobile } = useMedia()
  const size = useAccessibilityTextProps()
  return <AdventureText gameplay={!isMobile} gameplayMobile={isMobile} {...size} {...props} />
}
