const longest = 200

/** Services put whole stack traces into their messages; a toast shows their beginning. */
export const toastTitle = (title: string) =>
  title.length > longest ? `${title.slice(0, longest - 3)}...` : title
