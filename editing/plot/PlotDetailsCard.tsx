import { memo, useEffect, useEffectEvent } from 'react'

import { useModalState } from '../../foundation/modals/useModalState'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Center, Text } from '../../kit'
import { PlotCard } from './PlotCard'
import type { SetPlotFields } from './plotComponents'
import { PlotTextArea } from './PlotTextArea'
import type { PlotComponent } from './usePlotDetails'

interface PlotDetailsCardProps {
  plotDetails: PlotComponent
  /** Of the component's field. */
  value: string | boolean
  setFields: SetPlotFields
}

/** Edits the Plot Essentials, the Author's Note or the Third Person. */
export const PlotDetailsCard = memo(function PlotDetailsCard({
  plotDetails,
  value,
  setFields,
}: PlotDetailsCardProps) {
  const { field, title, subTitle, placeholder } = plotDetails
  const removal = useRemoval(plotDetails)
  if (field === 'thirdPerson') {
    const remove = () =>
      removal({
        title: 'Switch to Second Person',
        description: 'Are you sure you want to switch to second person?',
        acceptButtonText: 'Confirm',
        clear: () => setFields({ thirdPerson: false }),
      })
    return (
      <PlotCard title={title} subTitle={subTitle} remove={remove}>
        <ThirdPerson isOn={value === true} setFields={setFields} />
      </PlotCard>
    )
  }
  if (typeof value !== 'string') return null

  const remove = () =>
    removal({
      title: `Delete ${title}`,
      description: `Are you sure you want to delete ${title}?`,
      clear: () => setFields({ [field]: '' }),
    })
  return (
    <PlotCard title={title} subTitle={subTitle} remove={remove}>
      <PlotTextArea
        text={value}
        setText={(text) => setFields({ [field]: text })}
        placeholder={placeholder}
        aria-label={title}
      />
    </PlotCard>
  )
})

interface Removal {
  title: string
  description: string
  acceptButtonText?: string
  /** Empties what the component wrote. */
  clear: () => void
}

/** Closes a plot component for good, once the person has confirmed. */
export function useRemoval({ title: component, setOpen }: Pick<PlotComponent, 'title' | 'setOpen'>) {
  const { openDialog } = useModalState()
  const { sendUserEvent } = useEvents()
  return ({ clear, ...dialog }: Removal) =>
    openDialog({
      acceptButtonText: 'Delete',
      ...dialog,
      onAccept() {
        clear()
        setOpen(false)
        sendUserEvent({ eventName: 'plot_component_removed', eventVariation: component })
      },
    })
}

interface ThirdPersonProps extends Pick<PlotDetailsCardProps, 'setFields'> {
  /** Unless it has just been added. */
  isOn: boolean
}

function ThirdPerson({ isOn, setFields }: ThirdPersonProps) {
  const switchOn = useEffectEvent(() => {
    if (!isOn) setFields({ thirdPerson: true })
  })
  useEffect(() => switchOn(), [])
  return (
    <Center paddingHorizontal="$3" paddingTop="$3" paddingBottom="$5">
      <Text color="$coreA8">Third-person input on.</Text>
    </Center>
  )
}
