/*
 * Shows "Saved" while useIsStorySaved holds for the story, sliding it in from the left and out to
 * the right.
 */
import { AnimatePresence, Box, Icon, Row, Text } from '../../kit'
import { useIsStorySaved } from './useIsStorySaved'
import type { EditedStory } from './useIsStorySaved'

export function SavedStatus({ story }: { story: EditedStory }) {
  // The status box below stays mounted at a fixed height, so the text can come and go without
  // moving its neighbours.
  const isSaved = useIsStorySaved(story)
  return (
    <Box height="$3" justifyContent="center" role="status">
      <AnimatePresence>
        {isSaved && (
          <Row
            key="saved"
            gap="$0.5"
            alignItems="center"
            transition="liquid"
            animateOnly={['opacity', 'transform']}
            enterStyle={{ opacity: 0, x: -16 }}
            exitStyle={{ opacity: 0, x: 16 }}
          >
            <Icon name="save" color="$coreA6" />
            <Text color="$coreA6">Saved</Text>
          </Row>
        )}
      </AnimatePresence>
    </Box>
  )
}
