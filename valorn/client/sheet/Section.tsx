import type { ReactNode } from 'react'

import { canBeSelected, Column, Heading, Separator, styled, Text } from '../../../kit'
import { capitalizeWords } from '../../engine'

/** A line or a paragraph to be read, and copied. */
export const Line = styled(Text, {
  name: 'SheetLine',
  margin: 0,
  lineHeight: '$3',
  ...canBeSelected,
})

export interface Fact {
  label: string
  value: string | number
}

/** Each on a line of its own: "Strength: 12". */
export function Facts({ facts }: { facts: Fact[] }) {
  return facts.map(({ label, value }) => (
    <Line key={label} color="$coreA8">
      {capitalizeWords(label)}: <Line>{value}</Line>
    </Line>
  ))
}

export const Subheading = styled(Text, {
  name: 'SheetSubheading',
  marginTop: '$1',
  fontWeight: '700',
  role: 'heading',
})

interface SectionProps {
  title: string
  /** Nothing stands above it that it would have to be set apart from. */
  isFirst?: boolean
  children: ReactNode
}

export function Section({ title, isFirst = false, children }: SectionProps) {
  return (
    <>
      {!isFirst && <Separator borderColor="$coreA1" />}
      <Column gap="$1">
        <Heading extraSmall marginBottom="$1" color="$primary">
          {title}
        </Heading>
        {children}
      </Column>
    </>
  )
}

/** What shouldn't be missed. */
export function Highlight({ title, children }: { title?: string; children: ReactNode }) {
  return (
    <Column
      gap="$2"
      padding="$2"
      borderRadius="$1"
      borderWidth={1}
      borderColor="$primaryA4"
      backgroundColor="$primaryA1"
    >
      {title && (
        <Heading extraSmall color="$primary">
          {title}
        </Heading>
      )}
      {children}
    </Column>
  )
}
