/** An order in the guests' sight: its number, and an id that means nothing elsewhere. */
export interface BoardOrder {
  id: string
  order_number: number
}

/** Since when it can be fetched. */
export interface ReadyOrder extends BoardOrder {
  updated_at: string
}

export interface BoardOrders {
  /** the backend's clock, by which ready orders age */
  now: string
  in_progress: BoardOrder[]
  ready: ReadyOrder[]
}

declare module '@/core/client/schema' {
  interface Shapes {
    get_customer_display_orders: BoardOrders
  }
}
