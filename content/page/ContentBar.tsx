import type { SharedValue } from 'react-native-reanimated'

import { useVisibility } from '../../discovery/actions/useVisibility'
import { CardMenu } from '../../discovery/menu/CardMenu'
import { NavigationBarMobile } from '../../foundation/navigation/NavigationBarMobile'
import { Box, Button, type SubBarScrollData } from '../../kit'
import { ContentSwitch, type ContentCategory } from './ContentSwitch'
import type { PageContent } from './pageContent'

interface ContentBarProps {
  content: PageContent
  category: ContentCategory
  showCategory: (category: ContentCategory) => void
  scrollY: SharedValue<number>
  subBarScrollData: SubBarScrollData
}

/** The bar over a phone's page. Above the details it leaves the cover its room, and the title to the page. */
export function ContentBar({ content, category, showCategory, ...scroll }: ContentBarProps) {
  const { changeVisibility } = useVisibility({ content })
  const isOverCover = category === 'details'
  return (
    <NavigationBarMobile
      {...scroll}
      label={content.title ?? undefined}
      opacityTransitionDistance={isOverCover ? 324 : 16}
      revealLabelOnScroll={isOverCover && 364}
      subBar={
        content.published && (
          <Box paddingHorizontal={8} paddingBottom={8} pointerEvents="box-none">
            <ContentSwitch content={content} value={category} setValue={showCategory} />
          </Box>
        )
      }
    >
      <CardMenu
        content={content}
        context="view"
        changeVisibility={changeVisibility}
        trigger={
          <Button circular theme="coreA0" aria-label="More options">
            <Button.Icon name="more" />
          </Button>
        }
      />
    </NavigationBarMobile>
  )
}
