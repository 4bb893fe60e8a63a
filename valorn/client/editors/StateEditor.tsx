import { useMemo, useState } from 'react'

import { PageWrapper } from '../../../foundation/navigation/PageWrapper'
import {
  Box,
  Button,
  Column,
  Row,
  Select,
  Text,
  TextArea,
  useToastController,
  useWindowDimensions,
} from '../../../kit'
import { isValidGameState } from '../../engine'
import type { GameState } from '../../engine'
import { useValornState } from '../state/ValornState'
import { WideBar } from '../WideBar'
import { measureState, withoutHidden } from './stateSections'
import { useTextHeight } from './useTextHeight'

interface StateEditorProps {
  gameState: GameState
  /** Takes the whole edited state. */
  onSubmit: (gameState: GameState) => void
}

type Sections = Record<string, unknown>

const ALL = 'all'

const isRecord = (value: unknown) => typeof value === 'object' && value !== null && !Array.isArray(value)

/** On phones the buttons take several lines. */
const filling = { flexGrow: 1 }

const toText = (value: unknown) => JSON.stringify(value, null, 2) ?? ''

/** The game's state as JSON, over the whole screen: edits are collected section by section, and handed back at once. */
export function StateEditor({ gameState, onSubmit }: StateEditorProps) {
  const { gameEngine } = useValornState()
  const toast = useToastController()
  const { height } = useWindowDimensions()
  const textHeight = useTextHeight(Math.max(600, height / 2))
  const [section, setSection] = useState('players')
  const [text, setText] = useState('')
  /** The text as it was before anybody typed in it. */
  const [shownText, setShownText] = useState('')
  const [error, setError] = useState('')
  const [pending, setPending] = useState<Sections>({})
  const size = useMemo(() => measureState(gameState), [gameState])
  const stored = gameState as unknown as Sections

  const textOf = (name: string, edits: Sections) => {
    const edited = { ...stored, ...edits }
    return toText(name === ALL ? withoutHidden(edited) : edited[name])
  }

  function show(text: string) {
    setText(text)
    setShownText(text)
    setError('')
  }

  /** The edits with those in the field. Nothing when it can't be read, which the person is told. */
  function readField(): Sections | undefined {
    try {
      const value: unknown = JSON.parse(text)
      if (section !== ALL) return { ...pending, [section]: value }
      if (isRecord(value)) return { ...pending, ...(value as Sections) }
    } catch {
      // Told below.
    }
    setError('Invalid JSON format')
    return undefined
  }

  function save() {
    const edits = readField()
    if (!edits) return
    setPending(edits)
    setShownText(text)
    setError('')
  }

  /** For leaving the field: what was typed there goes along. */
  const takeAlong = () => (text === shownText ? pending : readField())

  function choose(name: string) {
    const edits = takeAlong()
    if (!edits) return
    setPending(edits)
    setSection(name)
    show(textOf(name, edits))
  }

  function reset() {
    const { [section]: _dropped, ...others } = pending
    setPending(section === ALL ? {} : others)
    show(textOf(section, {}))
  }

  function submit() {
    const edits = takeAlong()
    if (!edits) return
    // The game may have gone on since it was drawn.
    const current = gameEngine.getGameState() ?? gameState
    const edited = { ...current, ...edits } as GameState
    const problem = findProblem(current, edited)
    if (problem) toast.show(problem, { customData: { type: 'error' } })
    else onSubmit(edited)

    function findProblem(before: GameState, after: GameState) {
      if (!gameEngine.isValidGameState(after)) return 'Invalid game state JSON.'
      // What the AI wrote doesn't always fit; only new errors are the editor's.
      const known = new Set(isValidGameState(before).errors)
      return isValidGameState(after).errors.find((fault) => !known.has(fault))
    }
  }

  return (
    <>
      <PageWrapper title="Valorn" size="$laptop">
        <Column gap="$2" paddingVertical="$2">
          <Column gap="$1">
            <Text>Total State Size: {(size.total / 2 ** 20).toFixed(2)} MB</Text>
            <Text>Embeddings: ({size.embeddings}% of total state size)</Text>
          </Column>
          <Row gap="$1" alignItems="center" flexWrap="wrap">
            <Text label>SECTION:</Text>
            <Box width={240} flexGrow={1}>
              <Select
                accessibilityLabel="Select state section"
                items={[{ label: 'All Sections', value: ALL }, ...size.sections]}
                value={section}
                onValueChange={choose}
              />
            </Box>
            <Button $isMobile={filling} onPress={save}>
              <Button.Text>Save Section</Button.Text>
            </Button>
            <Button $isMobile={filling} onPress={reset}>
              <Button.Text>Reset Section</Button.Text>
            </Button>
            <Button theme="primary" $isMobile={filling} onPress={submit}>
              <Button.Text>Submit All Changes</Button.Text>
            </Button>
          </Row>
          {error !== '' && <Text color="$redL1">{error}</Text>}
          {Object.keys(pending).length > 0 && <Text>Pending changes: {Object.keys(pending).join(', ')}</Text>}
          <TextArea
            aria-label="Edit state section"
            value={text}
            onChangeText={setText}
            width="100%"
            height={textHeight}
            fontFamily="$mono"
            autoCapitalize="none"
            autoCorrect={false}
            spellCheck={false}
          />
        </Column>
      </PageWrapper>
      <WideBar />
    </>
  )
}
