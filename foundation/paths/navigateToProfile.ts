interface ProfileTarget {
  username?: string | null
  query?: Record<string, string>
}

/** The route object of a person's profile; it only builds it, the caller pushes it. */
export const navigateToProfile = ({ username, query }: ProfileTarget) => ({
  pathname: '/profile' as const,
  params: { ...query, username: username ?? '' },
})
