import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import {
  buildASTSchema,
  execute,
  getVariableValues,
  isEnumType,
  isListType,
  isNonNullType,
  isScalarType,
  Kind,
  parse,
  responsePathAsArray,
  validate,
} from 'graphql'
import type {
  DocumentNode,
  GraphQLFieldResolver,
  GraphQLObjectType,
  GraphQLResolveInfo,
  GraphQLSchema,
  GraphQLTypeResolver,
  OperationDefinitionNode,
} from 'graphql'

export interface Request {
  operationName?: string
  query: DocumentNode
  variables: Record<string, unknown>
}

type Facts = Record<string, unknown>

const service = join(__dirname, '../../service')

function readSchema() {
  const files = readdirSync(service)
    .map((folder) => join(service, folder, 'schema.graphql'))
    .filter((file) => existsSync(file))
  const text = files.map((file) => readFileSync(file, 'utf8')).join('\n')
  return buildASTSchema(parse(text, { noLocation: true }), { assumeValidSDL: true, assumeValid: true })
}

let held: GraphQLSchema | undefined
const schema = () => (held ??= readSchema())

const problems: string[] = []

/** What was refused since this was last asked. */
export const takeProblems = () => problems.splice(0)

// A screen may swallow the error that a wrong script ends in; its test may not.
afterEach(() => {
  const refused = takeProblems()
  if (refused.length > 0) throw new Error(refused.join('\n'))
})

function refuse({ operationName }: Request, { message }: Error): never {
  problems.push(`${operationName}: ${message}`)
  throw new Error(message)
}

const known = new WeakSet<DocumentNode>()

/** Throws when the service would not understand what it is asked. */
export function checkRequest(request: Request) {
  const { query, variables } = request
  if (!known.has(query)) {
    const [error] = validate(schema(), query)
    if (error) refuse(request, error)
    known.add(query)
  }
  const operation = query.definitions.find(({ kind }) => kind === Kind.OPERATION_DEFINITION)
  const { variableDefinitions = [] } = operation as OperationDefinitionNode
  const { errors } = getVariableValues(schema(), variableDefinitions, variables)
  if (errors) refuse(request, errors[0])
}

/**
 * The answer that the service would give if these were the facts: with the names of the types, and with null or
 * the plainest value where nothing is said. Throws when the schema has no place for a fact.
 */
export async function completeAnswer(request: Request, facts: object) {
  const { data, errors } = await execute({
    schema: schema(),
    document: request.query,
    rootValue: facts,
    variableValues: request.variables,
    fieldResolver,
    typeResolver,
  })
  if (errors) refuse(request, errors[0])
  return data as Facts
}

const fieldResolver: GraphQLFieldResolver<Facts, unknown> = (facts, variables, _, info) => {
  checkFacts(facts, info.parentType)
  const fact = facts[info.fieldName]
  if (typeof fact === 'function') return fact(variables)
  return fact === undefined ? plainestValue(info) : fact
}

const typeResolver: GraphQLTypeResolver<Facts, unknown> = ({ __typename }, _, { fieldName }, type) => {
  if (typeof __typename === 'string') return __typename
  throw new Error(`Which ${type} "${fieldName}" holds is not said; its __typename would tell.`)
}

function checkFacts({ __typename, ...facts }: Facts, type: GraphQLObjectType) {
  if (__typename && __typename !== type.name) throw new Error(`A ${__typename} stands in place of a ${type}.`)
  const unknown = Object.keys(facts).find((name) => !(name in type.getFields()))
  if (unknown) throw new Error(`The type ${type} has no field "${unknown}".`)
}

const plainestValues: Record<string, unknown> = {
  Int: 0,
  Float: 0,
  Boolean: false,
  String: '',
  DateTime: '2026-01-01T00:00:00Z',
  JSONObject: {},
  JSON: {},
}

/** A change that says nothing of its outcome succeeded, and a record without an id is named by its place. */
function plainestValue({ returnType, fieldName, path }: GraphQLResolveInfo) {
  if (!isNonNullType(returnType)) return null
  const type = returnType.ofType
  if (isListType(type)) return []
  if (isEnumType(type)) return type.getValues()[0].value
  if (!isScalarType(type)) return {}
  if (type.name === 'ID') return responsePathAsArray(path.prev).join('.')
  return fieldName === 'success' || plainestValues[type.name]
}
