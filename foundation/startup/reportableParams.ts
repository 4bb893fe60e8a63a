/** Without what lets somebody into an account, and without the address of a person who unsubscribes. */
export function reportableParams(path: string, params: Record<string, unknown>) {
  const { oobCode, email, ...rest } = params
  return email === undefined || path === '/unsubscribe' ? rest : { ...rest, email }
}
