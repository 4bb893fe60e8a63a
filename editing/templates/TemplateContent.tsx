import { getImage } from '../../foundation/paths/getImage'
import { Button, Center, Column, Heading, hint, Image, LoadingFlame, Masonry, Text } from '../../kit'
import { emptyTemplate, randomTemplate, writtenTemplates } from './templates'
import { useCreateScenario } from './useCreateScenario'

/** The beginnings to choose from for a new scenario. */
export function TemplateContent() {
  const { createScenario, isCreating } = useCreateScenario()
  if (isCreating) {
    return (
      <Center height={400}>
        <LoadingFlame />
      </Center>
    )
  }
  return (
    <Column gap={16}>
      <Heading>Choose a template</Heading>
      <Text>These templates help you set up a scenario that you can play and share with others.</Text>
      <Masonry columns={[3, 3, 2, 2]} gap="$1">
        <TemplateButton
          name="Random"
          label="Random Scenario Template"
          imageName="random-template"
          backgroundOpacity={1}
          width={104}
          height={104}
          onPress={() => createScenario(randomTemplate(Math.random()))}
        />
        {[emptyTemplate, ...writtenTemplates].map((template) => (
          <TemplateButton
            key={template.name}
            name={template.name}
            imageName={template.imageName}
            scale={template.scale}
            width={80}
            height={64}
            onPress={() => createScenario(template)}
          />
        ))}
      </Masonry>
    </Column>
  )
}

interface TemplateButtonProps {
  name: string
  /** Read out in place of the name. */
  label?: string
  imageName: string
  backgroundOpacity?: number
  scale?: number
  width: number
  height: number
  onPress: () => void
}

function TemplateButton({
  name,
  label = name,
  imageName,
  backgroundOpacity = 0.5,
  scale,
  onPress,
  ...size
}: TemplateButtonProps) {
  return (
    <Button
      theme="core2"
      width="100%"
      height="$16"
      justifyContent="flex-end"
      aria-label={label}
      {...hint('Create a new Scenario')}
      onPress={onPress}
    >
      <Image
        src={getImage(imageName, 'blur100')}
        position="absolute"
        inset={0}
        opacity={backgroundOpacity}
        aria-hidden
      />
      <Button.Text textTransform="none" position="absolute" bottom="$1.5" left="$2">
        {name}
      </Button.Text>
      <Image
        src={getImage(imageName, 'public')}
        contentFit="contain"
        scale={scale}
        marginTop={-16}
        marginRight={-8}
        aria-hidden
        {...size}
      />
    </Button>
  )
}
