import { Column, styled } from '../../kit'

/** One of the rounded cards that a story's details stand on. */
export const DetailsCard = styled(Column, {
  name: 'DetailsCard',
  overflow: 'hidden',
  borderRadius: '$1.5',
  $isMobile: { borderRadius: '$2' },
  backgroundColor: '$core1',
})

export const DetailsSection = styled(Column, { name: 'DetailsSection', gap: '$3', padding: '$2' })
