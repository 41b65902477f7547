import type { ComponentType, ReactNode } from 'react'
import type { ModuleName } from '@/core/permissions'

export type Path = `/${string}`

/** Stands in front of a screen: a guard, with the module that it lets people view, or a provider that the screen reads. */
export type Wrapper = ComponentType<{ children: ReactNode }> & { module?: ModuleName }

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
