/*
 * Defines two custom GraphQL scalars, one for free-form objects and one for times. Variables
 * coming in and results going out pass through the same check, while a literal in a query is first
 * turned into a plain value and then checked likewise. A value that fails raises a GraphQLError.
 */
import { GraphQLError, GraphQLScalarType } from 'graphql'
import type { ValueNode } from 'graphql'

const jsonOf = (node: ValueNode, variables?: Record<string, unknown> | null): unknown => {
  switch (node.kind) {
    case 'ObjectValue':
      return Object.fromEntries(node.fields.map(({ name, value }) => [name.value, jsonOf(value, variables)]))
    case 'ListValue':
      return node.values.map((value) => jsonOf(value, variables))
    case 'Variable':
      return variables?.[node.name.value]
    case 'NullValue':
      return null
    case 'IntValue':
    case 'FloatValue':
      // The parser keeps numbers as text, so "1.50" becomes 1.5 only here.
      return Number(node.value)
    case 'BooleanValue':
    case 'StringValue':
    case 'EnumValue':
      return node.value
  }
}

const record = (value: unknown) => {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) {
    throw new GraphQLError('JSONObject takes an object')
  }
  return value as Record<string, unknown>
}

const time = (value: unknown) => {
  const date = value instanceof Date ? value : new Date(String(value))
  if (Number.isNaN(date.getTime())) throw new GraphQLError(`${String(value)} is no time`)
  return date.toISOString()
}

export const scalars = {
  JSONObject: new GraphQLScalarType({
    name: 'JSONObject',
    serialize: record,
    parseValue: record,
    parseLiteral: (node, variables) => record(jsonOf(node, variables)),
  }),
  DateTime: new GraphQLScalarType({
    name: 'DateTime',
    serialize: time,
    parseValue: time,
    // A literal other than a string becomes undefined, which is no date, so a bare 2024 is
    // refused.
    parseLiteral: (node) => time(node.kind === 'StringValue' ? node.value : undefined),
  }),
}
