import { useRouter } from 'expo-router'

import { Button, Center, FormMessage, type Message } from '../../kit'

/** A page that was opened by a link which can't work, and its only way on. */
export function InvalidRequest({ message = ['Invalid Request.', 'error'] }: { message?: Message }) {
  const router = useRouter()
  return (
    <Center paddingTop={120} paddingHorizontal="$3" gap="$3">
      <FormMessage message={message} />
      <Button theme="primary" onPress={() => router.dismissTo('/')}>
        <Button.Text>Play Quillmere</Button.Text>
      </Button>
    </Center>
  )
}
