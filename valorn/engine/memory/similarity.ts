const lengths = new WeakMap<number[], number>()

/** From -1 to 1, higher for texts closer in meaning; 0 when one vector is missing, all zeros or unlike in size. */
export function getSimilarity(a: number[] | undefined, b: number[] | undefined) {
  if (!a || !b || a.length !== b.length) return 0
  return multiply(a, b) / (getLength(a) * getLength(b)) || 0
}

/** Whether this is the vector of a text, not the zeros that stand in for one that failed. */
export function hasMeaning(vector: number[] | undefined) {
  return Array.isArray(vector) && vector.some((value) => !!value)
}

/** A vector never changes, so its length is worked out once. That halves the work of a comparison. */
function getLength(vector: number[]) {
  const known = lengths.get(vector)
  if (known !== undefined) return known
  const length = Math.sqrt(multiply(vector, vector))
  lengths.set(vector, length)
  return length
}

function multiply(a: number[], b: number[]) {
  let sum = 0
  for (let index = 0; index < a.length; index++) sum += a[index] * b[index]
  return sum
}
