import { closeBrackets, closeBracketsKeymap } from '@codemirror/autocomplete'
import { defaultKeymap, history, historyKeymap, indentWithTab } from '@codemirror/commands'
import { bracketMatching, codeFolding, foldGutter, foldKeymap, indentUnit } from '@codemirror/language'
import { linter, type Diagnostic } from '@codemirror/lint'
import { highlightSelectionMatches, search, searchKeymap } from '@codemirror/search'
import { EditorState, Transaction, type Extension } from '@codemirror/state'
import {
  drawSelection,
  EditorView,
  highlightActiveLine,
  highlightActiveLineGutter,
  keymap,
  lineNumbers,
} from '@codemirror/view'
import { indentationMarkers } from '@replit/codemirror-indentation-markers'
import { showMinimap } from '@replit/codemirror-minimap'
import { jsonc } from '@shopify/lang-jsonc'
import { format, parse, printParseErrorCode, type ParseError } from 'jsonc-parser'

import { colouredBrackets, visibleSpace } from './decorations'
import { colourTheme, loadFont } from './looks'
import { applyChanges, type Change, type Order, type Report } from './messages'

// Runs in a page of its own: in a web view on phones, in a frame in browsers.

declare const ReactNativeWebView: { postMessage: (text: string) => void } | undefined

const isInWebView = typeof ReactNativeWebView !== 'undefined'

function tell(report: Report) {
  if (isInWebView) ReactNativeWebView!.postMessage(JSON.stringify(report))
  else window.parent.postMessage(report, '*')
}

/** With a map beside it, a longer text makes each key wait. */
const LONGEST_WITH_MAP = 200_000

let view: EditorView | undefined

const isFromApp = Transaction.remote

function open({ text, language, look, label }: Extract<Order, { kind: 'open' }>) {
  const isRich = look === 'quillmere-code-rich'
  const isJson = language === 'json'
  view?.destroy()
  view = new EditorView({
    parent: document.body,
    state: EditorState.create({
      doc: text,
      extensions: [
        colourTheme(look),
        EditorView.contentAttributes.of({ 'aria-label': label }),
        EditorView.lineWrapping,
        EditorState.tabSize.of(2),
        indentUnit.of('  '),
        lineNumbers(),
        foldGutter(),
        codeFolding(),
        history(),
        drawSelection(),
        bracketMatching(),
        closeBrackets(),
        search({ top: true }),
        highlightSelectionMatches(),
        isJson ? jsonc() : [],
        isRich ? richExtensions(text, isJson) : [],
        keymap.of([
          { key: 'Mod-s', preventDefault: true, run: save },
          ...closeBracketsKeymap,
          ...searchKeymap,
          ...foldKeymap,
          ...historyKeymap,
          ...defaultKeymap,
          indentWithTab,
        ]),
        EditorView.updateListener.of(({ docChanged, changes, transactions }) => {
          if (!docChanged || transactions.every((one) => one.annotation(isFromApp))) return
          const edits: Change[] = []
          changes.iterChanges((from, to, _, __, insert) =>
            edits.push({ from, to, insert: insert.toString() }),
          )
          tell({ kind: 'changed', changes: edits })
        }),
      ],
    }),
  })
  widthObserver.disconnect()
  widthObserver.observe(view.contentDOM)
}

/** The map beside the text makes it narrower without the editor taking note. */
const widthObserver = new ResizeObserver(() => view?.requestMeasure())

function richExtensions(text: string, isJson: boolean): Extension {
  return [
    highlightActiveLine(),
    highlightActiveLineGutter(),
    visibleSpace,
    indentationMarkers({ colors: { dark: '#3B4048', activeDark: '#C8C8C859' } }),
    text.length <= LONGEST_WITH_MAP
      ? showMinimap.of({
          create: () => ({ dom: document.createElement('div') }),
          displayText: 'blocks',
          showOverlay: 'mouse-over',
        })
      : [],
    isJson
      ? [
          colouredBrackets,
          linter(findErrors, { delay: 400 }),
          keymap.of([{ key: 'Mod-k', preventDefault: true, run: formatDocument }]),
          EditorView.domEventHandlers({ paste: () => void setTimeout(formatPasted) }),
        ]
      : [],
  ]
}

function save() {
  tell({ kind: 'save' })
  return true
}

/** Comments are no errors. */
function errorsIn(text: string) {
  const errors: ParseError[] = []
  if (text.trim()) parse(text, errors, { allowTrailingComma: false })
  return errors
}

function findErrors({ state }: EditorView): Diagnostic[] {
  return errorsIn(state.doc.toString()).map(({ error, offset, length }) => ({
    from: Math.min(offset, state.doc.length),
    to: Math.min(offset + length, state.doc.length),
    severity: 'error',
    message: printParseErrorCode(error).replace(/(?!^)([A-Z])/g, (letter) => ` ${letter.toLowerCase()}`),
  }))
}

function formatDocument(view: EditorView) {
  const { state } = view
  const text = state.doc.toString()
  const edits = format(text, undefined, { tabSize: 2, insertSpaces: true })
  const formatted = applyChanges(
    text,
    edits.map(({ offset, length, content }) => ({ from: offset, to: offset + length, insert: content })),
  )
  if (formatted !== text) {
    const anchor = Math.min(state.selection.main.anchor, formatted.length)
    view.dispatch({ changes: { from: 0, to: text.length, insert: formatted }, selection: { anchor } })
  }
  return true
}

function formatPasted() {
  if (view && errorsIn(view.state.doc.toString()).length === 0) formatDocument(view)
}

function obey(order: Order) {
  if (order.kind === 'open') open(order)
  else {
    view?.dispatch({
      changes: { from: 0, to: view.state.doc.length, insert: order.text },
      annotations: isFromApp.of(true),
    })
  }
}

Object.assign(window, { obey })
if (!isInWebView) {
  window.addEventListener('message', ({ source, data }) => {
    if (source === window.parent) obey(data)
  })
}
// The editor measures its lines when it opens.
void loadFont().finally(() => tell({ kind: 'ready' }))
