import { config } from '../../foundation/config/config'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { BottomSafeSpacer, Button, Column, Icon, Menu, Text, WebviewNewTabLink } from '../../kit'
import type { PlotComponent } from './usePlotDetails'

/** Offers the plot components that a story doesn't have. */
export function PlotDetailsMenu({ plotDetails }: { plotDetails: readonly PlotComponent[] }) {
  const { sendUserEvent } = useEvents()

  function add({ title, setOpen }: PlotComponent) {
    setOpen(true)
    sendUserEvent({ eventName: 'plot_component_added', eventVariation: title })
  }

  return (
    <Column alignItems="center" gap="$1.5" paddingVertical="$1">
      <Menu
        accessibilityLabel="Add Plot Component"
        trigger={
          <Button theme="primaryA" borderRadius="$3" aria-label="Add Plot Component">
            <Button.Icon name="add" />
            <Button.Text>Add Plot Component</Button.Text>
          </Button>
        }
      >
        <Menu.Group>
          {plotDetails.map(
            (component) =>
              !component.open && (
                <Menu.Item
                  key={component.field}
                  aria-label={`Add ${component.title}`}
                  onPress={() => add(component)}
                >
                  {component.title}
                </Menu.Item>
              ),
          )}
        </Menu.Group>
        <BottomSafeSpacer modifier={(height) => height - 8} />
      </Menu>
      <WebviewNewTabLink href={`${config.HELP_CENTRE_URL}/faq/plot-components`}>
        <Text aria-label="Plot Components Help" color="$coreA7" paddingVertical="$1">
          {'Plot Components Help '}
          <Icon asText small name="outbound" color="$coreA7" />
        </Text>
      </WebviewNewTabLink>
    </Column>
  )
}
