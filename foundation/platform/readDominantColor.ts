import { getColors } from 'react-native-image-colors'

const FALLBACK = '#000000'

/** The colour that most of a picture has, as "#rrggbb". An address is read once in the life of the app. */
export async function readDominantColor(address: string): Promise<string> {
  const colors = await getColors(address, {
    fallback: FALLBACK,
    headers: { Origin: 'anonymous', 'Cache-Control': 'no-cache' },
    cache: true,
    key: address,
  })
  return colors.platform === 'ios' ? colors.background : colors.dominant
}
