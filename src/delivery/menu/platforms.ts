/** The platforms that can have prices of their own, in the order of the menu's columns. */
export const pricedPlatforms = [
  { id: 'wolt', label: 'Wolt' },
  { id: 'uber_eats', label: 'Uber' },
  { id: 'glovo', label: 'Glovo' },
  { id: 'pyszne', label: 'Pyszne' },
  { id: 'bolt_food', label: 'Bolt' },
] as const
export type PlatformId = (typeof pricedPlatforms)[number]['id']

/** In whole grosze; a platform that is missing takes the base price. */
export type PlatformPrices = Partial<Record<PlatformId, number>>

declare module '@/core/client/schema' {
  interface Shapes {
    'hubrise_catalog_items.platform_prices': PlatformPrices
  }
}

/** What is kept of entered prices: whole grosze above 0. */
export const keptPrices = (entered: PlatformPrices): PlatformPrices =>
  Object.fromEntries(
    pricedPlatforms.flatMap(({ id }) => {
      const grosze = Math.round(entered[id] ?? 0)
      return grosze > 0 ? [[id, grosze]] : []
    }),
  )
