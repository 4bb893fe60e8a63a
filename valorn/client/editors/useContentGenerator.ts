/*
 * Holds the state of a form that has the AI write world content, and runs that task on the engine.
 * The chosen kind picks one text out of a set of editable instructions, and the world background
 * and the person's addition follow it as two user messages. The answer is trimmed, given a
 * language and kept as text that can be edited, while a toast tells how it went.
 */
import { useState } from 'react'

import { useToastController } from '../../../kit'
import { generateContentInstructions } from '../../engine'
import { useValornState } from '../state/ValornState'
import { languageOf } from './code/languageOf'
import type { Language } from './code/page/messages'

export type ContentKind = keyof typeof generateContentInstructions

interface Generated {
  text: string
  language: Language
}

/** Has the AI write perks, places and more for a world. */
export function useContentGenerator(worldBackground = '') {
  const { gameEngine } = useValornState()
  const toast = useToastController()
  const [kind, setKind] = useState<ContentKind>('generatePerks')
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
    // A closing marker is cut in upper or lower case, so '{"a": 1} end json' leaves '{"a": 1}'. If
    // nothing else was answered, the text generated before stays.
    const text = String(result)
      .replace(/END JSON\s*$/i, '')
      .trim()
    if (!text) {
      toast.show('Failed to generate content', { customData: { type: 'error' } })
      return
    }
    setGenerated({ text, language: languageOf(text) })
    toast.show('Content generated successfully', { customData: { type: 'success' } })
  }

  return {
    worldContext,
    kind,
    setKind,
    instructions: instructions[kind],
    // Replaces the text of the chosen kind only, so edits made for the other kinds are still there
    // on return.
    setInstructions: (text: string) => setInstructions({ ...instructions, [kind]: text }),
    addition,
    setAddition,
    generated,
    editGenerated: (text: string) => setGenerated({ ...generated, text }),
    isGenerating,
    generate,
  }
}
