import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { createSchema } from 'graphql-yoga'
import type { Context } from './context'
import { scalars } from './scalars'

const service = join(__dirname, '..')

/** Every folder of the service with a schema.graphql is a subsystem; its resolvers.ts exports `resolvers`. */
const subsystems = readdirSync(service)
  .map((name) => join(service, name))
  .filter((folder) => existsSync(join(folder, 'schema.graphql')))

const resolversOf = (folder: string) =>
  // eslint-disable-next-line @typescript-eslint/no-require-imports -- the folders are known only when it runs
  require(join(folder, 'resolvers')).resolvers

export const buildSchema = () =>
  createSchema<Context>({
    typeDefs: subsystems.map((folder) => readFileSync(join(folder, 'schema.graphql'), 'utf8')),
    resolvers: [scalars, ...subsystems.map(resolversOf)],
  })
