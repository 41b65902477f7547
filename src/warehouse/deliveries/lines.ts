import type { UseFormReturn } from 'react-hook-form'
import { z } from 'zod'
import { round2 } from '@/core/money'
import { optionalText, requiredText } from '@/core/ui'
import type { ReceivableProduct } from './useReceivableProducts'

export interface BulkReceiptLine {
  /** of the receipt, too, that the line becomes: sent again after a lost answer, it is the same one */
  id: string
  product: ReceivableProduct | null
  quantity: number | null
  /** net */
  unitPrice: number | null
}

export const deliverySchema = z.object({
  branch_id: z.string().nullable(),
  contractor_id: z.string().nullable(),
  invoice_number: optionalText(),
  movement_date: requiredText(),
  lines: z.array(z.custom<BulkReceiptLine>()),
  notes: optionalText(),
})

export type DeliveryEntries = z.output<typeof deliverySchema>
export type DeliveryForm = UseFormReturn<z.input<typeof deliverySchema>, unknown, DeliveryEntries>

export type ValidLine = BulkReceiptLine & { product: ReceivableProduct; quantity: number }

export const createEmptyReceiptLine = (): BulkReceiptLine => ({
  id: crypto.randomUUID(),
  product: null,
  quantity: null,
  unitPrice: null,
})

/** The line with another product, at the price that was paid for it last. */
export const withProduct = (line: BulkReceiptLine, product: ReceivableProduct): BulkReceiptLine => ({
  ...line,
  product,
  unitPrice: product.last_purchase_price ? round2(product.last_purchase_price) : null,
})

/** Only these are counted and saved. */
export const validLines = (lines: readonly BulkReceiptLine[]): ValidLine[] =>
  lines.filter((line): line is ValidLine => line.product !== null && (line.quantity ?? 0) > 0)

export const valueOf = ({ quantity, unitPrice }: BulkReceiptLine) => (quantity ?? 0) * (unitPrice ?? 0)
