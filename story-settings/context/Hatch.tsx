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
      whiteSpace="nowrap"
      {...text}
    >
      {'/'.repeat(slashes)}
    </Text>
  )
}
