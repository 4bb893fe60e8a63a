import { useRouter } from 'expo-router'
import { useEffect } from 'react'

import { MainMobileBar } from '../foundation/navigation/MainMobileBar'
import { PageWrapper } from '../foundation/navigation/PageWrapper'
import { useRouteParams } from '../foundation/paths/useRouteParams'
import { useToastController } from '../kit'

export function HomeScreen() {
  const router = useRouter()
  const toast = useToastController()
  const { error } = useRouteParams<'error'>()

  useEffect(() => {
    if (!error) return
    toast.show(error, { duration: 10_000, customData: { type: 'error' } })
    router.setParams({ error: undefined })
  }, [error, router, toast])

  return <PageWrapper header={<MainMobileBar />} opacityTransitionDistance={324} />
}
