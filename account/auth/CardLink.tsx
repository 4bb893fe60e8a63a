import { Button } from '../../kit'

interface CardLinkProps {
  label: string
  onPress: () => void
}

/** Leads from one of the account cards to another. */
export function CardLink({ label, onPress }: CardLinkProps) {
  return (
    <Button theme="coreA0" role="link" paddingHorizontal={0} justifyContent="flex-start" onPress={onPress}>
      <Button.Text>{label}</Button.Text>
      <Button.Icon name="chevron_right" />
    </Button>
  )
}
