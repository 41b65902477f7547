interface OrderCardRefundPanelProps {
  orderId: string
  orderNumber: number
  orderIsVoided: boolean
  /** the guest has the money back, and the order is to be voided too */
  onRequestVoid: () => void
}

/** Gives a card payment back on the terminal that took it. No terminal can be reached yet, so none has taken any. */
export function OrderCardRefundPanel(_order: OrderCardRefundPanelProps): null {
  return null
}
