/*
 * Guards the text that getGameStateText returns: it is a plain string which the compiler never
 * checks, so this test reads it with patterns and checks the order and number of its declarations.
 */
import { getGameStateText } from './gameStateText'

test('the text declares every record before another one uses it', () => {
  const text = getGameStateText()
  const declared = new Set<string>()
  // The body runs from the equals sign to the next line that starts with const or a block comment.
  // The second ending matters for the last record: no const follows it, so without the heading
  // above the export list it would not match at all.
  for (const [, name, body] of text.matchAll(/^const (\w+_Dynamic) =([^]*?)(?=^const|^\/\*)/gm)) {
    const used = body.match(/\w+_Dynamic/g) ?? []
    // A record's own name joins the set only after this check, so a record that refers to itself
    // fails just like one that refers to a later record.
    expect(used.filter((other) => !declared.has(other))).toEqual([])
    declared.add(name)
  }
  // If the pattern matched nothing, the loop would pass without checking anything; the exact count
  // rules that out. Adding or removing a record in the text means changing this number, and the
  // next one if its exported type comes or goes too.
  expect(declared.size).toBe(74)
  expect(text.match(/^export type/gm)).toHaveLength(57)
})
