import { config } from '../config/config'

/** The client's own pictures; the image-delivery service keeps each under its name. */
const namedImages = [
  'quick-start-chest',
  'continue-book',
  'multiplayer-pegs',
  'campaign-map',
  'random-template',
  'empty-template',
  'fantasy-template',
  'mystery-template',
  'zombie-template',
  'cyberpunk-template',
  'apocalypse-template',
  'adventure-rune-wheel',
  'default-cover',
  'account-background',
  'maintenance-background',
  'emblem',
  'wordmark',
]

/** The address of one of these pictures. An unknown name leaves its place empty, which shows no picture. */
export function getImage(name: string, variant = '') {
  return `${config.IMAGE_DELIVERY_URL}/${namedImages.includes(name) ? name : ''}/${variant}`
}
