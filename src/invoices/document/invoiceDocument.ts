import type { Row } from '@/core/client/tables'

/** An invoice with all that its document shows. */
export type InvoiceDocument = Row<'invoices'> & {
  contractor: Pick<Row<'contractors'>, 'company_name' | 'nip' | 'address' | 'postal_code' | 'city' | 'email'> | null
  branch: Row<'branches'> | null
  /** in the order of their lines, that of `created_at` */
  items: Row<'invoice_items'>[]
}

/** An order of a business partner that the invoice settles. */
export type LinkedOrder = Pick<Row<'inter_org_orders'>, 'order_number' | 'shipped_at' | 'created_at'>

export const currencyOf = ({ currency_code: code }: InvoiceDocument): string => (code || 'PLN').toUpperCase()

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
