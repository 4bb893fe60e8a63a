import { useState } from 'react'

import { askInDialog } from '../../../foundation/modals/askInDialog'
import { BusyButton, Button, Card, Column, Heading, Row, Text, timeSince } from '../../../kit'
import { currentValornVersion } from '../../engine'
import type { ValornWorldConfig } from '../../engine'
import { useGameList } from '../saves/useGameList'
import { useValornState } from '../state/ValornState'

interface ValornWorldCardProps {
  data: ValornWorldConfig
  /** Opens the editor on the world. */
  setValornWorld: (world: ValornWorldConfig) => void
  /** The world is gone. */
  onUpdate?: () => void
}

export function ValornWorldCard({ data, setValornWorld, onUpdate }: ValornWorldCardProps) {
  const { deleteWorld } = useValornState()
  const showGames = useGameList()
  const [isDeleting, setIsDeleting] = useState(false)
  const { shortId, title, worldConfig, updatedAt } = data
  const version = worldConfig.valornVersion

  async function edit() {
    const isCurrent = version === currentValornVersion
    const isWanted =
      isCurrent ||
      (await askInDialog({
        title: 'Edit World',
        description: `This world (version ${version}) is different from the current environment version (${currentValornVersion}). Editing may affect version compatibility. Do you want to proceed?`,
        acceptButtonText: 'Edit',
      }))
    if (isWanted) setValornWorld(data)
  }

  async function remove() {
    const isWanted = await askInDialog({
      title: 'Delete World',
      description: `Are you sure you want to delete ${title}?\n\nThe world's data will be retained to allow players to continue existing adventures in this world, but it will no longer be visible or editable in the world list.`,
      acceptButtonText: 'Delete',
      dangerous: true,
    })
    if (!isWanted) return
    setIsDeleting(true)
    try {
      await deleteWorld({ shortId, title, worldConfig })
      onUpdate?.()
    } catch {
      // The person has been told.
    }
    setIsDeleting(false)
  }

  return (
    <Card
      theme="core1"
      borderWidth={1}
      borderColor="$coreA1"
      borderRadius="$2"
      padding="$3"
      backgroundColor="$background"
    >
      <Row gap="$2" alignItems="center" justifyContent="space-between" flexWrap="wrap">
        <Column gap="$2" flexShrink={1} flexGrow={1} minWidth={200}>
          <Heading small numberOfLines={2}>
            {title}
          </Heading>
          {updatedAt && (
            <Text small color="$coreA8">
              (v{version}) {timeSince(updatedAt)}
            </Text>
          )}
        </Column>
        <Row gap="$1">
          <Button theme="primary" aria-label="Play world" onPress={() => showGames(shortId)}>
            <Button.Text>Play</Button.Text>
          </Button>
          <Button theme="coreA1" aria-label="Edit world" onPress={edit}>
            <Button.Text>Edit</Button.Text>
          </Button>
          <BusyButton
            theme="redA"
            aria-label="Delete world"
            label="Delete"
            isBusy={isDeleting}
            onPress={remove}
          />
        </Row>
      </Row>
    </Card>
  )
}
