import type { ReactNode } from 'react'

import { Button, Heading, Modal, Row, Text } from '../../../kit'

interface ConfirmTravelProps {
  open: boolean
  setOpen: (open: boolean) => void
  onTravel: () => void
  children: ReactNode
}

export function ConfirmTravel({ open, setOpen, onTravel, children }: ConfirmTravelProps) {
  return (
    <Modal
      open={open}
      setOpen={setOpen}
      accessibilityLabel="Confirm Travel"
      width={320}
      $isMobile={{ width: '100%' }}
    >
      <Modal.Content gap="$3">
        <Heading small fontWeight="bold">
          Confirm Travel
        </Heading>
        <Text>{children}</Text>
        <Row gap="$1" justifyContent="flex-end">
          <Button onPress={() => setOpen(false)}>
            <Button.Text>Cancel</Button.Text>
          </Button>
          <Button onPress={onTravel} backgroundColor="$blueD2" hoverStyle={{ backgroundColor: '$blueD1' }}>
            <Button.Text>Travel</Button.Text>
          </Button>
        </Row>
      </Modal.Content>
    </Modal>
  )
}
