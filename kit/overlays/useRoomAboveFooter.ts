import { useWindowDimensions } from 'tamagui'

/** What a sheet's handle, its title and its buttons take of the window. */
const AROUND = 230

/** How high a modal's content may be for its buttons to stay in sight. */
export const useRoomAboveFooter = () => useWindowDimensions().height - AROUND
