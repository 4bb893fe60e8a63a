import { gql } from '@apollo/client'
import { useApolloClient, useQuery } from '@apollo/client/react'
import { useFocusEffect, useNavigation, useRouter } from 'expo-router'
import type { Href } from 'expo-router'
import { useCallback, useEffect, useRef, useState } from 'react'
import type { RefObject } from 'react'
import { BackHandler, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { useLoadingContext } from '../app/src/provider/loading/LoadingContext'
import type { Operation } from '../foundation/graphql/operations'
import { useAuthContext } from '../foundation/identity/AuthContext'
import { useMayLeave } from '../foundation/identity/useMayLeave'
import { useReleaseContext } from '../foundation/release/ReleaseContext'
import { ASYNCSTORAGE_SET_WEBVIEW_MESSAGE, rememberForPage } from '../foundation/store/deviceStore'
import { useUser } from '../foundation/user/useUser'
import { openAddress, PageTrouble, useToastController } from '../kit'
import { useReviewPrompt } from './review/useReviewPrompt'
import { handOver, webAppSession } from './webView/handoverScripts'
import { HostedPage } from './webView/HostedPage'
import type { HostedPageHandle } from './webView/hostedPageProps'
import { homePageAddress, pageBesideWebApp, webAppBaseUrl } from './webView/pageAddress'
import { phaseProgress, readPageMessage } from './webView/pageMessages'
import { useHasBeenSeen } from './webView/useHasBeenSeen'
import { useOpenings, useReopening } from './webView/useReopening'

/** Good for one sign-in, so never taken from the cache. */
const GET_TOKEN: Operation<'HomeScreenGetSessionTransferToken'> = gql`
  query HomeScreenGetSessionTransferToken {
    sessionTransferToken
  }
`

/** The home of tablets: the service's whole web app. */
export function HomeScreenWebview() {
  const { user } = useUser()
  const hasBeenSeen = useHasBeenSeen()
  const openings = useOpenings()

  if (!user || !hasBeenSeen) return null
  return <WebAppOpening key={openings.number} {...openings} />
}

const UNEXPECTED = 'An unexpected error occurred. Please try again.'

/** A page that refuses its session gets a fresh host with a new one; after so many in a row a person has to ask. */
const MOST_REFUSALS = 3
const session = { refusals: 0 }

function WebAppOpening(openings: ReturnType<typeof useOpenings>) {
  const router = useRouter()
  const insets = useSafeAreaInsets()
  const { releaseChannel } = useReleaseContext()
  const { animateProgress, setLoadingMounted, setLoadingMessage } = useLoadingContext()
  const { requestLogout } = useAuthContext()
  const mayLeave = useMayLeave()
  const { user } = useUser()
  const client = useApolloClient()
  const toast = useToastController()

  const { data, error } = useQuery(GET_TOKEN, { fetchPolicy: 'no-cache' })
  const token = data?.sessionTransferToken
  const [isComplete, setIsComplete] = useState(false)
  const [hasFailed, setHasFailed] = useState(false)
  const { promptReview, reviewPrompt } = useReviewPrompt()
  const { startAddress, follow, noteAtWork, handleEnd, tryAgain } = useReopening(openings, () =>
    setHasFailed(true),
  )

  const page = useRef<HostedPageHandle>(null)
  const hasLoaded = useRef(false)

  useEffect(() => {
    if (!isComplete) return
    const timer = setTimeout(() => setLoadingMounted(false), 500)
    return () => clearTimeout(timer)
  }, [isComplete, setLoadingMounted])

  const openAbovePage = useStepsBack(page)

  const base = webAppBaseUrl(releaseChannel)
  const showError = () => toast.show(UNEXPECTED, { customData: { type: 'error' } })

  async function signPageIn() {
    const isReload = hasLoaded.current
    hasLoaded.current = true
    const answer = isReload ? await client.query({ query: GET_TOKEN, fetchPolicy: 'no-cache' }) : { data }
    const currentToken = answer.data?.sessionTransferToken
    if (!currentToken) return setHasFailed(true)
    await handOver(page, webAppSession(currentToken, insets))
  }

  /** Whoever stays is signed in again by the page that has just opened. */
  async function signOut() {
    if (await mayLeave()) await requestLogout()
  }

  function handleOutboundLinks(address: string) {
    const path = pageBesideWebApp(address, base, Boolean(user?.username))
    if (path) openAbovePage(path)
    else follow(address)
  }

  function handleMessages(text: string) {
    setLoadingMessage(text)
    const { message, url, key, value } = readPageMessage(text)
    if (url) return openAddress(url)
    switch (message) {
      case 'webViewInitialized':
        return animateProgress(0.4)
      case 'attemptingSessionTransfer':
        return animateProgress(0.5)
      case 'sessionTransferTokenSuccess':
        session.refusals = 0
        return animateProgress(0.6)
      case 'sessionTokenSet':
        return animateProgress(0.7)
      case 'userContextLoaded':
        return animateProgress(0.8)
      case 'loadingComplete':
        noteAtWork()
        animateProgress(1)
        return setIsComplete(true)
      case 'sessionTransferTokenFailed':
        session.refusals += 1
        if (session.refusals > MOST_REFUSALS) return setHasFailed(true)
        showError()
        return router.push('/home-screen-webview')
      case 'logout':
        router.push('/home-screen-webview')
        signOut().catch(showError)
        return
      case ASYNCSTORAGE_SET_WEBVIEW_MESSAGE:
        if (key) void rememberForPage(key, value)
        return
      case 'promptReview':
        return promptReview()
    }
  }

  return (
    <View style={styles.screen}>
      {token && (
        <HostedPage
          ref={page}
          address={startAddress ?? homePageAddress(base)}
          base={base}
          onLayout={() => animateProgress(phaseProgress.laidOut)}
          onLoadStart={() => animateProgress(phaseProgress.loadStarted)}
          onLoad={() => {
            animateProgress(phaseProgress.loaded)
            signPageIn().catch(() => setHasFailed(true))
          }}
          onLoadEnd={() => animateProgress(phaseProgress.loadEnded)}
          onFail={() => setHasFailed(true)}
          onEnd={handleEnd}
          onAddressChange={handleOutboundLinks}
          onMessage={handleMessages}
          canOpenWindows
        />
      )}
      {(error || (data && !token) || hasFailed) && (
        <PageTrouble
          title="Quillmere couldn't be opened"
          retry={tryAgain}
          position="absolute"
          inset={0}
          backgroundColor="$core0"
        />
      )}
      {reviewPrompt}
    </View>
  )
}

/**
 * The system's back button goes back in what lies on top: in the page only while nothing of the client's own does.
 * Returning from there takes the page back to where it had led there from.
 */
function useStepsBack(page: RefObject<HostedPageHandle | null>) {
  const router = useRouter()
  const navigation = useNavigation()
  const isBehind = useRef(false)

  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      if (!navigation.isFocused()) return false
      page.current?.goBack()
      return true
    })
    return () => subscription.remove()
  }, [navigation, page])

  useFocusEffect(
    useCallback(() => {
      if (isBehind.current) page.current?.goBack()
      isBehind.current = false
    }, [page]),
  )

  return (path: Href) => {
    isBehind.current = true
    router.push(path)
  }
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: '#000' } })
