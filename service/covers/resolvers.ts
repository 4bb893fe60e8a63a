/*
 * Answers the queries and mutations about covers. The three mutations find a story by its short id
 * and leave the rest to changeCover; they differ in whether the picture is named outright or comes
 * from an upload.
 */
import { now } from '../clock'
import type { Adventure, Scenario, Story } from '../content/records'
import { owns } from '../content/rights'
import { adventureAt, scenarioAt } from '../content/stories'
import type { Person } from '../foundation/people'
import type { Context } from '../graphql/context'
import { refused } from '../graphql/answers'
import { searchCovers } from './searchCovers'
import { allowUpload, uploadedCover, uploadIdOf } from './uploads'

const notYours = refused('Only its author can change the cover of this story')

function changeCover<Kind extends Story>(story: Kind | undefined, person: Person, image?: string) {
  if (!story || !owns(person, story)) return notYours
  // Without this, an upload that isn't there yet would wipe the current cover.
  if (image === undefined) return refused('The picture has not arrived')
  story.image = image
  story.editedAt = now()
  // The key is scenario or adventure, the field under which the mutation's answer holds the story.
  return { success: true, message: 'Cover saved', [story.contentType]: story }
}

interface Upload {
  shortId: string
  uploadId: string
}

/**
 * changeCover stores no upload id: it is read back from the image, so it follows each change of
 * cover.
 */
const upload = { uploadId: ({ image }: Adventure | Scenario) => uploadIdOf(image) }

export const resolvers = {
  Query: {
    covers: (_: unknown, { search }: { search: string }) => searchCovers(search),
    uploadAllowance: (_: unknown, __: unknown, { person }: Context) => allowUpload(person),
  },
  Mutation: {
    updateAdventureImage: (
      _: unknown,
      { shortId, image }: { shortId: string; image: string },
      { person }: Context,
    ) => changeCover(adventureAt(shortId), person, image),
    updateAdventureUpload: (_: unknown, { shortId, uploadId }: Upload, { person }: Context) =>
      changeCover(adventureAt(shortId), person, uploadedCover(uploadId, person)),
    updateScenarioUpload: (_: unknown, { shortId, uploadId }: Upload, { person }: Context) =>
      changeCover(scenarioAt(shortId), person, uploadedCover(uploadId, person)),
  },
  Adventure: upload,
  Scenario: upload,
}
