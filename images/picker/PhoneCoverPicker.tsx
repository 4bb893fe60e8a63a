import type { ReactNode } from 'react'

import { Box, BusyButton, Button, Column, Row, Text } from '../../kit'
import { CoverGrid } from './CoverGrid'
import { ImagePickerSubhead } from './ImagePickerSubhead'
import type { CoverChoice } from './useCoverChoice'

interface PhoneCoverPickerProps {
  choice: CoverChoice
  cancel: () => void
  select: () => void
  /** What the upload tab holds. It stays while others show, so that a picture on its way arrives. */
  upload: ReactNode
}

/** The picker as it fills a phone. */
export function PhoneCoverPicker({ choice, cancel, select, upload }: PhoneCoverPickerProps) {
  const isUpload = choice.selectedCategory === 'upload'
  return (
    <Column flex={1}>
      <Box safeAreaTop />
      <Row alignItems="center" justifyContent="space-between" gap="$2" padding="$1">
        <Button theme="coreA1" onPress={cancel}>
          <Button.Text>Cancel</Button.Text>
        </Button>
        <Text flex={1} textAlign="center" numberOfLines={1}>
          Select image
        </Text>
        <BusyButton theme="primary" label="Select" disabled={!choice.selected} onPress={select} />
      </Row>
      <ImagePickerSubhead {...choice} />
      <Box flex={1}>
        <Column flex={1} padding="$2" maxHeight="$48" display={isUpload ? 'flex' : 'none'}>
          {upload}
        </Column>
        {!isUpload && <CoverGrid choice={choice} tileHeight={80} />}
      </Box>
    </Column>
  )
}
