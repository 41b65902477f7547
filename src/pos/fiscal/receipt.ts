/** One line of a fiscal receipt; amounts are whole grosze. */
export interface ReceiptLine {
  name: string
  /** gross, of one unit */
  price: number
  /** decimal, with a point */
  quantity: string
  /** the printer's letter for the VAT rate */
  vat: string
  unit?: string
  discount?: number
  /** Posnet only */
  description?: string
}

export interface ReceiptPayment {
  method: 'cash' | 'card' | 'transfer' | 'voucher' | 'other' | 'cheque' | 'credit'
  /** of cash, what was handed over: it may exceed the total */
  amount: number
  name?: string
}

export interface ReceiptPrintOptions {
  items: readonly ReceiptLine[]
  payments: readonly ReceiptPayment[]
  cashier: string
  /** the order's number, in large digits below the receipt */
  systemNo?: string
  customerNip?: string
  headerLines?: readonly string[]
  /** below the fiscal part, such as deposits */
  footerLines?: readonly string[]
}

export interface PrintResult {
  success: boolean
  /** -1 when the printer confirmed the receipt without a number; none from a plain receipt printer */
  receiptNumber?: number
  fiscalNumber?: string
  error?: string
  /** 99 another receipt is printing, 1 not connected, 2 disconnected or in a browser, 999 every try failed */
  errorCode?: number
  diagLog?: string | null
  /** else the order's number is still to be printed */
  orderNumberPrinted?: boolean
}
