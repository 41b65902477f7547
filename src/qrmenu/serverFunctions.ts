/** Who takes guests' payments online. */
export type PaymentProvider = 'autopay' | 'montonio'

/** How a guest pays where the provider's page does not ask him. */
export type OnlineWay = 'blik' | 'card'

export interface PaymentStart {
  body: { order_id: string; session_token: string; branch_id: string; way?: OnlineWay }
  result: {
    /** the provider waits for the guest on its payment page */
    success: boolean
    error?: string
    payment_url?: string
    /** what the browser posts to the page, in this order; the other provider's page is simply opened */
    form_data?: Record<string, string>
  }
}

declare module '@/core/client/schema' {
  interface ServerFunctions {
    'montonio-create-payment': PaymentStart
    'autopay-create-payment': PaymentStart
    /** The ways that a guest has to choose from before he goes to the provider's page; none where that page asks. */
    'online-payment-ways': { body: { branch_id: string }; result: { ways: OnlineWay[] } }
  }
}
