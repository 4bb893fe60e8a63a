import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'

import { readDominantColor } from '../../foundation/platform/readDominantColor'
import { LinearGradient } from '../../kit'
import { hexToRgb } from './hexToRgb'

const opacities = [0.75, 0.65, 0, 0]
const shade = ['rgba(27,31,34,0.75)', 'rgba(27,31,34,0)']

/** Darkens the top of a cover in the cover's own colour, so that the author's name can be read on it. */
export function TintGradient({ image }: { image: string | null }) {
  const { red, green, blue } = hexToRgb(useDominantColor(image))
  const tint = opacities.map((opacity) => `rgba(${red},${green},${blue},${opacity})`)
  return (
    <>
      <LinearGradient colors={shade} style={styles.top} />
      <LinearGradient colors={tint} style={styles.top} />
    </>
  )
}

function useDominantColor(image: string | null) {
  const [answer, setAnswer] = useState({ image: '', color: '' })

  useEffect(() => {
    if (!image) return
    let isShown = true
    readDominantColor(`${image}/thumb`).then(
      (color) => isShown && setAnswer({ image, color }),
      // The gradient does without.
      () => {},
    )
    return () => {
      isShown = false
    }
  }, [image])

  // In a reused row the last cover's colour may still be held.
  return answer.image === image ? answer.color : ''
}

const styles = StyleSheet.create({
  top: { position: 'absolute', top: 0, left: 0, right: 0, height: '50%' },
})
