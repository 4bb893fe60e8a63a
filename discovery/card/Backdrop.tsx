import { useEffect, useState } from 'react'

import { Picture } from './Picture'

/** How long a row has to stay with one story, in milliseconds. */
const REST = 250

/** The blurred cover behind a card's text. Rows that only fly past do without it: it costs as much as the cover. */
export function Backdrop({ src, opacity }: { src: string; opacity: number }) {
  const [restedOn, setRestedOn] = useState('')

  useEffect(() => {
    const timer = setTimeout(() => setRestedOn(src), REST)
    return () => clearTimeout(timer)
  }, [src])

  return restedOn === src && <Picture src={src} opacity={opacity} />
}
