import { Redirect } from 'expo-router'

/** An address that no page has leads home, where the person is told why. */
export function UnknownPage() {
  return <Redirect href={{ pathname: '/', params: { error: 'We have no page at that address.' } }} />
}
