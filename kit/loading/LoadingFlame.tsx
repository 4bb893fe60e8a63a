import type { GetProps } from 'tamagui'

import { Image } from '../image/Image'
import { Center } from '../layout/stacks'

/** The product's logo, in place of a screen that is loading. */
export function LoadingFlame({ mih }: Pick<GetProps<typeof Center>, 'mih'>) {
  return (
    <Center paddingBottom="$3" minHeight={mih}>
      <Image src={require('../../assets/mark.png')} alt="Quillmere Logo" width={52} height={52} />
    </Center>
  )
}
