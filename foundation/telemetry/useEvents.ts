export interface UserEvent {
  /** Area, object and what happened: "play_menu_continue_pressed". */
  eventName: string
  /** Where it started or what kind it was about: "profile_menu", "adventure". */
  eventVariation?: string
  metadata?: Record<string, unknown>
}

const events = {
  sendUserEvent: (_event: UserEvent) => {},
  sendSystemEvent: (_event: UserEvent) => {},
  sendExperimentEvent: (_event: { eventName: string; variation: string }) => {},
}

export const useEvents = () => events
