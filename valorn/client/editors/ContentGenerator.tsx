import { useState } from 'react'

import {
  Box,
  BusyButton,
  Column,
  Field,
  Heading,
  Select,
  Text,
  TextArea,
  useToastController,
} from '../../../kit'
import { generateContentInstructions } from '../../engine'
import { useValornState } from '../state/ValornState'
import { RichConfigEditor } from './code/RichConfigEditor'
import type { Language } from './code/page/messages'

type Kind = keyof typeof generateContentInstructions

const kinds: { value: Kind; label: string }[] = [
  { value: 'generatePerks', label: 'Generate Perks' },
  { value: 'generateLocations', label: 'Generate Locations' },
  { value: 'generateNPCs', label: 'Generate NPCs' },
  { value: 'generateClasses', label: 'Generate Classes' },
  { value: 'generateSkills', label: 'Generate Skills' },
]

interface Generated {
  text: string
  language: Language
}

/** Has the AI write perks, places and more for a world, to be copied from here into its sections. */
export function ContentGenerator({ worldBackground }: { worldBackground: string }) {
  const { gameEngine } = useValornState()
  const toast = useToastController()
  const [kind, setKind] = useState<Kind>('generatePerks')
  const [instructions, setInstructions] = useState({ ...generateContentInstructions })
  const [addition, setAddition] = useState('')
  const [generated, setGenerated] = useState<Generated>({ text: '', language: 'json' })
  const [isGenerating, setIsGenerating] = useState(false)
  const worldContext = worldBackground && `World Background: ${worldBackground}`

  async function generate() {
    setIsGenerating(true)
    const { result } = await gameEngine.runAITask({
      task: 'generateWorldContent',
      instructions: instructions[kind],
      messages: [
        { role: 'user', content: `World Context: ${worldContext}` },
        { role: 'user', content: addition },
      ],
      devMode: true,
    })
    setIsGenerating(false)
    const text = String(result)
      .replace(/END JSON\s*$/i, '')
      .trim()
    if (!text) {
      toast.show('Failed to generate content', { customData: { type: 'error' } })
      return
    }
    setGenerated({ text, language: isJson(text) ? 'json' : 'text' })
    toast.show('Content generated successfully', { customData: { type: 'success' } })
  }

  return (
    <Column gap="$3" padding="$3">
      <Heading small>Content Generator</Heading>
      <Select
        accessibilityLabel="Select generation task"
        items={kinds}
        value={kind}
        onValueChange={(picked) => setKind(picked as Kind)}
      />
      <Field label="World Context">
        <TextArea
          aria-label="World Context"
          editable={false}
          opacity={0.6}
          fontFamily="$mono"
          value={worldContext}
        />
      </Field>
      <Field label="Generation Instructions">
        <TextArea
          aria-label="Generation Instructions"
          height="$28"
          placeholder="Enter specific instructions for what to generate..."
          value={instructions[kind]}
          onChangeText={(text) => setInstructions({ ...instructions, [kind]: text })}
        />
      </Field>
      <Field label="Additional Message">
        <TextArea
          aria-label="Additional Message"
          placeholder="Enter any additional details or requirements..."
          value={addition}
          onChangeText={setAddition}
        />
      </Field>
      <BusyButton
        theme="primary"
        icon="wand"
        label={isGenerating ? 'Generating...' : 'Generate Content'}
        isBusy={isGenerating}
        {...(isGenerating && { opacity: 0.5 })}
        onPress={generate}
      />
      <Field label="Generated Content">
        {generated.text ? (
          <Box height={400} borderRadius="$1" overflow="hidden">
            <RichConfigEditor
              key={generated.language}
              value={generated.text}
              language={generated.language}
              onChangeText={(text) => setGenerated({ ...generated, text })}
            />
          </Box>
        ) : (
          <Text color="$coreA8">No content generated yet</Text>
        )}
      </Field>
    </Column>
  )
}

function isJson(text: string) {
  try {
    JSON.parse(text)
    return true
  } catch {
    return false
  }
}
