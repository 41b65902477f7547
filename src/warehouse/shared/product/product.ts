import { z } from 'zod'
import { vatPercent } from '@/core/money'
import { optionalText, requiredText } from '@/core/ui'

const price = () => z.number().min(0).nullable()
/** In per cent, or "zw" and "np", which are kept as 0. */
const vat = () => z.union([z.number(), z.string()]).default(23).transform(vatPercent)

/** What a form holds of a stock product, by the columns of its table. */
export const productSchema = z.object({
  name: requiredText(),
  sku: optionalText(),
  barcode: optionalText(),
  category_id: z.string().nullable(),
  unit: z.string().default('szt'),
  current_quantity: z
    .number()
    .nullable()
    .default(0)
    .transform((quantity) => quantity ?? 0),
  min_quantity: z.number().nullable(),
  max_quantity: z.number().nullable(),
  last_purchase_price: price(),
  purchase_vat_rate: vat(),
  purchase_price_gross: price(),
  sell_price_net: price(),
  vat_rate: vat(),
  sell_price_gross: price(),
  default_contractor_id: z.string().nullable(),
  notes: optionalText(),
})

export type ProductInput = z.input<typeof productSchema>
export type ProductEntries = z.output<typeof productSchema>
