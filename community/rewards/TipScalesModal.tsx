import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { TextInput } from 'react-native'

import { askAgainAbout } from '../../foundation/graphql/askAgainAbout'
import { once } from '../../foundation/graphql/once'
import type { Operation } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useLastShown } from '../../foundation/modals/useLastShown'
import { useModalState } from '../../foundation/modals/useModalState'
import { pause } from '../../foundation/platform/pause'
import { useResources } from '../../foundation/resources/useResources'
import {
  BusyButton,
  Button,
  CheckMark,
  chosen,
  Column,
  Icon,
  Input,
  Modal,
  Row,
  Text,
  TitledModal,
  useToastController,
} from '../../kit'

const TIP: Operation<'ScalesTip'> = gql`
  mutation ScalesTip($toUserId: String, $quantity: Int, $reason: String, $reasonId: String) {
    scalesTip(toUserId: $toUserId, quantity: $quantity, reason: $reason, reasonId: $reasonId) {
      success
      message
    }
  }
`

const fixedAmounts = [5, 10, 25, 100]
/** In milliseconds. */
const TRY_AGAIN = 10_000

/** Hands scales of one's own to somebody. */
export function TipScalesModal() {
  const { tipScalesModalState } = useModalState(['tipScalesModalState'])
  // Nobody's balance is asked for before they mean to tip.
  return useLastShown(tipScalesModalState) && <TipScales />
}

function TipScales() {
  const { tipScalesModalState, setTipScalesModalState, openDialog } = useModalState(['tipScalesModalState'])
  const client = useApolloClient()
  const toast = useToastController()
  const { scales, balances, refetch } = useResources()
  const [tip, isTipping] = useServiceChange(TIP)
  // Who can't see yet whether they have paid would pay twice.
  const [isUncertain, setUncertain] = useState(false)
  const [amount, setAmount] = useState(fixedAmounts[0])
  const [custom, setCustom] = useState('')

  const isOpen = tipScalesModalState !== null
  const close = () => setTipScalesModalState(null)

  const isAwaited = isOpen && isUncertain
  const isBalanceKnown = useEffectEvent(() => {
    if (balances.length === 0) refetch()
    return askAgainAbout(client, balances)
  })
  useEffect(() => {
    if (!isAwaited) return
    let isOver = false
    const findOut = async () => {
      while (!isOver && !(await isBalanceKnown())) {
        await pause(TRY_AGAIN)
      }
      if (!isOver) setUncertain(false)
    }
    void findOut()
    return () => {
      isOver = true
    }
  }, [isAwaited])

  function askFirst() {
    if (!tipScalesModalState) return
    const variables = { ...tipScalesModalState, quantity: amount }
    openDialog({
      title: 'Tip Scales?',
      description: `Are you sure you'd like to tip ${amount} scales?`,
      acceptButtonText: 'Confirm',
      async onAccept() {
        const { outcome, settled } = await tip(once(variables), {
          failure: 'Tipping failed',
          loss: 'No answer came from Quillmere. Your scales will tell whether the tip has arrived.',
          concerns: balances,
        })
        setUncertain(outcome === 'lost' || outcome === 'failed')
        if (await settled) setUncertain(false)
        if (outcome !== 'accepted') return
        toast.show(`Tipped ${amount} scales!`)
        refetch()
      },
    })
    close()
  }

  return (
    <TitledModal title="Tip Scales" modal={false} open={isOpen} setOpen={close}>
      <Modal.Content $tablet={{ width: '$42' }}>
        <Row alignItems="center" gap="$0.5">
          <Text>Your scales: </Text>
          <Icon name="scales" />
          <Text>{scales || 0}</Text>
        </Row>
        <Column gap={1} borderRadius="$2" overflow="hidden">
          {fixedAmounts.map((scales) => (
            <TippableScale
              key={scales}
              scales={scales}
              isSelected={amount === scales && custom === ''}
              select={() => {
                setAmount(scales)
                setCustom('')
              }}
            />
          ))}
          <CustomScales
            text={custom}
            isSelected={custom !== '' && String(amount) === custom}
            change={(text) => {
              setCustom(text)
              setAmount(Number(text))
            }}
          />
        </Column>
      </Modal.Content>
      <Modal.Footer>
        <BusyButton
          flex={1}
          theme="primary"
          label="SEND"
          isBusy={isTipping || isUncertain}
          disabled={!(amount > 0)}
          onPress={askFirst}
        />
      </Modal.Footer>
    </TitledModal>
  )
}

interface TippableScaleProps {
  scales: number
  isSelected: boolean
  select: () => void
}

function TippableScale({ scales, isSelected, select }: TippableScaleProps) {
  return (
    <Button
      theme="core2"
      height="$6"
      width="100%"
      borderRadius={0}
      borderWidth={0}
      outlineOffset={-2}
      justifyContent="space-between"
      aria-label={`${scales} scales`}
      {...chosen(isSelected)}
      onPress={select}
    >
      <Row alignItems="center" gap="$1">
        <Icon name="scales" />
        <Text color={isSelected ? '$core9' : '$coreA8'}>{scales} scales</Text>
      </Row>
      <CheckMark isOn={isSelected} />
    </Button>
  )
}

interface CustomScalesProps {
  text: string
  isSelected: boolean
  change: (text: string) => void
}

function CustomScales({ text, isSelected, change }: CustomScalesProps) {
  const field = useRef<TextInput>(null)
  return (
    <Row
      alignItems="center"
      height="$6"
      gap="$1"
      paddingHorizontal="$2"
      backgroundColor="$core2"
      cursor="text"
      onPress={() => field.current?.focus()}
    >
      <Icon name="scales" />
      <Input
        ref={field}
        flex={1}
        paddingHorizontal={0}
        borderWidth={0}
        backgroundColor="transparent"
        focusStyle={{ backgroundColor: 'transparent' }}
        fontSize="$2"
        placeholder="Custom"
        aria-label="Custom amount"
        inputMode="numeric"
        value={text}
        onChangeText={change}
      />
      <CheckMark isOn={isSelected} />
    </Row>
  )
}
