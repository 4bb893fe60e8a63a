import { toaster } from '../../kit'

/** In milliseconds. */
const UNNOTICED = 500

/** Tells people what they wait for, unless it is done at once. */
export function tellSaving<Result>(saving: Promise<Result>) {
  const notice = setTimeout(() => toaster.show('Saving your latest changes…'), UNNOTICED)
  return saving.finally(() => clearTimeout(notice))
}
