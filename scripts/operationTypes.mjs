/**
 * Generates TypeScript that maps the names of GraphQL operations and fragments to typed documents,
 * with two exported types to look them up. It only refers to the result and variable types, which
 * must be declared alongside.
 */
const typeNames = { query: 'Query', mutation: 'Mutation', subscription: 'Subscription' }

/** Lets a document name its types: `const GET_ADVENTURE: Operation<'GetAdventure'> = gql…`. */
export function plugin(schema, files) {
  const definitions = files.flatMap(({ document }) => document.definitions)
  const operations = definitions
    .filter(({ kind }) => kind === 'OperationDefinition')
    .map(({ name, operation }) => {
      // A query `GetAdventure` yields `GetAdventureQuery` and `GetAdventureQueryVariables`. An
      // operation without a name throws here.
      const type = name.value + typeNames[operation]
      return `  ${name.value}: TypedDocumentNode<${type}, ${type}Variables>;`
    })
  const fragments = definitions
    .filter(({ kind }) => kind === 'FragmentDefinition')
    .map(({ name }) => `  ${name.value}: TypedDocumentNode<${name.value}Fragment>;`)
  return {
    prepend: [`import type { TypedDocumentNode } from '@apollo/client';`],
    content: `
export interface Operations {
${operations.join('\n')}
}

interface Fragments {
${fragments.join('\n')}
}

export type Operation<Name extends keyof Operations> = Operations[Name];
export type Fragment<Name extends keyof Fragments> = Fragments[Name];
`,
  }
}
