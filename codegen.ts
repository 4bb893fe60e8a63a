import type { CodegenConfig } from '@graphql-codegen/cli'

/** Types every operation of the client from the service's schema; a field the schema lacks ends it. */
const config: CodegenConfig = {
  schema: 'service/**/*.graphql',
  // It runs silently, and would keep even this to itself.
  hooks: { onError: (fault) => console.error(fault) },
  documents: [
    '{kit,foundation,discovery,play-host,content,story-record,ai-models,community,images,story-cards,valorn,editing,story-settings,account}/**/*.{ts,tsx}',
    '!**/*.test.{ts,tsx}',
  ],
  generates: {
    'foundation/graphql/operations.ts': {
      plugins: ['typescript-operations', './scripts/operationTypes.mjs'],
      config: {
        namingConvention: 'keep',
        scalars: { ID: 'string', DateTime: 'string', JSONObject: 'Record<string, unknown>', JSON: 'unknown' },
        enumsAsTypes: true,
        avoidOptionals: false,
        skipTypename: false,
        nonOptionalTypename: true,
        skipTypeNameForRoot: true,
      },
    },
  },
}

export default config
