import { widgets } from '../widgets'

export type WidgetSize = 'quarter' | 'half' | 'full'

/** Where a widget stands in somebody's dashboard. Layouts keep what they say of widgets that are not there at present. */
export interface WidgetPlacement {
  id: string
  order: number
  visible: boolean
  size: WidgetSize
}

export const DEFAULT_WIDGET_LAYOUT: readonly WidgetPlacement[] = widgets.map(({ id, place }) => ({
  id,
  order: place,
  visible: true,
  size: 'full',
}))

/** Brings a kept layout up to the widgets of today: new ones follow what stands in it, the first of all comes first. */
export function mergeMissingWidgets(
  layout: readonly WidgetPlacement[],
  all: readonly WidgetPlacement[] = DEFAULT_WIDGET_LAYOUT,
): readonly WidgetPlacement[] {
  const known = new Set(layout.map(({ id }) => id))
  const missing = all.filter(({ id }) => !known.has(id))
  if (missing.length === 0) return layout
  const front = missing.filter(({ order }) => order === 0)
  const rest = missing.filter(({ order }) => order !== 0)
  const next = Math.max(-1, ...layout.map(({ order }) => order)) + front.length + 1
  return [
    ...front.map((entry, place) => ({ ...entry, order: place })),
    ...layout.map((entry) => ({ ...entry, order: entry.order + front.length })),
    ...rest.map((entry, place) => ({ ...entry, order: next + place })),
  ]
}

/** The entries of these widgets as the dashboard shows them: by their order, equals as they stand in the layout. */
export const inOrder = (layout: readonly WidgetPlacement[], ids: ReadonlySet<string>) =>
  layout.filter(({ id }) => ids.has(id)).toSorted((one, other) => one.order - other.order)

/**
 * Gives some of the listed widgets another sequence among themselves. All that are listed are counted anew; what is not
 * listed stays as it is.
 */
export function withSequence(
  layout: readonly WidgetPlacement[],
  listed: ReadonlySet<string>,
  sequence: readonly string[],
): WidgetPlacement[] {
  const moved = new Set(sequence)
  const next = [...sequence]
  const order = new Map(
    inOrder(layout, listed).map(({ id }, place) => [moved.has(id) ? next.shift()! : id, place] as const),
  )
  return layout.map((entry) => ({ ...entry, order: order.get(entry.id) ?? entry.order }))
}

export const withEntry = (layout: readonly WidgetPlacement[], id: string, change: Partial<WidgetPlacement>) =>
  layout.map((entry) => (entry.id === id ? { ...entry, ...change } : entry))

export const nextSize = (size: WidgetSize): WidgetSize =>
  size === 'quarter' ? 'half' : size === 'half' ? 'full' : 'quarter'
