import { gql } from '@apollo/client'
import { useApolloClient, useQuery } from '@apollo/client/react'
import { useNavigation, useRouter } from 'expo-router'
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSharedValue, withTiming } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { saveStories } from '../discovery/actions/saveStories'
import type { Operation } from '../foundation/graphql/operations'
import { useReconnected } from '../foundation/graphql/reconnection'
import { useAuthContext } from '../foundation/identity/AuthContext'
import { useRouteParams } from '../foundation/paths/useRouteParams'
import { useReleaseContext } from '../foundation/release/ReleaseContext'
import {
  APOLLO_CACHE_SYNC_MESSAGE,
  ASYNCSTORAGE_SET_WEBVIEW_MESSAGE,
  rememberForPage,
} from '../foundation/store/deviceStore'
import { useUser } from '../foundation/user/useUser'
import { KeyboardAvoidingView, openAddress, PageTrouble, useToastController } from '../kit'
import { EditingKeyboardAccessory } from './editingBar/EditingKeyboardAccessory'
import type { EditingBarHandle } from './editingBar/EditingKeyboardAccessory'
import { NativeKeyboardSpaceProvider } from './editingBar/NativeKeyboardSpaceProvider'
import { LoadingView } from './loading/LoadingView'
import { useReviewPrompt } from './review/useReviewPrompt'
import { handOver, playPageSession, readOpenedStory } from './webView/handoverScripts'
import type { OpenedStory } from './webView/handoverScripts'
import { HostedPage } from './webView/HostedPage'
import type { HostedPageHandle } from './webView/hostedPageProps'
import { pageBesideGame, playPageAddress, playPageBaseUrl } from './webView/pageAddress'
import { phaseProgress, readPageMessage } from './webView/pageMessages'
import { useHasBeenSeen } from './webView/useHasBeenSeen'
import { useOpenings, useReopening } from './webView/useReopening'
import { writeRecentlyPlayed } from './webView/writeRecentlyPlayed'

/** Good for one sign-in, so never taken from the cache. */
const GET_TOKEN: Operation<'GetSessionTransferToken'> = gql`
  query GetSessionTransferToken {
    sessionTransferToken
  }
`

/** Plays a story on the service's play page. */
export function Gameplay() {
  // A scenario that opens out of sight would begin an adventure that nobody asked for.
  const hasBeenSeen = useHasBeenSeen()
  const openings = useOpenings()

  if (!hasBeenSeen) return null
  return <GameplayOpening key={openings.number} {...openings} />
}

const UNEXPECTED = 'An unexpected error occurred. Please try again.'

function GameplayOpening(openings: ReturnType<typeof useOpenings>) {
  const route = useRouteParams<'contentType' | 'shortId' | 'title' | 'quick' | 'thirdPerson'>()
  const router = useRouter()
  const navigation = useNavigation()
  const { top, bottom } = useSafeAreaInsets()
  const { releaseChannel } = useReleaseContext()
  const { refreshFirebaseToken } = useAuthContext()
  const { user } = useUser()
  const client = useApolloClient()
  const toast = useToastController()

  const { data, error } = useQuery(GET_TOKEN, { fetchPolicy: 'no-cache' })
  const token = data?.sessionTransferToken
  const [story, setStory] = useState<OpenedStory>()
  const [isLoaded, setIsLoaded] = useState(false)
  const [isComplete, setIsComplete] = useState(false)
  const [hasOverlay, setHasOverlay] = useState(true)
  const [hasFailed, setHasFailed] = useState(false)
  const [lastMessage, setLastMessage] = useState('')
  const [isEditing, setIsEditing] = useState(false)
  const { promptReview, reviewPrompt } = useReviewPrompt()

  const { startAddress, follow, noteAtWork, handleEnd, tryAgain } = useReopening(openings, () =>
    setHasFailed(true),
  )

  // A page that has lost its connection on the way says nothing any more. From the story on it helps itself.
  const hasReachedStory = useRef(false)
  useReconnected(() => {
    if (!hasReachedStory.current) tryAgain()
  })

  const page = useRef<HostedPageHandle>(null)
  const editingBar = useRef<EditingBarHandle>(null)
  const progress = useSharedValue(0)
  const animateProgress = (value: number) => progress.set(withTiming(value, { duration: 500 }))

  useEffect(() => {
    void saveStories(client).then(readOpenedStory).then(setStory)
  }, [client])

  useEffect(() => {
    if (!token || !story || !isLoaded) return
    void handOver(page, playPageSession(token, story, { top, bottom }))
  }, [token, story, isLoaded, top, bottom])

  useEffect(() => {
    if (!isComplete) return
    const timer = setTimeout(() => setHasOverlay(false), 500)
    return () => clearTimeout(timer)
  }, [isComplete])

  const base = playPageBaseUrl(releaseChannel)

  // Nothing of the game runs on beneath home, also if it was the first page that the app opened.
  const goHome = () => router.dismissTo('/')
  const leave = () => (router.canGoBack() ? router.back() : goHome())
  const showError = (text: string) => toast.show(text, { customData: { type: 'error' } })

  function openBesideGame(address: string) {
    const path = pageBesideGame(address, base, route, Boolean(user?.username))
    if (!path) return follow(address)
    if (path === '/') goHome()
    else router.push(path)
    page.current?.goBack()
  }

  function act(text: string) {
    if (releaseChannel === 'dev') console.log(text)
    const { message, url, key, value, query, data, variables } = readPageMessage(text)
    if (url) return openAddress(url)
    setLastMessage(message ?? '')
    switch (message) {
      case 'exitGame':
        // The page also tells of the second tap of a double tap.
        return navigation.isFocused() && goHome()
      case 'webViewInitialized':
        return animateProgress(0.4)
      case 'attemptingSessionTransfer':
        return animateProgress(0.5)
      case 'sessionTransferTokenSuccess':
        return animateProgress(0.6)
      case 'sessionTokenSet':
        return animateProgress(0.65)
      case 'userContextLoaded':
        return animateProgress(0.7)
      case 'loadingAdventure':
        hasReachedStory.current = true
        noteAtWork()
        return animateProgress(0.8)
      case 'loadingComplete':
        hasReachedStory.current = true
        animateProgress(1)
        return setIsComplete(true)
      case 'sessionTransferTokenFailed':
        showError('An authorization issue occurred. Please try again.')
        refreshFirebaseToken(true).catch(() => showError(UNEXPECTED))
        return leave()
      case ASYNCSTORAGE_SET_WEBVIEW_MESSAGE:
        if (key) void rememberForPage(key, value)
        return
      case APOLLO_CACHE_SYNC_MESSAGE:
        if (query === 'recentlyPlayed') writeRecentlyPlayed(client.cache, data, variables)
        return
      case 'beginEditMode':
        setIsEditing(true)
        return editingBar.current?.show()
      case 'endEditMode':
        setIsEditing(false)
        return editingBar.current?.hide()
      case 'promptReview':
        return promptReview()
    }
  }

  return (
    <View style={styles.screen}>
      {token && story && (
        <KeyboardAvoidingView behavior={isEditing ? 'height' : undefined} flex={1}>
          <HostedPage
            ref={page}
            address={startAddress ?? playPageAddress(base, route)}
            base={base}
            onLayout={() => animateProgress(phaseProgress.laidOut)}
            onLoadStart={() => animateProgress(phaseProgress.loadStarted)}
            onLoad={() => {
              animateProgress(phaseProgress.loaded)
              setIsLoaded(true)
            }}
            onLoadEnd={() => animateProgress(phaseProgress.loadEnded)}
            onFail={() => setHasFailed(true)}
            onEnd={handleEnd}
            onAddressChange={openBesideGame}
            onMessage={act}
            forceDark
          />
        </KeyboardAvoidingView>
      )}
      <LoadingView mounted={hasOverlay} progress={progress} message={lastMessage} />
      {(error || (data && !token) || hasFailed) && (
        <PageTrouble
          title="The story couldn't be opened"
          retry={tryAgain}
          leave={leave}
          position="absolute"
          inset={0}
          backgroundColor="$core0"
        />
      )}
      {reviewPrompt}
      <NativeKeyboardSpaceProvider gameScreen={page} offset={bottom} />
      <EditingKeyboardAccessory ref={editingBar} gameScreen={page} />
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: '#000', overflow: 'hidden' } })
