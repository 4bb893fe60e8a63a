import * as z from 'zod'

// Hermes can't compile code at run time, so zod must not try to.
z.config({ jitless: true })

export const text = z.string()
export const number = z.number()
export const flag = z.boolean()
export const texts = z.array(text)
export const numbers = z.array(number)

/** The vector of a text. A long game holds millions of these numbers, too many for a codec each. */
export const vector = z.custom<number[]>(
  (value) => Array.isArray(value) && value.every(Number.isFinite),
  'Invalid input: expected a list of numbers',
)

/** An open record. Members that `shape` doesn't declare pass the test and stay, though the type hides them. */
export function record<Shape extends z.ZodRawShape>(shape: Shape) {
  return z.looseObject(shape) as unknown as z.ZodObject<Shape>
}

export function mapOf<Value extends z.ZodType>(value: Value) {
  return z.record(text, value)
}

export const freeObject = mapOf(z.unknown())

/** Keeps the codec's test, but gives the record the type that the engine works with. */
export function typed<Type>(codec: z.ZodType) {
  return codec as z.ZodType<Type>
}
