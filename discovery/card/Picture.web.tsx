import type { SyntheticEvent } from 'react'

import { rememberLostPicture } from '../../kit'

interface PictureProps {
  src: string
  opacity?: number
}

/** The browser's own element decodes beside the scrolling and needs no second pass to appear. */
export function Picture({ src, opacity }: PictureProps) {
  return (
    <img
      key={src}
      src={src}
      alt=""
      decoding="async"
      draggable={false}
      onError={hideUntilReload}
      style={{ ...fill, opacity }}
    />
  )
}

/** Leaves what lies below in view, not the browser's sign for a broken picture. */
const hideUntilReload = ({ currentTarget: picture }: SyntheticEvent<HTMLImageElement>) => {
  const { src } = picture
  picture.style.display = 'none'
  rememberLostPicture(() => {
    picture.style.display = ''
    picture.src = src
  })
}

const fill = { position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: 'cover' } as const
