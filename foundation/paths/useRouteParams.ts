import { useRoute } from 'expo-router'

/** The values in this screen's address, decoded once; the router's own accessor decodes them twice. */
export function useRouteParams<Name extends string>(): Partial<Record<Name, string>> {
  const params = (useRoute().params ?? {}) as Record<string, string | string[] | undefined>
  return Object.fromEntries(
    Object.entries(params).map(([name, value]) => [name, Array.isArray(value) ? value[0] : value]),
  ) as Partial<Record<Name, string>>
}
