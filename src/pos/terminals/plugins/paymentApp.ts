export const APP_BRANDS = ['eservice', 'gptom'] as const
export const APP_ENVIRONMENTS = ['prod', 'dev', 'stage'] as const

export type AppBrand = (typeof APP_BRANDS)[number]
export type AppEnvironment = (typeof APP_ENVIRONMENTS)[number]
export type TerminalPaymentMethod = 'CARD' | 'BLIK_PAYMENT'

/** What a payment app is asked to do. */
export const APP_TRANSACTION = { sale: 1, reversal: 2, refund: 3, dayClose: 4 } as const

/** Amounts are whole grosze. */
export interface AppRequest {
  /** as `registerTransaction` gave it */
  transactionId: string
  amount?: number
  transactionType: (typeof APP_TRANSACTION)[keyof typeof APP_TRANSACTION]
  paymentMethod?: TerminalPaymentMethod
  originReference?: string
  /** the app's number of the payment to reverse */
  originTransactionId?: string
  currencyCode?: string
  printByPaymentApp?: boolean
  tipAmount?: number
  tipCollect?: boolean
  cashbackAmount?: number
}

export interface AppBatch {
  batchNumber?: number | string
  saleCount?: number
  saleAmount?: number
  voidCount?: number
  voidAmount?: number
  totalCount?: number
  totalAmount?: number
}

/** Amounts are whole grosze. */
export interface AppResult {
  accepted: boolean
  resultCode?: string
  responseMessage?: string
  transactionId?: string
  maskedPan?: string
  authCode?: string
  tipAmount?: number
  cashbackAmount?: number
  totalAmount?: number
  /** the guest was offered another currency, and took it when the status is ACCEPTED */
  dcc?: { status?: string; currency?: string; amount?: number | string; exchangeRate?: number | string } | null
  printByPaymentApp?: boolean
  /** of a day close */
  batch?: AppBatch | null
}

declare module '@/core/native/plugins' {
  /** A payment app on this device: always the one that `bind` named last. */
  interface GPTomApp2App {
    isAppInstalled: (options: {
      brand: AppBrand
      environment: AppEnvironment
    }) => Promise<{ installed: boolean; packageName?: string }>
    bind: (options: { brand: AppBrand; environment: AppEnvironment }) => Promise<unknown>
    /** -7: nobody is signed in to the app; -8: the account may not; -9: the app waits for its user */
    registerTransaction: (options: {
      paymentMethod: TerminalPaymentMethod
    }) => Promise<{ ok: boolean; transactionId?: string; resultCode?: number; responseMessage?: string }>
    requestTransaction: (request: AppRequest) => Promise<AppResult>
  }
}
