const tables: Table<{ id: string }>[] = []

/** Records by id, in memory. They are made by `seed` when first asked for, and anew after a reset. */
export class Table<Row extends { id: string }> {
  private rows?: Map<string, Row>

  constructor(
    readonly name: string,
    private readonly seed: () => Row[],
  ) {
    tables.push(this as unknown as Table<{ id: string }>)
  }

  private get byId() {
    this.rows ??= new Map(this.seed().map((row) => [row.id, row]))
    return this.rows
  }

  get(id: string | null | undefined) {
    return id ? this.byId.get(id) : undefined
  }

  all() {
    return [...this.byId.values()]
  }

  find(matches: (row: Row) => boolean) {
    return this.all().find(matches)
  }

  add(row: Row) {
    this.byId.set(row.id, row)
    return row
  }

  remove(id: string) {
    return this.byId.delete(id)
  }

  reset() {
    this.rows = undefined
  }
}

export const tableNamed = (name: string) => tables.find((table) => table.name === name)

let made = 0
/** Those below are for what is there from the start. */
const FIRST_NUMBER = 1_000_000

/** An id that nothing else has, and the same for the same doings after each reset. */
export const newId = (prefix: string) => `${prefix}-${++made}`

/** For what goes by whole numbers, in the order in which it was made. */
export const newNumber = () => String(FIRST_NUMBER + ++made)

export function resetTables() {
  made = 0
  for (const table of tables) table.reset()
}
