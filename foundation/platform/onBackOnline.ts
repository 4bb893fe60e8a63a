/** A phone's sockets end with its connection, and so tell themselves when it is back. */
export const onBackOnline = (_listener: () => void) => () => {}
