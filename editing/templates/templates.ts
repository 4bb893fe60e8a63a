export interface Template {
  name: string
  title: string
  /** Of its picture, by `getImage`. */
  imageName: string
  prompt: string
  authorsNote?: string
  /** How much larger than its frame the picture is drawn. */
  scale: number
}

export const emptyTemplate: Template = {
  name: 'Empty',
  title: '',
  imageName: 'empty-template',
  prompt: '',
  scale: 1.3,
}

export const writtenTemplates: Template[] = [
  {
    name: 'Fantasy',
    title: 'Fantasy',
    imageName: 'fantasy-template',
    prompt:
      'You are a knight who lives in the kingdom of Corvale. You carry a silver sword and a dented shield. Your quest: to slay an evil dragon.',
    authorsNote: 'Writing style: elegant, dramatic, vivid. Theme: magic, quests, old oaths.',
    scale: 1,
  },
  {
    name: 'Mystery',
    title: 'Mystery',
    imageName: 'mystery-template',
    prompt:
      'You are a detective who lives in the city of Corvale. You carry a notebook and a lamp. You enter a crime scene where a dead body waits.',
    authorsNote:
      'Writing style: suspenseful, crisp, vivid. Theme: clues, secrets, hidden motives, unreliable witnesses, guilt.',
    scale: 1.1,
  },
  {
    name: 'Zombie',
    title: 'Zombie',
    imageName: 'zombie-template',
    prompt:
      'You are a survivor of the zombie apocalypse who lives in an empty school. You carry a crowbar and a torch. You search a shop for food and hear a noise.',
    authorsNote: 'Writing style: gritty, ominous, vivid. Theme: survival, hunger, undead.',
    scale: 1.5,
  },
  {
    name: 'Cyberpunk',
    title: 'Cyberpunk',
    imageName: 'cyberpunk-template',
    prompt:
      'You are a hacker who lives under the towers of Corvale. You carry a deck and an old key. You break into the mainframe of a megacorporation.',
    authorsNote: 'Writing style: gritty, suspenseful, vivid. Theme: neon, hacks, corporations.',
    scale: 1.2,
  },
  {
    name: 'Apocalyptic',
    title: 'Apocalyptic',
    imageName: 'apocalypse-template',
    prompt:
      'You are a survivor in a world that war has destroyed, and you live in a bunker. You carry a rifle and a map. You comb the ruins for food and hear a noise.',
    authorsNote: 'Writing style: gritty, ominous, vivid. Theme: dust, scarcity, survival, unlikely allies.',
    scale: 1.3,
  },
]

/** `random` is from 0 up to, but not including, 1. */
export const randomTemplate = (random: number) =>
  writtenTemplates[Math.floor(random * writtenTemplates.length)]
