import { z } from 'zod'
import type { Draft } from '@/core/ui'
import type { SavedProduct } from '../../records/savedProduct'
import type { Category, Product, VatRate } from '../../records/records'
import { POS_VAT_RATE_OPTIONS } from '../../records/values'

/** An amount that may be left empty and is 0 then. */
const amount = () =>
  z
    .number()
    .min(0)
    .nullable()
    .transform((value) => value ?? 0)

export const POS_PRODUCT_FORM_SCHEMA = z.object({
  name: z.string().min(1, 'Nazwa jest wymagana'),
  description: z.string().optional(),
  video_url: z.string().optional(),
  category_id: z.string().optional(),
  is_active: z.boolean(),
  display_order: z.number(),
  product_type: z.enum(['normal', 'manual_price', 'deposit', 'internal_use']),
  sell_price_net: amount(),
  vat_rate: z.literal(POS_VAT_RATE_OPTIONS.map(({ value }) => value)),
  sell_price_gross: amount(),
  pricing_mode: z.enum(['fixed', 'weight_based']),
  price_per_kg: amount(),
  /** the price comes from the product's variants */
  priceFromVariant: z.boolean(),
  kitchen_station_id: z.string().nullable(),
})

export type ProductFormEntries = z.input<typeof POS_PRODUCT_FORM_SCHEMA>
export type ProductFormValues = z.output<typeof POS_PRODUCT_FORM_SCHEMA>

const unset: ProductFormEntries = {
  name: '',
  description: '',
  video_url: '',
  category_id: '',
  is_active: true,
  display_order: 0,
  product_type: 'normal',
  sell_price_net: 0,
  vat_rate: 23,
  sell_price_gross: 0,
  pricing_mode: 'fixed',
  price_per_kg: 0,
  priceFromVariant: false,
  kitchen_station_id: null,
}

/** What the form begins with: a stored product, or a new one in the given category. */
export function productFormEntries(product: Product | null, categoryId?: string | null): Draft<ProductFormEntries> {
  if (!product) return { ...unset, category_id: categoryId ?? '' }
  const known = Object.keys(unset).flatMap((name) => {
    const value = product[name as keyof Product]
    return value === null || value === undefined ? [] : [[name, value]]
  })
  return {
    ...unset,
    ...(Object.fromEntries(known) as Partial<ProductFormEntries>),
    priceFromVariant:
      product.sell_price_gross === null &&
      product.pricing_mode !== 'weight_based' &&
      product.product_type !== 'manual_price',
  }
}

/**
 * The columns that the form writes. A price that the product has elsewhere is left out of its row; so is the station where
 * the kitchen has none, but not while nobody knows.
 */
export function productRecord(
  { priceFromVariant, ...values }: ProductFormValues,
  categories: readonly Pick<Category, 'id' | 'name'>[],
  hasKitchenStations: boolean | undefined,
): SavedProduct {
  const isWeighed = values.pricing_mode === 'weight_based'
  const isPriced = !priceFromVariant && !isWeighed && values.product_type !== 'manual_price'
  return {
    ...values,
    description: values.description || null,
    video_url: values.video_url || null,
    category_id: values.category_id || null,
    category: categories.find(({ id }) => id === values.category_id)?.name ?? null,
    vat_rate: values.vat_rate as VatRate,
    sell_price_net: isPriced ? values.sell_price_net : null,
    sell_price_gross: isPriced ? values.sell_price_gross : null,
    pricing_mode: priceFromVariant ? 'fixed' : values.pricing_mode,
    price_per_kg: isWeighed && !priceFromVariant ? values.price_per_kg : null,
    kitchen_station_id: hasKitchenStations === false ? null : values.kitchen_station_id,
  }
}
