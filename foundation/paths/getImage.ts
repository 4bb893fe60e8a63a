import { config } from '../config/config'

/** The client's own pictures, and where the image-delivery service keeps each. */
const identifiers = new Map([
  ['quick-start-chest', 'quick-start-chest'],
  ['continue-book', 'continue-book'],
  ['multiplayer-pegs', 'multiplayer-pegs'],
  ['campaign-map', 'campaign-map'],
  ['random-template', 'random-template'],
  ['empty-template', 'empty-template'],
  ['fantasy-template', 'fantasy-template'],
  ['mystery-template', 'mystery-template'],
  ['zombie-template', 'zombie-template'],
  ['cyberpunk-template', 'cyberpunk-template'],
  ['apocalypse-template', 'apocalypse-template'],
  ['adventure-rune-wheel', 'adventure-rune-wheel'],
  ['wordmark', 'wordmark'],
  ['emblem', 'emblem'],
  ['mark', 'mark'],
  ['default-cover', 'cover-magic-openbook'],
  ['multiplayer-cover', 'cover-fantasy-campfire'],
  ['valorn-gates', 'cover-fantasy-castle-valorn-gates'],
  ['account-background', 'account-fantasy-castle'],
  ['reward-shine', 'reward-shine'],
  ['no-thanks', 'no-thanks'],
  ['gift-background', 'gift-magic-lanterns'],
  ['gift-thanks-background', 'gift-wholesome-village'],
  ['tribute-cover', 'cover-fantasy-inn-9'],
  ['tribute-banner', 'cover-fantasy-dragon-3'],
  ['maintenance-background', 'night-mere'],
])

/** The address of one of these pictures. An unknown name leaves its place empty, which shows no picture. */
export const getImage = (name: string, variant = '') =>
  `${config.IMAGE_DELIVERY_URL}/${identifiers.get(name) ?? ''}/${variant}`
