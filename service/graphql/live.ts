import { createPubSub } from 'graphql-yoga'

const pubSub = createPubSub<Record<string, [topic: string, message: unknown]>>()

/**
 * What `publish` sends under this subscription field and topic: the id of a person, or of a story that
 * several people follow.
 */
export const subscribe = (field: string, topic: string) => pubSub.subscribe(field, topic)

export const publish = (field: string, topic: string, value: unknown) =>
  pubSub.publish(field, topic, { [field]: value })
