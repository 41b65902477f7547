/** The platforms that bring delivery orders; `source` stands in the orders that came from them. */
export const DELIVERY_PLATFORMS = [
  { id: 'uber', name: 'Uber Eats', source: 'uber_eats' },
  { id: 'bolt', name: 'Bolt Food', source: 'bolt_food' },
  { id: 'wolt', name: 'Wolt', source: 'wolt' },
  { id: 'glovo', name: 'Glovo', source: 'glovo' },
  { id: 'pyszne', name: 'Pyszne.pl', source: 'pyszne' },
  { id: 'other', name: 'Inne', source: 'other' },
] as const

export type DeliveryPlatform = (typeof DELIVERY_PLATFORMS)[number]['id']

const named = DELIVERY_PLATFORMS.filter(({ id }) => id !== 'other')

/** Without "other": a source or platform that these lack belongs there. */
export const PLATFORM_TO_SOURCE: Readonly<Record<string, string | undefined>> = Object.fromEntries(
  named.map(({ id, source }) => [id, source]),
)
export const SOURCE_TO_PLATFORM: Readonly<Record<string, DeliveryPlatform | undefined>> = Object.fromEntries(
  named.map(({ id, source }) => [source, id]),
)
