import { Button, formatNumber, Icon, Text, useMedia, type GetProps } from '../../kit'

interface ResourceBalanceButtonProps extends GetProps<typeof Button> {
  /** Not a number until the balances are loaded. */
  value: number
  resource: 'credits' | 'scales'
}

export function ResourceBalanceButton({ value, resource, ...button }: ResourceBalanceButtonProps) {
  const { isMobile } = useMedia()
  const amount = Number.isNaN(value) ? '' : formatNumber(value)
  return (
    <Button
      theme="core2"
      flex={1}
      minHeight="$6"
      borderRadius="$0"
      borderWidth={0}
      justifyContent="space-between"
      aria-label={amount ? `${amount} ${resource}` : resource}
      {...button}
    >
      <Text small>{amount}</Text>
      <Icon name={resource} size={isMobile ? '$2.5' : '$2'} />
    </Button>
  )
}
