import type { ComponentType, ReactNode } from 'react'

export type Path = `/${string}`

/** Stands in front of a screen: a guard, or a provider that the screen reads. */
export type Wrapper = ComponentType<{ children: ReactNode }>

export interface ScreenRoute {
  path: Path
  /** Loads the screen when somebody first goes there; its default export is drawn without properties. */
  screen: () => Promise<{ default: ComponentType }>
  wrapper?: Wrapper
}

export interface RedirectRoute {
  path: Path
  redirect: Path
}

/**
 * What a room offers in its routes.ts, each path in full. Everything below /dashboard stands behind the sign-in and in the
 * dashboard's frame, everything below /dashboard/pos also has the POS branch; the order does not matter.
 */
export type RoomRoutes = readonly (ScreenRoute | RedirectRoute)[]
