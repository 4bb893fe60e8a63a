import { useState } from 'react'

import { PageWrapper } from '../../../foundation/navigation/PageWrapper'
import { useNotePlace } from '../../../foundation/paths/useNotePlace'
import {
  BusyButton,
  Button,
  Center,
  Column,
  LoadingFlame,
  PageTrouble,
  Row,
  SavingSpinner,
} from '../../../kit'
import type { ValornWorldConfig } from '../../engine'
import { EditValornWorldModal } from '../editors/EditValornWorldModal'
import { useGameList } from '../saves/useGameList'
import { useValornState } from '../state/ValornState'
import { WideBar } from '../WideBar'
import { ValornWorldCard } from './ValornWorldCard'

/** The worlds that the person wrote, to play in, change and delete. */
export function ManageWorlds() {
  const { contentList, contentListError, createWorld, refetchWorlds, commandLoading, isLoading } =
    useValornState()
  const showGames = useGameList()
  const notePlace = useNotePlace()
  const [edited, setEdited] = useState<ValornWorldConfig>()
  const [isBusy, setIsBusy] = useState(false)

  async function whileBusy(work: () => Promise<void>) {
    setIsBusy(true)
    // Who creates a world is told when that fails, and a list that can't be read stays as it was.
    await work().catch((error) => console.warn('Worlds:', error))
    setIsBusy(false)
  }
  const isCreateOff = isBusy || commandLoading
  const refresh = () => whileBusy(refetchWorlds)

  const create = () =>
    whileBusy(async () => {
      const isStillThere = notePlace()
      const world = await createWorld()
      if (isStillThere()) setEdited(world)
      await refetchWorlds()
    })

  return (
    <>
      {contentListError && !contentList ? (
        <PageTrouble title="Your worlds couldn't be loaded" retry={refresh} leave={() => showGames()} />
      ) : !contentList || isLoading ? (
        <Center flex={1}>
          <LoadingFlame />
        </Center>
      ) : (
        <>
          <PageWrapper title="Valorn" size="$laptop">
            <Column gap="$3">
              <Row gap="$1" flexWrap="wrap">
                <BusyButton
                  theme="primary"
                  flexGrow={1}
                  icon={isCreateOff ? undefined : 'globe'}
                  label="Create World"
                  aria-label="Create new world"
                  isBusy={isCreateOff}
                  onPress={create}
                />
                <Button
                  theme="coreA1"
                  flexGrow={1}
                  aria-label="Back to character management"
                  onPress={() => showGames()}
                >
                  <Button.Icon name="user" />
                  <Button.Text>Manage Characters</Button.Text>
                </Button>
              </Row>
              {isBusy ? (
                <Center padding="$4">
                  <SavingSpinner />
                </Center>
              ) : (
                contentList.map((world) => (
                  <ValornWorldCard
                    key={world.id}
                    data={world}
                    setValornWorld={setEdited}
                    onUpdate={refresh}
                  />
                ))
              )}
            </Column>
          </PageWrapper>
          <WideBar />
        </>
      )}
      <EditValornWorldModal
        valornWorld={edited}
        setValornWorld={setEdited}
        onClose={() => {
          setEdited(undefined)
          void refresh()
        }}
      />
    </>
  )
}
