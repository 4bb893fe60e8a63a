interface Named {
  username?: string | null
  profile?: { title: string | null } | null
}

/** What somebody is called, and found by. Their profile only repeats it, and may lack it. */
export const usernameOf = ({ username, profile }: Named) => username || profile?.title || ''
