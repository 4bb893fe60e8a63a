import { launchImageLibraryAsync } from 'expo-image-picker'
import { useEffect, useRef, useState } from 'react'

import { platform } from '../../foundation/platform/platform'
import { sendErrorEvent } from '../../foundation/telemetry/sendErrorEvent'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Button, Center, LoadingFlame, Text, useToastController } from '../../kit'
import { isAnimatedGif, isAnimatedWebP } from './isAnimated'
import { readPicture } from './readPicture'
import type { PickedPicture } from './readPicture'
import { sendPicture } from './sendPicture'

interface ImageUploaderProps {
  /** Takes one picture. */
  uploadUrl: string
  /** Gets the address of the picture once it has arrived. */
  onImageSelected: (url: string) => Promise<void>
  /** The address may have been used up. */
  onFailure: () => void
}

/** Lets people send a picture of their own. */
export function ImageUploader({ uploadUrl, onImageSelected, onFailure }: ImageUploaderProps) {
  const toast = useToastController()
  const { sendSystemEvent } = useEvents()
  const [uploading, setUploading] = useState(false)

  // Whoever closes the picker keeps the cover that the story has by then.
  const underway = useRef<AbortController>(undefined)
  useEffect(() => () => underway.current?.abort(), [])

  function tell(title: string, stage: 'pick_image' | 'upload_image', error: unknown) {
    toast.show(`${title}: ${error instanceof Error ? error.message : 'Unknown error occurred'}`)
    void sendErrorEvent({
      message: 'image_upload_failed',
      extensions: { error },
      path: ['image_uploader', stage, platform],
    })
  }

  async function pick(): Promise<PickedPicture | undefined> {
    const { canceled, assets } = await launchImageLibraryAsync({
      mediaTypes: ['images'],
      allowsEditing: true,
      quality: 1,
    })
    const address = assets?.[0]?.uri
    if (canceled || !address) return
    if ((await isAnimatedGif(address)) || (await isAnimatedWebP(address))) {
      toast.show('Animated images are not supported')
      return
    }
    return readPicture(address)
  }

  async function send(picture: PickedPicture, signal: AbortSignal) {
    try {
      await onImageSelected(await sendPicture(picture, uploadUrl, signal))
      sendSystemEvent({ eventName: 'image_uploaded', eventVariation: 'native' })
    } catch (error) {
      if (signal.aborted) return
      tell('Upload failed', 'upload_image', error)
      onFailure()
    }
  }

  async function upload() {
    const { signal } = (underway.current = new AbortController())
    setUploading(true)
    const picture = await pick().catch((error) => tell('Please try again. Error', 'pick_image', error))
    if (picture) await send(picture, signal)
    setUploading(false)
  }

  if (uploading) {
    return (
      <Center flex={1}>
        <LoadingFlame />
      </Center>
    )
  }
  return (
    <Button
      flex={1}
      height="auto"
      flexDirection="column"
      gap="$2"
      theme="coreA0"
      borderWidth={2}
      borderStyle="dashed"
      borderColor="$coreA3"
      borderRadius="$1.5"
      aria-label="Select an image"
      onPress={upload}
    >
      <Button.Icon name="image" extraLarge />
      <Text textAlign="center">{'Tap here to select an image \n \n (PNG or JPEG)'}</Text>
    </Button>
  )
}
