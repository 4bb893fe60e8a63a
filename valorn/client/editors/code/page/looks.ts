import { HighlightStyle, syntaxHighlighting } from '@codemirror/language'
import type { Extension } from '@codemirror/state'
import { EditorView } from '@codemirror/view'
import { tags } from '@lezer/highlight'
import font from '@expo-google-fonts/ibm-plex-mono/400Regular/IBMPlexMono_400Regular.ttf'

import type { Look } from './messages'

interface Colours {
  background: string
  foreground: string
  currentLine?: string
  cursor?: string
  lineNumber?: string
  currentLineNumber?: string
  selection?: string
  key: string
  string: string
  number: string
  keyword: string
  /** Absent where brackets are coloured by their depth. */
  delimiter?: string
}

const colours: Record<Look, Colours> = {
  'quillmere-code': {
    background: '#1B1F22',
    foreground: '#606168',
    key: '#F8AE2C',
    string: '#F8AE2C',
    number: '#6CC7A6',
    keyword: '#EF4444',
    delimiter: '#6CC7A6',
  },
  'quillmere-code-rich': {
    background: '#282C34',
    foreground: '#ABB2BF',
    currentLine: '#2C313A',
    cursor: '#528BFF',
    lineNumber: '#495162',
    currentLineNumber: '#6B7380',
    selection: '#3E4451',
    key: '#61AFEF',
    string: '#98C379',
    number: '#E5C07B',
    keyword: '#C678DD',
  },
}

/** The colours of brackets by how deep they lie. */
export const bracketColours = ['#FFD700', '#DA70D6', '#179FFF']

export function colourTheme(look: Look): Extension {
  const { key, string, number, keyword, delimiter, ...editor } = colours[look]
  const isRich = look === 'quillmere-code-rich'
  return [
    EditorView.theme(
      {
        '&': { height: '100vh', fontSize: '14px', color: '#FFFFFF', backgroundColor: editor.background },
        '&.cm-focused': { outline: 'none' },
        '.cm-scroller': { fontFamily: 'IBMPlexMono, monospace', lineHeight: isRich ? '1.6' : '1.5' },
        '.cm-content': {
          padding: isRich ? '16px 0' : '4px 0',
          caretColor: editor.cursor ?? '#AEAFAD',
        },
        '.cm-cursor': { borderLeftColor: editor.cursor ?? '#AEAFAD', borderLeftWidth: '2px' },
        '.cm-gutters': {
          color: editor.lineNumber ?? '#858585',
          backgroundColor: editor.background,
          border: 'none',
        },
        '.cm-lineNumbers .cm-gutterElement': { minWidth: isRich ? '4ch' : '3ch' },
        '.cm-activeLine': { backgroundColor: editor.currentLine ?? 'transparent' },
        '.cm-activeLineGutter': {
          color: editor.currentLineNumber ?? '#C6C6C6',
          backgroundColor: editor.currentLine ?? 'transparent',
        },
        '&.cm-focused > .cm-scroller > .cm-selectionLayer .cm-selectionBackground, .cm-selectionBackground': {
          backgroundColor: editor.selection ?? '#264F78',
        },
        '.cm-selectionMatch': { backgroundColor: `${editor.selection ?? '#575757'}B8` },
        '&.cm-focused .cm-matchingBracket': { backgroundColor: 'transparent', outline: '1px solid #888888' },
        '.cm-whitespace': { color: `${editor.foreground}55`, position: 'relative' },
        '.cm-panels, .cm-tooltip': { color: '#FFFFFF', backgroundColor: '#21252B', border: 'none' },
        '.cm-panel.cm-search': { padding: '8px 40px 8px 12px' },
        '.cm-panel.cm-search label': { fontSize: 'inherit', verticalAlign: 'middle' },
        '.cm-panel.cm-search [type=checkbox]': { verticalAlign: 'middle', accentColor: '#F8AE2C' },
        '.cm-panel.cm-search [name=close]': { top: '8px', right: '12px', color: 'inherit', fontSize: '20px' },
        '.cm-panels *': { fontFamily: 'IBMPlexMono, monospace' },
        '.cm-textfield, .cm-button': {
          padding: '6px 10px',
          border: '1px solid #3E4451',
          borderRadius: '6px',
          fontSize: 'inherit',
        },
        '.cm-textfield': { backgroundColor: editor.background },
        '.cm-button': { backgroundImage: 'none', backgroundColor: '#3E4451', cursor: 'pointer' },
        '.cm-foldPlaceholder': { color: editor.foreground, backgroundColor: 'transparent', border: 'none' },
      },
      { dark: true },
    ),
    syntaxHighlighting(
      HighlightStyle.define([
        { tag: tags.invalid, color: '#F44747' },
        { tag: tags.comment, color: '#666D75' },
        { tag: tags.propertyName, color: key },
        { tag: tags.string, color: string },
        { tag: tags.number, color: number },
        { tag: [tags.bool, tags.null, tags.keyword], color: keyword },
        ...(delimiter ? [{ tag: [tags.separator, tags.squareBracket, tags.brace], color: delimiter }] : []),
      ]),
    ),
  ]
}

/** The app's own typeface; the page can't reach the one that the app has loaded. */
export async function loadFont() {
  const style = document.createElement('style')
  style.textContent = `@font-face { font-family: IBMPlexMono; src: url(${font}) } body { margin: 0; background: #1B1F22 }`
  document.head.append(style)
  await document.fonts.load('14px IBMPlexMono')
}
