import type { Row } from '@/core/client/tables'

/** Both names of the organisation are known. */
type Organisation = { organization_id: string } | { organizationId: string }

interface Act<Name extends string, Body, Result> {
  body: { action: Name } & Organisation & Body
  result: Result
}

/** What went wrong is said in Polish, with what to do about it. */
interface Told {
  success: boolean
  error?: string
}

type KsefStatus = Row<'invoices'>['ksef_status']
type PaymentStatus = Row<'expenses'>['payment_status']
type PaymentMethod = NonNullable<Row<'expenses'>['payment_method']>

/** A sales invoice that KSeF has under the company's NIP and Kelmora has not. */
export interface MissingInvoice {
  ksef_reference_number: string
  invoice_number: string
  issue_date: string
  buyer_name: string | null
  buyer_nip: string | null
  gross_amount: number
  currency_code: string
}

export interface FetchedInvoices extends Told {
  newInvoices: number
  skippedExisting: number
  expenses_created: number
  /** ask again with the same body, and the work goes on where it stopped */
  hasMoreNewInvoices: boolean
  /** how many are known to be left; 0 while KSeF still puts them together */
  remainingNewInvoices: number
  /** also says what is still missing, and when it comes by itself */
  message?: string
  /** what this call brought */
  invoices: { ksef_reference_number: string; invoice_number: string | null }[]
}

export interface ExpenseShare {
  branch_id: string
  /** in złoty; all bear the sign of the invoice's total */
  amount_gross: number
  percentage: number | null
  attributed_month: string | null
  category_id: string | null
}

export interface MappingShare {
  branch_id: string
  percentage: number
}

export interface ContractorMapping {
  contractor_nip: string
  contractor_name: string | null
  default_branch_id: string | null
  default_category_id: string | null
  default_payment_status: PaymentStatus | null
  default_payment_method: PaymentMethod | null
  default_branch_splits: readonly MappingShare[] | null
  ksef_credential_id: string | null
  recipient_nip: string | null
  recipient_identifier: string | null
}

/** What an invoice says of the branch that it is for. */
export interface RecipientSignals {
  recipient_branch_name?: string | null
  recipient_branch_address?: string | null
  buyer_nr_klienta?: string | null
}

/** How an invoice says that it was or will be paid. */
export interface StatedPayment {
  payment_method?: PaymentMethod | null
  payment_status?: PaymentStatus | null
  payment_date?: string | null
  payment_due_date?: string | null
}

type KsefApi =
  /** Hands a sales invoice to KSeF; what cannot be handed over now goes by itself later. */
  | Act<
      'send_invoice',
      {
        invoice_id: string
        /** Answers as soon as the invoice waits for its turn. A till never waits for KSeF. */
        in_background?: boolean
      },
      Told & { auto_status?: 'confirmed' | 'rejected'; auto_error?: string }
    >
  /** Passes over pro formas and what KSeF has already; the rest goes in the background. */
  | Act<'send_invoices_batch', { invoice_ids: readonly string[] }, Told & { sent_count: number }>
  | Act<
      'check_invoice_status',
      { ksef_reference_number: string; invoice_id: string },
      Told & { dbStatus?: KsefStatus; _debug?: string[] }
    >
  /** An invoice that was imported has no receipt here: the error then names the "session". */
  | Act<
      'get_upo',
      { ksef_reference_number: string; invoice_id: string; format?: 'xml' },
      Told & { upo_xml?: string; message?: string }
    >
  | Act<
      'get_upo_pdf',
      { ksef_reference_number: string; invoice_id: string },
      Told & { upo_pdf?: string; upo_xml?: string; message?: string }
    >
  | Act<'get_invoice_xml', { invoice_id: string; ksef_reference_number?: string }, Told & { invoice_xml?: string }>
  | Act<
      'download_invoice_xml',
      { ksef_number?: string; invoice_id: string },
      Told & { invoice_xml?: string; ksef_number?: string }
    >
  /**
   * Brings purchase invoices that KSeF has taken from date_from to date_to, however long that is; without days, what is new since the last time. Each
   * company's own setting says whether they become expenses; auto_create_expenses false makes none.
   */
  | Act<
      'fetch_invoices',
      {
        /** absent: every active one */
        ksef_credential_id?: string
        date_from?: string
        date_to?: string
        page_size?: number
        auto_create_expenses?: boolean
      },
      FetchedInvoices
    >
  /** Compares KSeF's sales invoices of the company with those here. */
  | Act<
      'fetch_own_invoices',
      { ksef_credential_id: string; date_from: string; date_to: string },
      { error?: string; missing?: MissingInvoice[]; totalInKsef?: number; alreadyInSystem?: number }
    >
  /** Stores one of them under its own number. */
  | Act<
      'import_own_invoice',
      { ksef_credential_id: string; ksef_number: string; invoice_metadata: MissingInvoice },
      { error?: string; invoice_id?: string; _paymentDebug?: unknown }
    >
  /** The document of a purchase invoice whose row holds none. */
  | Act<'get_invoice', { ksef_reference_number: string }, Told & { xml?: string }>
  | Act<
      'lookup_contractor_mapping',
      { ksef_invoice_id: string },
      Told & {
        mapping?: Pick<
          ContractorMapping,
          'default_branch_id' | 'default_category_id' | 'default_payment_status' | 'default_branch_splits'
        > | null
        signals?: RecipientSignals
        xml_payment?: StatedPayment
        /** deposits and the like, in the invoice's currency: they are paid with it and have no VAT */
        settled_amount?: number
      }
    >
  /** Books a purchase invoice. One that is booked already, or was typed from paper, is answered as it stands. */
  | Act<
      'create_expense_from_ksef',
      {
        ksef_invoice_id: string
        expense_data: {
          branch_id: string
          category_id: string | null
          /** null in all three: as the invoice says */
          payment_status: PaymentStatus | null
          payment_method: PaymentMethod | null
          payment_date: string | null
          splits: readonly ExpenseShare[] | null
          /** złoty for one unit of the invoice's currency, where the invoice does not say it */
          exchange_rate?: number
        }
      },
      Told & {
        expense?: { id: string }
        /** the expense was there before */
        was_linked?: boolean
        raw_xml?: string
        bank_account_warning?: string
      }
    >
  /** One for each supplier, recipient's NIP and identifier. */
  | Act<'upsert_contractor_mapping', { mapping: ContractorMapping }, Told & { action?: 'created' | 'updated' }>
  | Act<
      'upload_xades_certificate',
      {
        ksef_credential_id: string
        certificate_pem: string
        private_key_pem: string
        private_key_password?: string
      },
      Told & { needs_password?: boolean }
    >
  | Act<'test_connection', { ksef_credential_id: string }, Told & { message?: string; errorDetails?: string }>

declare module '@/core/client/schema' {
  interface ServerFunctions {
    'ksef-api': KsefApi
  }
}
