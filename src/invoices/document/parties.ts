/*
 * Draws the seller and the buyer next to each other in one table. sellerOf and buyerOf reduce the
 * invoice to the same Party shape, with labels such as 'NIP:' already in the text, and written
 * lays out either of them without knowing which it has. Empty strings mean that there is nothing
 * to print, and written drops those lines.
 */
import { mm, type PdfBlock, type PdfContent } from '@/core/documents'
import { BAND, column, grid } from './blocks'
import type { InvoiceDocument } from './invoiceDocument'

interface Party {
  name: string
  taxNumber: string
  address: string
  country?: string
}

type Part = string | null | undefined

/**
 * Missing parts leave no stray comma or space: without a street, '00-001' and 'Warszawa' give
 * '00-001 Warszawa', and with nothing at all the result is an empty string.
 */
const addressOf = (street: Part, postalCode: Part, city: Part) =>
  [street, [postalCode, city].filter(Boolean).join(' ')].filter(Boolean).join(', ')

/**
 * The seller is taken from the branch, so an invoice without one throws here instead of producing
 * a document with no seller.
 */
function sellerOf({ branch }: InvoiceDocument): Party {
  if (!branch) throw new Error('Faktura nie ma lokalu, który ją wystawił')
  return {
    name: branch.company_legal_name || branch.name || '-',
    taxNumber: branch.company_nip ? `NIP: ${branch.company_nip}` : '',
    address: addressOf(branch.company_address, branch.company_postal_code, branch.company_city),
  }
}

/**
 * The contractor's data come before those on the invoice, field by field, and empty strings fall
 * back just as null does. A VAT ID takes precedence over the contractor's NIP, and the country is
 * printed only when it is not 'PL'.
 */
function buyerOf(invoice: InvoiceDocument): Party {
  const { contractor, buyer_vat_id: vatId, buyer_country: country } = invoice
  return {
    name: contractor?.company_name || invoice.buyer_name || 'Klient indywidualny',
    taxNumber: vatId ? `VAT ID: ${vatId}` : contractor?.nip ? `NIP: ${contractor.nip}` : '',
    address: addressOf(
      contractor?.address || invoice.buyer_address,
      contractor?.postal_code || invoice.buyer_postal_code,
      contractor?.city || invoice.buyer_city,
    ),
    country: country && country !== 'PL' ? `Kraj: ${country}` : '',
  }
}

const written = ({ name, taxNumber, address, country }: Party): PdfBlock => ({
  stack: [
    { text: name, bold: true, fontSize: 8.5, margin: [0, 0, 0, mm(1)] },
    ...[taxNumber, address, country]
      .filter(Boolean)
      .map((line): PdfBlock => ({ text: line, margin: [0, 0, 0, mm(0.6)] })),
  ],
})

const strip = (text: string): PdfBlock => ({ text, bold: true, fontSize: 8, fillColor: BAND })
/**
 * The empty middle cell has no borders, so the two boxes look separate although they belong to one
 * table.
 */
const gap: PdfBlock = { text: '', border: [false, false, false, false] }

/** Side by side, in boxes of one height. */
export const parties = (invoice: InvoiceDocument): PdfContent => ({
  table: {
    widths: ['*', column(8), '*'],
    body: [
      [strip('SPRZEDAWCA'), gap, strip('NABYWCA')],
      [written(sellerOf(invoice)), gap, written(buyerOf(invoice))],
    ],
  },
  layout: { ...grid, paddingTop: () => mm(2), paddingBottom: () => mm(1.6) },
  margin: [0, mm(6), 0, 0],
})
