import { useNavigation } from 'expo-router'

import { useRouteParams } from '../../foundation/paths/useRouteParams'

const PAGE_SIZE = 100

/** Whatever else the address says counts as nothing. */
function wholeNumber(text: string | undefined, otherwise: number) {
  const number = Number(text)
  return Number.isInteger(number) && number > 0 ? number : otherwise
}

/** Which page of the story is open, and how many steps a page has. Both stand in the screen's address. */
export function usePagePosition() {
  const params = useRouteParams<'page' | 'size'>()
  const navigation = useNavigation<{ setParams: (params: { page: string; size: string }) => void }>()
  const pageSize = wholeNumber(params.size, PAGE_SIZE)

  return {
    page: wholeNumber(params.page, 1),
    pageSize,
    turnTo: (page: number, size = pageSize) => navigation.setParams({ page: `${page}`, size: `${size}` }),
  }
}
