import type { ReleaseChannel } from '../../foundation/release/releaseChannels'

/** "Production" for "production". */
export const channelName = (channel: ReleaseChannel) => channel.charAt(0).toUpperCase() + channel.slice(1)
