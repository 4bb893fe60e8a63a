import type Stack from 'expo-router/js-stack'
import type { ComponentProps } from 'react'

type Router = NonNullable<ComponentProps<typeof Stack>['UNSTABLE_router']>

interface Route {
  name: string
  params?: Record<string, unknown>
}

/** Whether it is about something else there: the names in square brackets tell one story or profile from another. */
const isAboutAnother = (shown: Route, asked: Route) =>
  asked.name === shown.name &&
  [...shown.name.matchAll(/\[(\w+)\]/g)].some(([, key]) => asked.params?.[key] !== shown.params?.[key])

/**
 * A link from outside would put another story or profile in the place of the one in front, and a comment begun there
 * would be gone. It opens a page above that one; only a changed query stays where it is.
 */
export const openAbove: Router = (original) => ({
  getStateForAction(state, action, options) {
    const shown = state.routes[state.index] as Route
    const isAbove = action.type === 'NAVIGATE' && isAboutAnother(shown, action.payload as Route)
    return original.getStateForAction(state, isAbove ? { ...action, type: 'PUSH' } : action, options)
  },
})
