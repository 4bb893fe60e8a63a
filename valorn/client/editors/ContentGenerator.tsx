import {
  Box,
  BusyButton,
  Column,
  Field,
  GrowingTextArea,
  Heading,
  Select,
  Text,
  TextArea,
  useAfterCorrection,
} from '../../../kit'
import { RichConfigEditor } from './code/RichConfigEditor'
import type { ContentKind, useContentGenerator } from './useContentGenerator'

const kinds: { value: ContentKind; label: string }[] = [
  { value: 'generatePerks', label: 'Generate Perks' },
  { value: 'generateLocations', label: 'Generate Locations' },
  { value: 'generateNPCs', label: 'Generate NPCs' },
  { value: 'generateClasses', label: 'Generate Classes' },
  { value: 'generateSkills', label: 'Generate Skills' },
]

/** What the AI writes here is copied into the world's sections by hand. */
export function ContentGenerator({ generator }: { generator: ReturnType<typeof useContentGenerator> }) {
  const { generated, isGenerating } = generator
  const generate = useAfterCorrection(generator.generate)
  return (
    <Column gap="$3" padding="$3">
      <Heading small>Content Generator</Heading>
      <Select
        accessibilityLabel="Select generation task"
        items={kinds}
        value={generator.kind}
        onValueChange={(picked) => generator.setKind(picked as ContentKind)}
      />
      <Field label="World Context">
        <TextArea
          aria-label="World Context"
          editable={false}
          opacity={0.6}
          fontFamily="$mono"
          value={generator.worldContext}
        />
      </Field>
      <Field label="Generation Instructions">
        <GrowingTextArea
          aria-label="Generation Instructions"
          minHeight="$13"
          placeholder="Enter specific instructions for what to generate..."
          value={generator.instructions}
          onChangeText={generator.setInstructions}
        />
      </Field>
      <Field label="Additional Message">
        <TextArea
          aria-label="Additional Message"
          placeholder="Enter any additional details or requirements..."
          value={generator.addition}
          onChangeText={generator.setAddition}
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
              onChangeText={generator.editGenerated}
            />
          </Box>
        ) : (
          <Text color="$coreA8">No content generated yet</Text>
        )}
      </Field>
    </Column>
  )
}
