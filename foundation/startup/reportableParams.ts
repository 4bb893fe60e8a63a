const pathOf = (address: unknown) => String(address).split(/[?#]/)[0]

/** Without what lets somebody into an account, and without the address of a person who unsubscribes. */
export function reportableParams(path: string, params: Record<string, unknown>) {
  const { oobCode, email, ...rest } = params
  // Where a page leads afterwards may have such parameters of its own.
  for (const name of ['redirect', 'continueUrl']) if (name in rest) rest[name] = pathOf(rest[name])
  return email === undefined || path === '/unsubscribe' ? rest : { ...rest, email }
}
