import { getImage } from '../../foundation/paths/getImage'
import { Image, type GetProps } from '../../kit'

interface AccountBackgroundProps extends GetProps<typeof Image> {
  /** As it shows through a card. */
  blurred?: boolean
}

/** The wide landscape behind the pages on the way into an account. */
export const AccountBackground = ({ blurred = false, ...image }: AccountBackgroundProps) => (
  <Image
    position="absolute"
    inset={0}
    pointerEvents="none"
    src={getImage('account-background', blurred ? 'blur250' : 'foil')}
    {...image}
  />
)
