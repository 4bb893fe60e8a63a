import { Input, styled } from '../../kit'

/** A field whose placeholder is the only name that shows, and so has to be easy to read. */
export const AccountInput = styled(Input, { placeholderTextColor: '$coreA8' })
