import type { CardAdventure, CardScenario } from '../../discovery/card/CardSearchable'
import type { Adventure, Scenario } from '../../story-record/useContent'

type Loaded<Card, Whole> = Card & Partial<Omit<Whole, keyof Card>>

/** A story on its page: what its card held at first, and all of it once it has loaded. */
export type PageContent = Loaded<CardAdventure, Adventure> | Loaded<CardScenario, Scenario>
