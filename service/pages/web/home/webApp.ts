import type { User } from '../user'

export async function startWebApp(user: User) {}
