import type { Row } from '@/core/client/tables'

/** An invoice with all that its document shows. */
export type InvoiceDocument = Row<'invoices'> & {
  /** to write to; who the buyer was stands in the invoice */
  contractor: Pick<Row<'contractors'>, 'email'> | null
  branch: Pick<
    Row<'branches'>,
    'name' | 'logo_url' | 'company_nip' | 'company_bank_account' | 'company_bank_name'
  > | null
  /** in the order of their lines, that of `created_at` */
  items: Row<'invoice_items'>[]
  advances: Row<'invoice_advances'>[]
}

/** An order of a business partner that the invoice settles. */
export type LinkedOrder = Pick<Row<'inter_org_orders'>, 'order_number' | 'shipped_at' | 'created_at'>

export const currencyOf = ({ currency_code: code }: Pick<InvoiceDocument, 'currency_code'>): string =>
  (code || 'PLN').toUpperCase()

interface BankAccount {
  account_number?: string | null
  bank_name?: string | null
  swift?: string | null
  description?: string | null
}

declare module '@/core/client/schema' {
  interface Shapes {
    'invoices.deposit_items': { description?: string | null; amount?: number | null }[]
    'invoices.bank_accounts': BankAccount[]
    'invoices.annotations': string[]
    'invoices.dokumenty_wz': string[]
    'invoices.delivery': { address_l1?: string | null; address_l2?: string | null; country?: string | null }
    'invoices.ksef_notes': { key?: string | null; value?: string | null }[]
  }
}
