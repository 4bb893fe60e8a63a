import { BusyButton, Button, Row, Text, type GetProps } from '../../kit'

interface FormBarProps {
  title: string
  cancel: () => void
  action: Pick<GetProps<typeof BusyButton>, 'label' | 'disabled' | 'isBusy' | 'onPress'>
}

/** The bar over a page that is filled in: how to leave it, what it is, and how to finish it. */
export function FormBar({ title, cancel, action }: FormBarProps) {
  return (
    <Row flex={1} alignItems="center" justifyContent="space-between">
      <Button theme="coreA1" onPress={cancel}>
        <Button.Text>Cancel</Button.Text>
      </Button>
      <Text>{title}</Text>
      <BusyButton theme="primary" {...action} />
    </Row>
  )
}
