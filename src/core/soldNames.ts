/** What products that come in one way only call it: nothing that a guest has to read. */
const ONLY_VARIANT = 'Standard'

/** The name of a chosen variant, or nothing where there was no choice. */
export const chosenVariant = (variant: string | null | undefined): string | null =>
  variant && variant !== ONLY_VARIANT ? variant : null

/** "Margherita 32 cm", as receipts and invoices name what was sold. */
export const soldName = (product: string, variant: string | null | undefined): string =>
  [product, chosenVariant(variant)].filter(Boolean).join(' ').trim()
