declare module 'firebase-tools/lib/emulator/auth/server' {
  /** The emulator's whole HTTP interface. It keeps its accounts in `states`, by project. */
  export function createApp(
    projectId: string,
    singleProjectMode: undefined,
    states: Pick<Map<string, object>, 'get' | 'set'>,
  ): Promise<import('node:http').RequestListener>
}
