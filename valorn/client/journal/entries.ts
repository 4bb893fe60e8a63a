import type { GameState, Location, NPC } from '../../engine'

export const knownCharacters = ({ npcs }: GameState) =>
  Object.values(npcs)
    .filter(({ detailType, known }) => detailType === 'detailed' && known)
    .sort((one, other) => other.lastSeenTick - one.lastSeenTick)

/** Small places have no areas. */
export const lastSeenAt = ({ lastLocation, lastArea }: NPC) =>
  !lastArea || lastLocation === lastArea ? lastLocation : `${lastLocation} - ${lastArea}`

const lastVisit = ({ lastVisitedTick }: Location) => lastVisitedTick ?? 0

export const knownLocations = ({ locations }: GameState) =>
  Object.values(locations)
    .filter(
      ({ detailType, complexityType, known }) =>
        (detailType === 'detailed' || complexityType === 'complex') && known,
    )
    .sort((one, other) => lastVisit(other) - lastVisit(one))

/** Places that nobody has been to yet are marked by a tick below 0. */
export const wasVisited = (location: Location) => lastVisit(location) >= 0

/** "2/5"; the story may have led to more areas than are written down. */
export const areasVisited = ({ areas = {}, visitedAreas = [] }: Location) =>
  `${visitedAreas.length}/${Math.max(Object.keys(areas).length, visitedAreas.length)}`
