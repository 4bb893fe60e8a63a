import { Button, ErrorMessage, Icon, Modal, Text } from '../../kit'
import LinkNewTab from '../../kit/links/LinkNewTab'
import { config } from '../config/config'
import { useLastShown } from './useLastShown'
import { closeAfterSheet, closeIfShown, useModalState } from './useModalState'

const condition = 'This content may be reported if it does not meet'

/** Asks before a story becomes public. */
export function PublishConfirmationModal() {
  const { publishModalState, setPublishModalState } = useModalState(['publishModalState'])
  const publishing = useLastShown(publishModalState)
  if (!publishing) return null

  const contentType = publishing.contentType.toLowerCase()
  const whatOthersCanDo = contentType === 'adventure' ? 'find and read' : 'find, view, and play'

  function publish() {
    publishing?.onConfirm()
    closeIfShown('publishModalState', publishing)
  }

  return (
    <Modal
      open={publishModalState !== null}
      setOpen={() => closeAfterSheet('publishModalState')}
      modal={false}
      accessibilityLabel="Are you sure?"
    >
      <Modal.Question title="Are you sure?" alignItems="stretch" width="$48">
        <Text textAlign="center">
          {`By publishing, you are enabling anyone on Quillmere to ${whatOthersCanDo} this ${contentType}.`}
        </Text>
        <ErrorMessage type="info" pointerEvents="auto">
          <Text small pointerEvents="auto" aria-label={`${condition} Community Guidelines`}>
            {`${condition}   `}
            <Text small whiteSpace="nowrap">
              {/* Inside the link, phones would read out the icon's name. */}
              <Icon name="outbound" asText small color="$primary" />{' '}
              <LinkNewTab href={`${config.HELP_CENTRE_URL}/community-guidelines`}>
                <Text small color="$primary">
                  Community Guidelines
                </Text>
              </LinkNewTab>
            </Text>
          </Text>
        </ErrorMessage>
      </Modal.Question>
      <Modal.Footer>
        <Button flex={1} onPress={() => setPublishModalState(null)}>
          <Button.Text>Cancel</Button.Text>
        </Button>
        <Button flex={1} theme="primary" onPress={publish}>
          <Button.Text>Publish</Button.Text>
        </Button>
      </Modal.Footer>
    </Modal>
  )
}
