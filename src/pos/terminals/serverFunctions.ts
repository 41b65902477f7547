/** Money that a day close or a group of its payments adds up to, in grosze. */
interface ServerBatchTotals {
  totalCount: number
  totalAmount: number
}

/** What a server-driven terminal has settled with its day close; amounts in grosze. */
export interface ServerBatch extends ServerBatchTotals {
  batchNumber: string
  date: string
  saleCount: number
  saleAmount: number
  voidCount: number
  voidAmount: number
  subBatches: (ServerBatchTotals & { name: string; paymentMethod: string })[]
}

declare module '@/core/client/schema' {
  interface Shapes {
    authorize_terminal_refund: { ok: boolean; transaction_id: string }
  }
  interface ServerFunctions {
    /** Card payments on terminals that the payment service drives: GP tom Cloud API. */
    send_payment_gptom:
      | {
          /** A payment; one for each key, however often it is asked for. Amounts in zloty. */
          body: {
            action: 'create'
            operation?: 'SALE'
            payment_terminal_id: string
            amount: number
            currency: string
            idempotency_key: string
            pos_order_id: string | null
            title: string
            transaction_type: 'CARD' | 'BLIK_PAYMENT'
            origin_reference: string
            /** 0 when there is none */
            tip_amount: number
            /** the terminal asks the guest for a tip */
            tip_collect: boolean
          }
          result: { success: boolean; /** row of payment_transactions */ transaction_id?: string; error?: string }
        }
      | {
          /** Gives a whole payment back without the card; authorize_terminal_refund has allowed the key. */
          body: {
            action: 'create'
            operation: 'VOID'
            payment_terminal_id: string
            amount: number
            currency: 'PLN'
            idempotency_key: string
            /** gptom_transaction_id of the payment */
            origin_transaction_id: string
            origin_reference: string
          }
          result: { success: boolean; transaction_id?: string; error?: string }
        }
      | {
          body: { action: 'poll'; transaction_id: string }
          result: {
            success: boolean
            error?: string
            /** confirmed, failed and cancelled are final */
            status?: string
            result?: string | null
            /** what the guest has paid of the bill, once it is confirmed */
            amount?: number
            tip_amount?: number | null
            dcc?: { currency: string } | null
            error_message?: string | null
            masked_pan?: string | null
            auth_code?: string | null
          }
        }
      | {
          /** Starts the terminal's day close. */
          body: { action: 'batch'; payment_terminal_id: string; title: string }
          result: { success: boolean; task_id?: string; batch_id?: string; error?: string }
        }
      | {
          body: { action: 'batch_poll'; payment_terminal_id: string; task_id: string; batch_id: string }
          result: {
            success: boolean
            error?: string
            finished?: boolean
            /** COMPLETED, CANCELLED or one on the way there */
            status?: string
            batch?: ServerBatch | null
          }
        }
  }
}
