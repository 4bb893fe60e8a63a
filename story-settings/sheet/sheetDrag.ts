/** Pulled above its place, a sheet gives way less and less. */
export const follow = (distance: number) =>
  distance < 0 ? distance / (1 + Math.abs(distance) * 0.1) : distance

/** Dragged down by more than this, a sheet closes. */
export const closesAfter = (distance: number, screenHeight: number) => distance > screenHeight / 6
