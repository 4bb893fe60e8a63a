import { ApolloLink } from '@apollo/client'
import type { ApolloCache, OperationVariables, TypedDocumentNode } from '@apollo/client'
import { canonicalStringify } from '@apollo/client/utilities'
import { equal } from '@wry/equality'
import { getOperationAST, OperationTypeNode } from 'graphql'
import type { DocumentNode } from 'graphql'
import { finalize, map } from 'rxjs'

import { perClient } from './perClient'
import { isOnlyExpected } from './showExpected'

type Fields = Record<string, unknown>
export type ChangedEntries = Record<string, readonly string[]>

/** What a change has made of one field. */
interface Made {
  value: unknown
  at: number
  /** The change was about this very field, and didn't just mention it in its answer. */
  isMeant: boolean
  /** Of a value that is sent whole, what was changed in it. Another device may have written the rest since. */
  entries?: readonly string[]
}

/** A question or change that still waits for its answer. */
interface Asked {
  leftAt: number
  /** Of a question: its `questionName`. */
  name?: string
  /** Of a change: as in its `Expectation`. */
  changedEntries?: ChangedEntries
  isOutdated?: () => boolean
  /** A phone has slept on the change's answer. Whatever is asked after this moment knows of it, and of newer ones from elsewhere. */
  knownSince?: number
  /** What was made of its list since it left. */
  listChanges: ((answer: object) => object)[]
}

class Memory {
  /** Counts what leaves and what arrives, so that either can be told to be earlier than the other. */
  private moment = 0
  /** In the order in which they left. */
  private readonly underway = new Set<Asked>()
  /** By record and field, for as long as an answer may come that doesn't know of it. */
  private readonly made = new Map<string, Map<string, Made>>()
  /** When records were removed. */
  private readonly removed = new Map<string, number>()

  leave(asking: Pick<Asked, 'name' | 'changedEntries' | 'isOutdated'>) {
    for (const earlier of this.underway) if (earlier.isOutdated?.()) earlier.knownSince ??= this.moment
    const asked: Asked = { leftAt: ++this.moment, listChanges: [], ...asking }
    this.underway.add(asked)
    return asked
  }

  end(asked: Asked) {
    this.underway.delete(asked)
    if (this.underway.size > 0) return
    this.made.clear()
    this.removed.clear()
  }

  get isEmpty() {
    return this.made.size + this.removed.size === 0
  }

  /** Whether an answer is still to come beside the one that has just arrived. */
  get isWaiting() {
    return this.underway.size > 1
  }

  isRemoved(key: string, { leftAt }: Asked) {
    return (this.removed.get(key) ?? 0) > leftAt
  }

  layOver(key: string, record: Fields, { leftAt }: Asked, about?: About) {
    const made = this.made.get(key)
    const changedAt = made?.get('updatedAt')
    // The service has read the record after that change, and another device may have written since.
    const isNewer = !about && changedAt && (record.updatedAt as string) > (changedAt.value as string)
    for (const [field, { value, at, isMeant, entries }] of made ?? []) {
      if (at < leftAt || !(field in record) || (isNewer && at <= changedAt.at)) continue
      // Of two changes nobody knows which the service made first, except where only one of them was about the field.
      if (about && (!isMeant || about(field))) continue
      record[field] = entries ? { ...(record[field] as Fields), ...pick(value as Fields, entries) } : value
    }
  }

  /** `before` is what was held of the record until then. */
  note(key: string, record: Fields, before: Fields, asked: Asked, about: About) {
    const { leftAt, changedEntries, knownSince } = asked
    // It is back, such as a story from the trash.
    if ((this.removed.get(key) ?? 0) < leftAt) this.removed.delete(key)
    const fields = this.fieldsOf(key)
    const at = knownSince ?? ++this.moment
    for (const [field, value] of Object.entries(record)) {
      const isMeant = about(field)
      // A newer answer may know better than one that just repeats what was held.
      if (!isMeant && equal(value, before[field])) continue
      const held = fields.get(field)
      // It only mentions what another change has made meanwhile.
      const isOthers = !isMeant && held?.isMeant && held.at > leftAt
      if (isOthers || [value].flat().some(isRecord)) continue
      const changed = isMeant ? changedEntries?.[field] : undefined
      const entries = changed && [...changed, ...(held?.entries ?? [])]
      fields.set(field, { value, at, isMeant, entries })
    }
  }

  noteFields(key: string, values: Fields) {
    const fields = this.fieldsOf(key)
    const at = ++this.moment
    for (const [field, value] of Object.entries(values)) fields.set(field, { value, at, isMeant: true })
  }

  noteRemoval(key: string) {
    this.removed.set(key, ++this.moment)
  }

  private fieldsOf(key: string) {
    const fields = this.made.get(key) ?? new Map<string, Made>()
    this.made.set(key, fields)
    return fields
  }

  noteListChange(name: string, change: Asked['listChanges'][number]) {
    for (const asked of this.underway) if (asked.name === name) asked.listChanges.push(change)
  }

  /** Whatever was asked before it in the same words and comes later gives way to it. */
  changeLists(answer: object, asked: Asked) {
    const changed = asked.listChanges.reduce((list, change) => change(list), answer)
    for (const earlier of this.underway) {
      if (earlier === asked) break
      if (!asked.name || earlier.name !== asked.name) continue
      earlier.listChanges = [() => changed]
      earlier.leftAt = asked.leftAt
    }
    return changed
  }
}

const memoryOf = perClient(() => new Memory())

/** The same for all that ask the same. */
export const questionName = (query: DocumentNode, variables: OperationVariables = {}) =>
  `${getOperationAST(query)?.name?.value} ${canonicalStringify(variables)}`

/**
 * The service may read a record before it changes it, and that answer arrive after the change's. Then what the change
 * has made of the record stands: the old words would show again, and go out with the next save.
 *
 * Goes right before the link that sends, where every try is a question of its own. Lists of records are left as they
 * come, except for what `changeList` and `removeRecord` have made of them.
 */
export const keepChanges = new ApolloLink((operation, forward) => {
  // What the AI proposes for a record isn't what the service has of it.
  const { isProposal, changedEntries, isOutdated } = operation.getContext()
  if (isProposal) return forward(operation)
  const memory = memoryOf(operation)
  const isChange = operation.operationType === OperationTypeNode.MUTATION
  const asked = memory.leave(
    isChange ? { changedEntries, isOutdated } : { name: questionName(operation.query, operation.variables) },
  )

  return forward(operation).pipe(
    map((result) => {
      if (!result.data) return result
      const answer = memory.changeLists(result.data, asked)
      const isToBeNoted = isChange && memory.isWaiting
      if (memory.isEmpty && !isToBeNoted) return { ...result, data: answer }
      // Other changes stand over this answer, and this change over the answers to come.
      const data = copyOfFields(answer, (key, record) => {
        if (!isChange && memory.isRemoved(key, asked)) return null
        const about = isChange ? aboutOf(operation, record) : undefined
        memory.layOver(key, record, asked, about)
        if (about && isToBeNoted) memory.note(key, record, heldOf(operation, key), asked, about)
        return record
      })
      return { ...result, data }
    }),
    finalize(() => memory.end(asked)),
  )
})

interface Question<Data, Variables> {
  query: TypedDocumentNode<Data, Variables>
  variables: Variables
}

/**
 * Changes a list that the cache holds. Answers to the same question that are still on their way may not know of it yet, so
 * it is made on them, too: it has to come to the same where the service has made it already.
 */
export function changeList<Data extends object, Variables extends OperationVariables>(
  cache: ApolloCache,
  { query, variables }: Question<Data, Variables>,
  change: (answer: Data) => Data | null | undefined,
) {
  cache.updateQuery<Data, OperationVariables>({ query, variables }, (held) => held && change(held as Data))
  if (isOnlyExpected()) return
  const onAnswer = (answer: object) => change(answer as Data) ?? answer
  memoryOf({ client: { cache } }).noteListChange(questionName(query, variables), onAnswer)
}

/**
 * Changes fields of a record that the cache holds under this id, for a change whose answer doesn't name them. They stand
 * over the answers that are still on their way, too.
 */
export function changeRecord(cache: ApolloCache, id: string | undefined, values: Fields) {
  if (!id) return
  const fields = Object.fromEntries(Object.entries(values).map(([name, value]) => [name, () => value]))
  cache.modify({ id, fields })
  if (!isOnlyExpected()) memoryOf({ client: { cache } }).noteFields(id, values)
}

/** Takes a record out of the cache and all its lists. Answers that are still on their way don't bring it back. */
export function removeRecord(cache: ApolloCache, id: string | undefined) {
  if (!id) return
  cache.evict({ id })
  if (!isOnlyExpected()) memoryOf({ client: { cache } }).noteRemoval(id)
}

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && '__typename' in value

/** Gets a copy of a record, to change it. Gives null for one that isn't there any more. */
type Visit = (key: string, record: Fields) => Fields | null

/** Parts of an answer may be the cache's own. Free JSON stays as it is: it may be a whole game. */
function copyOf(part: unknown, visit: Visit): unknown {
  if (Array.isArray(part) && part.some(isRecord)) {
    return part.map((one) => copyOf(one, visit)).filter((one) => one !== null)
  }
  if (!isRecord(part)) return part
  const copy = copyOfFields(part, visit)
  return copy.id ? visit(`${copy.__typename}:${copy.id}`, copy) : copy
}

const copyOfFields = (record: object, visit: Visit): Fields =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, copyOf(value, visit)]))

function heldOf({ client }: ApolloLink.Operation, key: string) {
  const held: Fields = {}
  const read = (value: unknown, { fieldName }: { fieldName: string }) => (held[fieldName] = value)
  client.cache.modify({ id: key, fields: read })
  return held
}

const pick = (fields: Fields, names: readonly string[]) =>
  Object.fromEntries(names.map((name) => [name, fields[name]]))

type About = (field: string) => boolean

/** A change whose input names fields of the record is about those; any other is about all that it answers. */
function aboutOf({ variables }: ApolloLink.Operation, record: Fields): About {
  const input: Fields = variables.input ?? {}
  const named = Object.keys(input).filter((name) => name in record && input[name] !== undefined)
  const told = new Set(named.filter((name) => name !== 'id' && name !== 'shortId'))
  return told.size > 0 ? (field) => told.has(field) : () => true
}
