import { setTimeout as pause } from 'node:timers/promises'
import { buildSchema, execute, getOperationAST, GraphQLError, printSchema } from 'graphql'
import type { ExecutionArgs, ExecutionResult, GraphQLSchema } from 'graphql'
import { createPubSub, map, pipe, Repeater } from 'graphql-yoga'
import type { Plugin } from 'graphql-yoga'
import type { Endpoint } from '../endpoints'
import type { Context } from '../graphql/context'
import { resetAccounts } from '../identity/emulatorApi'
import { resetTables, tableNamed } from '../table'

/** How the next answers to an operation turn out. */
export type Behaviour =
  | { kind: 'late'; ms: number }
  | { kind: 'refused' | 'failed'; message: string }
  | { kind: 'droppedBefore' | 'droppedAfter' }
  /** A gateway answers in its place: before the work, or when that takes too long. */
  | { kind: 'unavailable' | 'timedOut' }
  /** Takes the place of the service's own answers, one after another: { addAction: { success: true } }. */
  | { kind: 'given'; answers: object[] }

export interface RecordedRequest {
  /** The GraphQL operation's name, or the path of an address outside /graphql ("/error"). */
  operation: string
  /** Its variables, or the posted body. */
  input: unknown
  headers: Record<string, string>
}

interface Rule {
  operation: string
  /** Only requests to the AI for this task. */
  task?: string
  behaviour: Behaviour
  /** How many answers it still holds for. */
  times: number
}

interface Work<Result> {
  run(): Promise<Result>
  refuse(message: string): Result | Promise<Result>
  fail(message: string): Result
  give(answer: object): Result | Promise<Result>
  replace(response: Response): Result
  disconnect(): void
}

type Results = ExecutionResult | AsyncIterable<ExecutionResult>
type Run = (args: ExecutionArgs) => Results | Promise<Results>

const isStream = (results: Results): results is AsyncIterable<ExecutionResult> =>
  Symbol.asyncIterator in results

const taskOf = ({ input }: RecordedRequest) => (input as { params?: { task?: string } } | null)?.params?.task

const gatewayPage = (status: number) =>
  new Response(`<html><h1>${status}</h1></html>`, { status, headers: { 'content-type': 'text/html' } })

/** What tests turn to make the service late, unwilling or unreachable, and to see what it was asked. */
export function createSwitches(schema: GraphQLSchema) {
  let requests: RecordedRequest[] = []
  let rules: Rule[] = []
  const pushed = createPubSub<Record<string, [message: object]>>()
  /** Answers from a given value in place of the service's own data. */
  const unresolved = buildSchema(printSchema(schema))
  /** What leaves in place of the service's answer to a request. */
  const replaced = new WeakMap<Request, Response>()

  async function answer<Result>(request: RecordedRequest, work: Work<Result>): Promise<Result> {
    requests.push(request)
    const rule = rules.find(
      ({ operation, task, times }) =>
        operation === request.operation && times > 0 && (!task || task === taskOf(request)),
    )
    if (!rule) return work.run()
    rule.times--
    const { behaviour } = rule
    switch (behaviour.kind) {
      case 'refused':
        return work.refuse(behaviour.message)
      case 'failed':
        return work.fail(behaviour.message)
      case 'given':
        return work.give(behaviour.answers.shift()!)
      case 'late': {
        const result = await work.run()
        await pause(behaviour.ms)
        return result
      }
      case 'droppedBefore':
        work.disconnect()
        return work.fail('The connection was dropped')
      case 'droppedAfter':
        await work.run()
        work.disconnect()
        return work.fail('The connection was dropped')
      case 'unavailable':
        return work.replace(gatewayPage(503))
      case 'timedOut':
        await work.run()
        return work.replace(gatewayPage(504))
    }
  }

  function around(args: ExecutionArgs, run: Run) {
    const operation = getOperationAST(args.document, args.operationName)?.name?.value ?? ''
    const { request, disconnect } = args.contextValue as Context & { request?: Request }
    const answerWith = (rootValue: object) => execute({ ...args, schema: unresolved, rootValue })

    return answer<Results>(
      { operation, input: args.variableValues ?? {}, headers: Object.fromEntries(request?.headers ?? []) },
      {
        run: async () => {
          const results = await run(args)
          if (!isStream(results)) return results
          return Repeater.merge([results, pipe(pushed.subscribe(operation), map(answerWith))])
        },
        refuse: (message) => answerWith(new Proxy({}, { get: () => ({ success: false, message }) })),
        fail: (message) => ({ errors: [new GraphQLError(message)] }),
        give: answerWith,
        replace(response) {
          if (request) replaced.set(request, response)
          return {}
        },
        disconnect,
      },
    )
  }

  const commands = {
    requests: ({ operation }: { operation: string }) =>
      requests.filter((request) => request.operation === operation),
    /** The newest rule holds, but given answers wait for those given before. */
    behave: (rule: Rule) => void (rule.behaviour.kind === 'given' ? rules.push(rule) : rules.unshift(rule)),
    push: ({ operation, message }: { operation: string; message: object }) =>
      pushed.publish(operation, message),
    change: ({ table, id, fields }: { table: string; id: string; fields: object }) => {
      const row = tableNamed(table)?.get(id)
      if (!row) throw new Error(`${table} has no ${id}`)
      Object.assign(row, fields)
    },
    reset: () => {
      requests = []
      rules = []
      resetTables()
    },
    resetAccounts,
  }

  return {
    around,
    plugin: {
      onExecute: ({ executeFn, setExecuteFn }) =>
        setExecuteFn((args: ExecutionArgs) => around(args, executeFn as Run)),
      onResponse({ request, setResponse }) {
        const response = replaced.get(request)
        if (response) setResponse(response)
      },
    } satisfies Plugin,
    /** An address outside /graphql, under the same switches. */
    aroundEndpoint: async (
      name: string,
      request: Request,
      disconnect: () => void,
      run: () => Promise<Response>,
    ) =>
      answer(
        {
          operation: `/${name}`,
          input: await request
            .clone()
            .json()
            .catch(() => null),
          headers: Object.fromEntries(request.headers),
        },
        {
          run,
          refuse: (message) => Response.json({ success: false, message }),
          fail: (message) => new Response(message, { status: 500 }),
          give: (answer) => Response.json(answer),
          replace: (response) => response,
          disconnect,
        },
      ),
    endpoint: (async (request, [command]) => {
      const result = await commands[command as keyof typeof commands](await request.json())
      return Response.json(result ?? null)
    }) satisfies Endpoint,
  }
}
