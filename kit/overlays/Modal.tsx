import type { SheetProps } from '@tamagui/sheet'
import { memo, Suspense, useState, type ReactNode } from 'react'
import { Pressable, type PressableProps } from 'react-native'
import {
  styled,
  Theme,
  useEvent,
  withStaticProperties,
  XStack,
  YStack,
  type GetProps,
  type YStackProps,
} from 'tamagui'

import { Button, type ButtonProps } from '../button/Button'
import { SavingSpinner } from '../controls/SavingSpinner'
import { Heading, Text } from '../text/Text'
import { ModalDialog, ModalSheet } from './laterForms'
import { usePhoneForm } from './usePhoneForm'

export interface ModalProps extends Omit<YStackProps, 'children'> {
  open?: boolean
  /** Called with false when the user dismisses the modal; without it only `open` closes it. */
  setOpen?: (open: boolean) => void
  /** Take the form of a sheet on phones. */
  adapt?: boolean
  fullScreen?: boolean
  snapPoints?: SheetProps['snapPoints']
  snapPointsMode?: SheetProps['snapPointsMode']
  disableDrag?: boolean
  /** Draw the sheet above the whole app. */
  modal?: boolean
  accessibilityLabel?: string
  children?: ReactNode
}

function ModalBase({ setOpen, ...props }: ModalProps) {
  const latestSetOpen = useEvent(setOpen ?? (() => {}))
  return <ModalOfWindow {...props} setOpen={setOpen && latestSetOpen} />
}

const ModalOfWindow = memo(function ModalOfWindow({ adapt = true, ...props }: ModalProps) {
  const isPhone = usePhoneForm(props.open)
  const [hasOpened, setHasOpened] = useState(false)
  if (props.open && !hasOpened) setHasOpened(true)

  if (!hasOpened) return null
  return <Suspense>{isPhone && adapt ? <ModalSheet {...props} /> : <ModalDialog {...props} />}</Suspense>
})

const ModalHeader = styled(XStack, {
  name: 'ModalHeader',
  alignItems: 'center',
  justifyContent: 'space-between',
  paddingLeft: '$3',
  paddingRight: '$1',
  paddingVertical: '$1',
  gap: '$2',
  borderBottomWidth: 1,
  borderColor: '$blackA3',
})

const ModalContent = styled(YStack, { name: 'ModalContent', padding: '$3', gap: '$2' })

interface ModalQuestionProps extends GetProps<typeof ModalContent> {
  title?: string
  /** Stands above the title. */
  icon?: ReactNode
}

/** The content of a modal that asks or tells one thing: everything centred, and no head above it. */
function ModalQuestion({ title, icon, children, ...content }: ModalQuestionProps) {
  return (
    <ModalContent
      alignItems="center"
      alignSelf="center"
      gap="$3"
      width="$40"
      $isMobile={{ width: '100%', maxWidth: '100%' }}
      {...content}
    >
      {icon}
      {title && <Heading textAlign="center">{title}</Heading>}
      {typeof children === 'string' ? <Text textAlign="center">{children}</Text> : children}
    </ModalContent>
  )
}

const FooterRow = styled(XStack, {
  name: 'ModalFooter',
  alignItems: 'center',
  padding: '$2',
  gap: '$1',
  borderTopWidth: 1,
  borderColor: '$blackA3',

  variants: {
    /** One button below the other, each as wide as the modal. On phones a width of 100 % may be the window's. */
    stacked: { true: { flexDirection: 'column', alignItems: 'stretch' } },
  } as const,
})

function ModalFooter(props: GetProps<typeof FooterRow>) {
  return (
    <Theme name="coreA1">
      <FooterRow {...props} />
    </Theme>
  )
}

interface ModalActionProps extends Omit<PressableProps, 'children' | 'style'> {
  circular?: boolean
  children?: ReactNode
}

function ModalAction({ circular, ...props }: ModalActionProps) {
  return <Pressable role="button" style={circular ? roundAction : wideAction} {...props} />
}

const wideAction = { flex: 1, alignItems: 'stretch' } as const

const roundAction = {
  width: 40,
  height: 40,
  borderRadius: 80,
  borderWidth: 1,
  borderColor: 'transparent',
  backgroundColor: 'rgba(199,231,255,0.13)',
  alignItems: 'center',
  justifyContent: 'center',
} as const

interface CloseButtonProps extends ButtonProps {
  setOpen: (open: boolean) => void
  loading?: boolean
}

function ModalCloseButton({ setOpen, loading, ...props }: CloseButtonProps) {
  return (
    <Button circular aria-label="Close modal" onPress={() => setOpen(false)} {...props}>
      {loading ? <SavingSpinner /> : <Button.Icon name="close" />}
    </Button>
  )
}

export const Modal = withStaticProperties(ModalBase, {
  Header: ModalHeader,
  Content: ModalContent,
  Question: ModalQuestion,
  Footer: ModalFooter,
  Action: ModalAction,
  CloseButton: ModalCloseButton,
})
