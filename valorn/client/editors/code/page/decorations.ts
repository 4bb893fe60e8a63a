import { syntaxTree } from '@codemirror/language'
import { RangeSetBuilder } from '@codemirror/state'
import { Decoration, EditorView, ViewPlugin, type DecorationSet, type ViewUpdate } from '@codemirror/view'

import { bracketColours } from './looks'

type Mark = (from: number, to: number, decoration: Decoration) => void

/** Decorates what is in sight, from its beginning to its end. */
const decorate = (draw: (view: EditorView, from: number, to: number, mark: Mark) => void) =>
  ViewPlugin.fromClass(
    class {
      decorations: DecorationSet
      constructor(view: EditorView) {
        this.decorations = this.draw(view)
      }
      update(update: ViewUpdate) {
        const isParsed = syntaxTree(update.startState) !== syntaxTree(update.state)
        if (update.docChanged || update.viewportChanged || isParsed) this.decorations = this.draw(update.view)
      }
      draw(view: EditorView) {
        const builder = new RangeSetBuilder<Decoration>()
        for (const { from, to } of view.visibleRanges) draw(view, from, to, builder.add.bind(builder))
        return builder.finish()
      }
    },
    { decorations: (plugin) => plugin.decorations },
  )

const bracketMarks = bracketColours.map((color) =>
  Decoration.mark({ attributes: { style: `color: ${color}` } }),
)

/** Brackets that belong together have the same colour. */
export const colouredBrackets = decorate((view, from, to, mark) => {
  syntaxTree(view.state).iterate({
    from,
    to,
    enter({ name, from: start, to: end, node }) {
      if (!/^[[\]{}]$/.test(name) || start < from) return
      let depth = -1
      for (let parent = node.parent; parent; parent = parent.parent) {
        if (parent.name === 'Object' || parent.name === 'Array') depth++
      }
      mark(start, end, bracketMarks[Math.max(0, depth) % bracketMarks.length])
    },
  })
})

const blank = Decoration.mark({ class: 'cm-whitespace cm-blank' })
const tab = Decoration.mark({ class: 'cm-whitespace cm-tab' })

/** All white space but the single blanks between words. */
export const visibleSpace = [
  decorate((view, from, to, mark) => {
    const text = view.state.sliceDoc(from, to)
    for (const { 0: found, index } of text.matchAll(/\t|^ +| {2,}| +$/gm)) {
      for (let place = 0; place < found.length; place++) {
        const start = from + index + place
        mark(start, start + 1, found === '\t' ? tab : blank)
      }
    }
  }),
  EditorView.theme({
    '.cm-blank::before': { content: '"·"', position: 'absolute', pointerEvents: 'none' },
    '.cm-tab::before': { content: '"→"', position: 'absolute', pointerEvents: 'none' },
  }),
]
