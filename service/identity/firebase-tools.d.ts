declare module 'firebase-tools/lib/emulator/auth' {
  export enum SingleProjectMode {
    NO_WARNING,
  }
  export class AuthEmulator {
    constructor(settings: {
      host: string
      port: number
      projectId: string
      singleProjectMode: SingleProjectMode
    })
    start(): Promise<void>
  }
}
