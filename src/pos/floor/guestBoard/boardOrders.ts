/** An order in the guests' sight: its number, and an id that means nothing elsewhere. */
export interface BoardOrder {
  id: string
  order_number: number
}

interface ReadyOrder extends BoardOrder {
  /** since when it can be fetched */
  updated_at: string
}

export interface BoardOrders {
  /** the backend's clock, by which ready orders age: that of a television may be wrong */
  now: string
  in_progress: BoardOrder[]
  ready: ReadyOrder[]
}

declare module '@/core/client/schema' {
  interface Shapes {
    get_customer_display_orders: BoardOrders
  }
}

export const [SHORTEST_S, USUAL_S, LONGEST_S] = [5, 30, 300]

/** How long ready orders stay, by what an address or a field says. */
export function readyTimeOf(said: string | number | null): number {
  const seconds = Math.round(Number(said))
  return said !== null && seconds >= SHORTEST_S && seconds <= LONGEST_S ? seconds : USUAL_S
}

/** The ready orders whose time is not over, each with the share of it that is left. */
export function stillReady({ now, ready }: BoardOrders, sinceReadMs: number, readyTime: number) {
  return ready
    .map((order) => {
      const age = (Date.parse(now) + sinceReadMs - Date.parse(order.updated_at)) / 1000
      return { ...order, left: Math.min(1, Math.max(0, 1 - age / readyTime)) }
    })
    .filter(({ left }) => left > 0)
}

/** Half of the board, in its own em, less what stands around the numbers. */
const [WIDTH, HEIGHT, GAP] = [56, 52, 1.5]

/** Columns and size for so many numbers: as large as they all fit, up to the largest. */
export function sizeFor(orders: readonly BoardOrder[], largest: number, lineHeight: number) {
  const digits = Math.max(3, ...orders.map(({ order_number }) => String(order_number).length))
  let best = { columns: 1, size: 0 }
  for (let columns = 2; columns <= 10; columns++) {
    const rows = Math.ceil(orders.length / columns)
    const byWidth = (WIDTH - GAP * (columns - 1)) / columns / (0.56 * digits + 0.2)
    const byHeight = (HEIGHT - GAP * (rows - 1)) / rows / lineHeight
    const size = Math.min(largest, byWidth, byHeight)
    if (size > best.size + 0.01) best = { columns, size }
  }
  return best
}
