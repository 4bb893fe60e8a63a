import { Button, Center, Text } from '../../kit'
import { ImageUploader } from '../upload/ImageUploader'
import type { useUploadAllowance } from './useUploadAllowance'

interface UploadTabProps {
  upload: ReturnType<typeof useUploadAllowance>
  onImageSelected: () => Promise<void>
}

/** Takes a picture of the person's own, as soon as the service has a place for it. */
export function UploadTab({ upload: { allowance, hasFailed, reload }, onImageSelected }: UploadTabProps) {
  if (allowance?.directUploadUrl) {
    return (
      <ImageUploader
        uploadUrl={allowance.directUploadUrl}
        onImageSelected={onImageSelected}
        onFailure={reload}
      />
    )
  }
  if (!hasFailed && allowance === undefined) return null
  return (
    <Center flex={1} gap="$2">
      <Text>Pictures can’t be uploaded right now.</Text>
      <Button onPress={reload}>
        <Button.Text>Try again</Button.Text>
      </Button>
    </Center>
  )
}
