import { gql } from '@apollo/client'
import { useQuery } from '@apollo/client/react'
import { useEffect, useEffectEvent, useMemo, useRef, useState, type ReactNode } from 'react'

import type { Operation } from '../../foundation/graphql/operations'
import { useSettings } from '../../foundation/settings/SettingsProvider'
import { useSaveChoice } from '../../foundation/settings/useSaveChoice'
import { useEvent } from '../../kit'
import { getThemeUrl } from './getThemeUrl'
import { RemovingThemeNotice } from './RemovingThemeNotice'
import { getSheetColors, type SheetColors } from './sheetColors'
import { slices } from './slices'
import { PLAIN, ThemeContext, type SpriteTheme } from './useSpriteTheme'

const GET_THEMES: Operation<'SpriteThemeProviderThemes'> = gql`
  query SpriteThemeProviderThemes {
    themes {
      id
      spritesheetId
      title
      description
      themeGroup
      variationTitle
    }
  }
`

/** Somebody who tries one theme after the other settles on the last. */
const STORE_DELAY = 500

/** The play screen takes this long to change its look. */
const CHANGE_TIME = 2000

const bare = { backgroundColor: 'rgba(0,0,0,0)', borderWidth: 0 }

const withoutFrame = {
  ...bare,
  overflow: 'visible',
  shadowRadius: 0,
  shadowOpacity: 0,
  shadowOffset: { width: 0, height: 0 },
  hoverStyle: bare,
  pressStyle: bare,
  focusStyle: bare,
} as const

/** Knows the looks that the play screen can have, and the one that the person has chosen. */
export function SpriteThemeProvider({ children }: { children: ReactNode }) {
  const { settings } = useSettings()
  const { data } = useQuery(GET_THEMES)
  const themes = useMemo(() => (data?.themes ?? []).filter(({ id }) => id !== PLAIN), [data])
  const { themeId, loading, setTheme } = useThemeChoice(settings?.themeId || PLAIN)
  const enabled = themeId !== PLAIN
  const currentTheme = themes.find(({ id }) => id === themeId)

  const [isNoticeOpen, setNoticeOpen] = useResetOfLostTheme(themes, enabled && !currentTheme, setTheme)
  const colors = useColorsOf(getThemeUrl(currentTheme?.spritesheetId))

  return (
    <ThemeContext
      value={{
        enabled,
        themes,
        currentTheme,
        setTheme,
        loading,
        containerStyles: enabled ? withoutFrame : {},
        textStyles: { fontFamily: (settings?.adventureFont || '$gameplay') as '$gameplay' },
        colors,
        slices,
      }}
    >
      <RemovingThemeNotice open={isNoticeOpen} setOpen={setNoticeOpen} />
      {children}
    </ThemeContext>
  )
}

/** The theme somebody has chosen shows at once, and goes back if it can't be saved. */
function useThemeChoice(storedId: string) {
  const saveChoice = useSaveChoice()
  /** The latest choice, until the service has answered. */
  const [unsavedId, setUnsavedId] = useState<string>()
  const themeId = unsavedId ?? storedId
  /** How many changes are under way. */
  const [underway, setUnderway] = useState(0)

  const setTheme = useEvent((id: string) => {
    if (!id || id === themeId) return
    setUnsavedId(id)
    setUnderway((count) => count + 1)
    const finish = () => setUnderway((count) => count - 1)
    setTimeout(async () => {
      const isSaved = await saveChoice({ themeId: id })
      setUnsavedId((latest) => (latest === id ? undefined : latest))
      if (isSaved) setTimeout(finish, CHANGE_TIME)
      else finish()
    }, STORE_DELAY)
  })

  return { themeId, loading: underway > 0, setTheme }
}

/** Somebody whose theme is no longer offered gets the plain one, and is told. */
function useResetOfLostTheme(themes: SpriteTheme[], isLost: boolean, setTheme: (id: string) => void) {
  const [isNoticeOpen, setNoticeOpen] = useState(false)
  const resetOf = useRef<SpriteTheme[]>(undefined)
  const reset = useEffectEvent(() => {
    // A reset that the service refuses would otherwise begin again and again.
    if (resetOf.current === themes) return
    resetOf.current = themes
    setNoticeOpen(true)
    setTheme(PLAIN)
  })
  useEffect(() => {
    if (themes.length > 0 && isLost) reset()
  }, [themes, isLost])
  return [isNoticeOpen, setNoticeOpen] as const
}

const none: SheetColors = {}

function useColorsOf(address: string) {
  const [colors, setColors] = useState(none)
  useEffect(() => {
    let isCurrent = true
    if (address) {
      getSheetColors(address).then(
        (read) => isCurrent && setColors(read),
        (error) => console.warn('Reading the colors of a theme failed:', error),
      )
    }
    return () => {
      isCurrent = false
    }
  }, [address])
  return address ? colors : none
}
