import type { PickedPicture } from './readPicture'

/** A browser hands out an address that only it can fetch. */
export async function readPicture(address: string): Promise<PickedPicture> {
  const blob = await (await fetch(address)).blob()
  return {
    type: blob.type,
    bytes: async () => new Uint8Array(await blob.arrayBuffer()),
    asPart: (name) => new File([blob], name, { type: blob.type }),
  }
}
