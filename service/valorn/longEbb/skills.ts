/*
 * Defines the 24 skills of this world together with the gear that goes with them. The local helper
 * turns positional arguments into a WorldSkill, and carrying from records turns a plain map of
 * item names and counts into the value for startingItems. The list is built once at load and runs
 * in groups by type: combat, physical, craft, lore, social and calling.
 */
import type { WorldSkill } from '../../../valorn/engine'
import { carrying } from './records'

/**
 * Attribute and type are plain strings side by side, so swapping them or misspelling one still
 * compiles; the ability comes first ('agility'), then the group ('combat'). Leaving out the last
 * argument gives an empty object, made anew for that call, so code that loops over startingItems
 * finds nothing instead of undefined. Persuasion is built that way and brings no items.
 */
const skill = (
  name: string,
  attribute: string,
  type: string,
  description: string,
  startingItems: WorldSkill['startingItems'] = {},
): WorldSkill => ({ name, attribute, type, description, startingItems })

/**
 * The numbers are amounts: bows come with one 'whalebone bow!' and twenty of 'reed arrow'. The
 * exclamation mark is part of the key handed to carrying and stands on the weapons and the shield
 * of the combat group, not on the arrows, so keep it when renaming an item. Some entries spread
 * the result of carrying into a new object and others pass it on directly; the items come out the
 * same. Skill names are unique here, and a new entry should keep them so.
 */
export const skills: WorldSkill[] = [
  skill('blades', 'agility', 'combat', 'Gutting knives, cutlasses and whatever else has an edge.', {
    ...carrying({ 'gutting knife!': 1 }),
  }),
  skill('spears', 'strength', 'combat', 'Boathooks, harpoons and gaffs, kept between you and the trouble.', {
    ...carrying({ 'boathook!': 1 }),
  }),
  skill('brawling', 'strength', 'combat', 'Fists, elbows, furniture.', {
    ...carrying({ 'knuckle rope!': 1 }),
  }),
  skill('bows', 'agility', 'combat', 'Bows, crossbows and slings, and the patience to wait for the shot.', {
    ...carrying({ 'whalebone bow!': 1, 'reed arrow': 20 }),
  }),
  skill('shields', 'endurance', 'combat', 'Standing where the blow will land, on purpose.', {
    ...carrying({ 'hatch shield!': 1 }),
  }),

  skill(
    'climbing',
    'agility',
    'physical',
    'Masts, hulls, cliffs and drainpipes.',
    carrying({ 'coil of rope': 1 }),
  ),
  skill('diving', 'endurance', 'physical', 'Holding your breath: in brine pools, in bad air, in company.', {
    ...carrying({ 'goggles of horn': 1 }),
  }),
  skill(
    'sneaking',
    'agility',
    'physical',
    'Not being there when somebody looks.',
    carrying({ 'soft shoes': 1 }),
  ),
  skill('tracking', 'wits', 'physical', 'Reading sand, mud and bent grass, and finding supper by it.', {
    ...carrying({ snare: 2 }),
  }),

  skill(
    'salvage',
    'wits',
    'craft',
    'Knowing what a wreck holds, what holds the wreck up, and which to leave.',
    {
      ...carrying({ 'wrecking bar': 1 }),
    },
  ),
  skill('tinkering', 'wits', 'craft', "Locks, pumps, clocks, and other people's broken things.", {
    ...carrying({ 'roll of tools': 1 }),
  }),
  skill('brewing', 'wits', 'craft', 'Oils, salves, poisons and a drinkable beer.', {
    ...carrying({ 'kelp salve': 2 }),
  }),
  skill('carpentry', 'strength', 'craft', 'Planks, joints, doors, and stopping a roof from coming down.', {
    ...carrying({ 'caulking mallet': 1 }),
  }),
  skill('lampcraft', 'wits', 'craft', 'Lenses and flame: light that burns, blinds, hides or reveals.', {
    ...carrying({ 'storm lantern': 1, 'flask of oil': 3 }),
  }),

  skill('navigation', 'wits', 'lore', 'Where you are, where that is, and what lies between.', {
    ...carrying({ 'pocket compass': 1 }),
  }),
  skill('letters', 'wits', 'lore', 'Old hands, cargo marks, contracts and what they leave out.', {
    ...carrying({ 'grease pencil': 1 }),
  }),
  skill('healing', 'will', 'lore', 'Stitches, splints, fevers, and a voice that people believe.', {
    ...carrying({ bandage: 4 }),
  }),

  skill(
    'bargaining',
    'charm',
    'social',
    'Getting it for less and leaving them pleased.',
    carrying({ 'tin shilling': 15 }),
  ),
  skill('persuasion', 'charm', 'social', 'Getting people to want what is good for them, or for you.'),
  skill(
    'deception',
    'charm',
    'social',
    'Lies, disguises and a straight face.',
    carrying({ 'second hat': 1 }),
  ),
  skill('singing', 'charm', 'social', 'Shanties, laments and holding a room.', carrying({ squeezebox: 1 })),

  skill('tidecalling', 'will', 'calling', 'Leaning on the pull that the sea left behind. It costs tide.', {
    ...carrying({ 'moon knot': 1 }),
  }),
  skill('bellringing', 'will', 'calling', 'Notes that steady, wake, warn or shatter. It costs tide.', {
    ...carrying({ 'hand bell': 1 }),
  }),
  skill('deadspeech', 'will', 'calling', 'Talking with what the sea kept. They answer. It costs tide.', {
    ...carrying({ 'drowned coin': 1 }),
  }),
]
