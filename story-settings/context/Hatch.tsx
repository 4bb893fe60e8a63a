import { Text, type GetProps } from '../../kit'

interface HatchProps extends GetProps<typeof Text> {
  slashes?: number
}

/** Fills what clips it with slanting lines. */
export function Hatch({ slashes = 100, ...text }: HatchProps) {
  return (
    <Text
      aria-hidden
      position="absolute"
      left={-9.5}
      margin={0}
      fontSize={32}
      lineHeight={32}
      letterSpacing={-4}
      // Phones would break the line at the edge of what clips it.
      width={6 * slashes}
      whiteSpace="nowrap"
      {...text}
    >
      {'/'.repeat(slashes)}
    </Text>
  )
}
