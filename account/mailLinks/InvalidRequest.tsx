import { useRouter } from 'expo-router'

import { Button, Center, Column, FormMessage, type Message } from '../../kit'

/** A page that was opened by a link which can't work, and its only way on. */
export function InvalidRequest({ message = ['Invalid Request.', 'error'] }: { message?: Message }) {
  const router = useRouter()
  return (
    <Center flex={1} padding="$3">
      <Column gap="$2" width="100%" maxWidth="$40">
        <FormMessage message={message} />
        <Button theme="primary" onPress={() => router.dismissTo('/')}>
          <Button.Text>Play Quillmere</Button.Text>
        </Button>
      </Column>
    </Center>
  )
}
