import type { LucideIcon } from 'lucide-react'
import type { ComponentType } from 'react'
import type { usePermissions } from '@/core/permissions'
import type { ModuleName } from '@/core/permissions'

export interface WidgetRights extends ReturnType<ReturnType<typeof usePermissions>['getDashboardVisibility']> {
  hasModuleAccess: (module: ModuleName) => boolean
}

/**
 * A piece of the dashboard. It stands in a folder of its own below `widgets`, whose widget.ts gives it as
 * `export default widget({ … })`; nothing else has to name it but its text, `dashboard.widgets.<id>`.
 */
export interface Widget<Data = unknown> {
  /** under which people's layouts know it */
  id: string
  /** its place until somebody arranges the dashboard */
  place: number
  Icon: LucideIcon
  /** how it goes now; what waits for this person; above that, what he is to answer */
  area: 'now' | 'waits' | 'asks'
  /** everybody's without it */
  isPermitted?: (rights: WidgetRights) => boolean
  read: (organizationId: string) => Promise<Data>
  /** how often it is read anew while it is shown */
  everyMs?: number
  /** There is nothing to say: its room is left to others. */
  isEmpty?: (data: Data) => boolean
  View: ComponentType<{ data: Data }>
}

/** Holds the parts of a widget to what it reads. */
export const widget = <Data>(parts: Widget<Data>): Widget => parts as unknown as Widget
