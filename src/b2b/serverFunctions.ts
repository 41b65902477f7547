interface OfOrder {
  /** the company to be told */
  targetOrgId: string
  senderOrgName: string
  orderId: string
  orderNumber?: string
}

declare module '@/core/client/schema' {
  interface ServerFunctions {
    /** Writes to those of another company who may act on what has happened. What the letter says comes from the rows. */
    'notify-b2b-event': {
      body:
        | { eventType: 'partnership_invitation'; targetOrgId: string; senderOrgName: string }
        | (OfOrder & {
            eventType: 'order_received' | 'order_confirmed' | 'order_shipped' | 'order_cancelled' | 'order_modified'
          })
      result: { success: boolean }
    }
  }
}

export {}
