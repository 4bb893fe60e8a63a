import { ApolloLink } from '@apollo/client'
import { equal } from '@wry/equality'
import { OperationTypeNode } from 'graphql'
import { finalize, map } from 'rxjs'

import { makeListChanges } from './changeList'
import { perClient } from './perClient'

type Fields = Record<string, unknown>

/** What a change has made of one field. */
interface Made {
  value: unknown
  at: number
  /** The change was about this very field, and didn't just mention it in its answer. */
  isMeant: boolean
}

class Memory {
  /** Counts what leaves and what arrives, so that either can be told to be earlier than the other. */
  moment = 0
  /** When those questions and changes left that still wait for their answer. */
  readonly underway = new Set<number>()
  /** By record and field, for as long as an answer may come that doesn't know of it. */
  readonly made = new Map<string, Map<string, Made>>()

  layOver(key: string, record: Fields, leftAt: number, about: About | false) {
    for (const [field, { value, at, isMeant }] of this.made.get(key) ?? []) {
      if (at < leftAt || !(field in record)) continue
      // Of two changes nobody knows which the service made first, except where only one of them was about the field.
      if (!about || (isMeant && !about(field))) record[field] = value
    }
  }

  /** `before` is what was held of the record until then. */
  note(key: string, record: Fields, before: Fields, leftAt: number, about: About) {
    const fields = this.made.get(key) ?? new Map<string, Made>()
    this.made.set(key, fields)
    const at = ++this.moment
    for (const [field, value] of Object.entries(record)) {
      const isMeant = about(field)
      // A newer answer may know better than one that just repeats what was held.
      if (!isMeant && equal(value, before[field])) continue
      const held = fields.get(field)
      // It only mentions what another change has made meanwhile.
      const isOthers = !isMeant && held?.isMeant && held.at > leftAt
      if (!isOthers && ![value].flat().some(isRecord)) fields.set(field, { value, at, isMeant })
    }
  }
}

const memoryOf = perClient(() => new Memory())

/**
 * The service may read a record before it changes it, and that answer arrive after the change's. Then what the change
 * has made of the record stands: the old words would show again, and go out with the next save.
 *
 * Goes right before the link that sends, where every try is a question of its own. Lists of records are left as they
 * come, except for what `changeList` has made of them.
 */
export const keepChanges = new ApolloLink((operation, forward) => {
  // What the AI proposes for a record isn't what the service has of it.
  if (operation.getContext().isProposal) return forward(operation)
  const memory = memoryOf(operation)
  const { underway, made } = memory
  const leftAt = ++memory.moment
  underway.add(leftAt)
  const isChange = operation.operationType === OperationTypeNode.MUTATION

  return forward(operation).pipe(
    makeListChanges(operation),
    map((result) => {
      const isToBeNoted = isChange && underway.size > 1
      if (made.size === 0 && !isToBeNoted) return result
      // Other changes stand over this answer, and this change over the answers to come.
      const data = copyOf(result.data, (key, record) => {
        const about = isChange && aboutOf(operation, record)
        memory.layOver(key, record, leftAt, about)
        if (about && isToBeNoted) memory.note(key, record, heldOf(operation, key), leftAt, about)
      })
      return { ...result, data }
    }),
    finalize(() => {
      underway.delete(leftAt)
      if (underway.size === 0) made.clear()
    }),
  )
})

const isObject = (value: unknown): value is Fields => typeof value === 'object' && value !== null
const isRecord = (value: unknown) => isObject(value) && '__typename' in value

/** Parts of an answer may be the cache's own, so `act` gets copies of the records in it to change. */
function copyOf<Part>(answer: Part, act: (key: string, record: Fields) => void): Part {
  if (!isObject(answer)) return answer
  const copy: Fields & Part = Object.assign(Array.isArray(answer) ? [] : {}, answer)
  for (const [name, value] of Object.entries(answer)) Object.assign(copy, { [name]: copyOf(value, act) })
  if (copy.__typename && copy.id) act(`${copy.__typename}:${copy.id}`, copy)
  return copy
}

function heldOf({ client }: ApolloLink.Operation, key: string) {
  const held: Fields = {}
  const read = (value: unknown, { fieldName }: { fieldName: string }) => (held[fieldName] = value)
  client.cache.modify({ id: key, fields: read })
  return held
}

type About = (field: string) => boolean

/** A change whose input names fields of the record is about those; any other is about all that it answers. */
function aboutOf({ variables }: ApolloLink.Operation, record: Fields): About {
  const input: Fields = variables.input ?? {}
  const named = Object.keys(input).filter((name) => name in record && input[name] !== undefined)
  const told = new Set(named.filter((name) => name !== 'id' && name !== 'shortId'))
  return told.size > 0 ? (field) => told.has(field) : () => true
}
