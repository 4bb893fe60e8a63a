import { createPubSub } from 'graphql-yoga'

const pubSub = createPubSub<Record<string, [personId: string, message: unknown]>>()

/** What `publish` sends to this person under this subscription field. */
export const subscribe = (field: string, personId: string) => pubSub.subscribe(field, personId)

export const publish = (field: string, personId: string, value: unknown) =>
  pubSub.publish(field, personId, { [field]: value })
