import { useState } from 'react'
import { XStack } from 'tamagui'

import { BusyButton } from '../button/BusyButton'
import { Input } from '../input/Input'
import { Text } from '../text/Text'
import { pageNumber } from './pageNumber'

export interface PaginationProps {
  /** Counts from 1. */
  currentPage: number
  totalPages: number
  onPageChange: (page: number) => void
  disabled?: boolean
}

export function Pagination({ currentPage, totalPages, onPageChange, disabled = false }: PaginationProps) {
  if (totalPages <= 1) return <Text>No more pages</Text>

  const isFirst = currentPage === 1
  const isLast = currentPage === totalPages

  return (
    <XStack role="navigation" aria-label="Pagination" alignItems="center" justifyContent="center" gap="$1">
      <StepButton
        icon="chevron_left"
        label="Previous page"
        disabled={isFirst || disabled}
        turn={() => onPageChange(currentPage - 1)}
      />
      <PageBox
        key={currentPage}
        currentPage={currentPage}
        totalPages={totalPages}
        onPageChange={onPageChange}
      />
      <Text>/</Text>
      <Text>{totalPages}</Text>
      <StepButton
        icon="chevron_right"
        label="Next page"
        disabled={isLast || disabled}
        turn={() => onPageChange(currentPage + 1)}
      />
    </XStack>
  )
}

interface StepButtonProps {
  icon: string
  label: string
  disabled: boolean
  turn: () => void
}

function StepButton({ icon, label, disabled, turn }: StepButtonProps) {
  return (
    <BusyButton circular theme="coreA0" icon={icon} aria-label={label} disabled={disabled} onPress={turn} />
  )
}

function PageBox({ currentPage, totalPages, onPageChange }: Omit<PaginationProps, 'disabled'>) {
  const [text, setText] = useState(`${currentPage}`)

  const submit = () => {
    const page = pageNumber(text, totalPages)
    if (page) onPageChange(page)
    else setText(`${currentPage}`)
  }

  return (
    <Input
      aria-label="Page"
      inputMode="numeric"
      // On iPhones a keyboard of digits has no key to send them, but for one that is asked for.
      returnKeyType="go"
      width={40}
      padding={0}
      textAlign="center"
      value={text}
      onChangeText={setText}
      onSubmitEditing={submit}
    />
  )
}
