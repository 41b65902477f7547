/** A dish on a kitchen ticket. */
export interface KitchenOrderItem {
  id: string
  product_name: string
  quantity: number
  variant_name: string | null
  category_name: string | null
  parent_category_name: string | null
  addons: { addon_name: string; quantity: number }[]
  section_number: number | null
  section_name: string | null
  course_number: number | null
  plate_group: number | null
  notes: string | null
  kitchen_station_id: string | null
  is_prepared: boolean
  prepared_at: string | null
}

export type KitchenStatus = 'pending' | 'preparing' | 'in_progress' | 'ready' | 'delivered'

/** What the kitchen knows of an order: nothing of its price. */
export interface KitchenOrder {
  id: string
  order_number: number
  source: string | null
  external_display_id: string | null
  delivery_type: string | null
  customer_name: string | null
  table_number: string | null
  locator_number: string | null
  delivery_address: string | null
  delivery_instructions: string | null
  notes: string | null
  /** since when it waits; what is for later does not wait yet */
  created_at: string
  /** when the guest of a delivery platform gets it */
  due_at: string | null
  kitchen_status: KitchenStatus
  /** by the delivery platform: nobody gets it any more */
  is_called_off: boolean
  items: KitchenOrderItem[]
}

declare module '@/core/client/schema' {
  interface Shapes {
    get_kitchen_orders: KitchenOrder[]
    toggle_kitchen_item_prepared: { kitchen_status: KitchenStatus | null }
    mark_kitchen_order_ready: { kitchen_status: KitchenStatus | null }
  }
}

/** All that gives the tickets their size: dishes are ticked and minutes pass without changing it. */
export const writtenOn = (orders: readonly KitchenOrder[]): string =>
  JSON.stringify(orders, (name, value: unknown) =>
    name === 'is_prepared' || name === 'kitchen_status' || name.endsWith('_at') ? undefined : value,
  )

/** Which dishes a screen shows: all, those of one station, or those of none. */
export type StationFilter = string

export const withTicks = (items: readonly KitchenOrderItem[], ticked: ReadonlyMap<string, boolean>) =>
  items.map((item) => ({ ...item, is_prepared: ticked.get(item.id) ?? item.is_prepared }))

/** Whether nothing of this is left to make. */
export const isMade = (items: readonly KitchenOrderItem[]): boolean => items.every(({ is_prepared }) => is_prepared)

/** Orders with the station's dishes alone; one that has none, or whose are made, waits for somebody else. */
export function ofStation(orders: readonly KitchenOrder[], station: StationFilter): readonly KitchenOrder[] {
  if (station === 'all') return orders
  const wanted = station === 'unassigned' ? null : station
  return orders
    .map((order) => ({ ...order, items: order.items.filter((item) => item.kitchen_station_id === wanted) }))
    .filter(({ items, is_called_off }) => items.length > 0 && (is_called_off || !isMade(items)))
}

/** What was pressed and is not stored yet: dishes with their new state, and orders that leave. */
export interface Pressed {
  items: ReadonlyMap<string, boolean>
  orders: ReadonlySet<string>
}

/** The tickets as they will be. It lies over what the backend said last, so each press can be taken back alone. */
export function withPressed(
  orders: readonly KitchenOrder[],
  { items: ticked, orders: leaving }: Pressed,
): KitchenOrder[] {
  return orders.flatMap((order) => {
    if (leaving.has(order.id)) return []
    if (!order.items.some(({ id }) => ticked.has(id))) return [order]
    const items = withTicks(order.items, ticked)
    // its last dish takes the order along
    return isMade(items) ? [] : [{ ...order, items }]
  })
}

const groupedBy = <Entry>(entries: readonly Entry[], numberOf: (entry: Entry) => number | null) => {
  const groups = new Map<number, Entry[]>()
  for (const entry of entries) {
    const number = numberOf(entry) || 1
    groups.set(number, [...(groups.get(number) ?? []), entry])
  }
  return [...groups].toSorted(([a], [b]) => a - b)
}

/** The rounds of an order and the courses of each, with a heading where there is something to tell apart. */
export function roundsOf(items: readonly KitchenOrderItem[]) {
  const rounds = groupedBy(items, (item) => item.section_number).map(([number, dishes]) => ({
    number,
    name: dishes.find(({ section_name }) => section_name)?.section_name ?? null,
    size: dishes.length,
    courses: groupedBy(dishes, (item) => item.course_number).map(([course, served]) => ({ course, items: served })),
  }))
  return { rounds, hasHeadings: rounds.length > 1 || Boolean(rounds[0]?.name) }
}

/** What is still to be made in all, the most first. */
export function stillToMake(orders: readonly KitchenOrder[]): [name: string, quantity: number][] {
  const amounts = new Map<string, number>()
  for (const { product_name, quantity } of orders.flatMap(({ items }) => items.filter((item) => !item.is_prepared)))
    amounts.set(product_name, (amounts.get(product_name) ?? 0) + quantity)
  return [...amounts].filter(([, quantity]) => quantity > 1).toSorted(([, a], [, b]) => b - a)
}

const [LATE_MIN, TOO_LATE_MIN] = [10, 15]

export function waitOf(since: string, now: number): { text: string; tone?: 'wait' | 'wrong' } {
  const minutes = Math.floor((now - Date.parse(since)) / 60_000)
  const text =
    minutes < 1 ? '< 1 min' : minutes < 60 ? `${minutes} min` : `${Math.floor(minutes / 60)}h ${minutes % 60}min`
  return minutes >= TOO_LATE_MIN ? { text, tone: 'wrong' } : minutes >= LATE_MIN ? { text, tone: 'wait' } : { text }
}
