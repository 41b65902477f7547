/** By the source that stands in an order; the colours are those by which the kitchen knows the platforms. */
export const DELIVERY_PLATFORM_BADGES: Readonly<Record<string, { label: string; color: string } | undefined>> = {
  uber_eats: { label: 'Uber Eats', color: '#16a34a' },
  wolt: { label: 'Wolt', color: '#2563eb' },
  bolt_food: { label: 'Bolt Food', color: '#047857' },
  glovo: { label: 'Glovo', color: '#facc15' },
  pyszne: { label: 'Pyszne', color: '#f97316' },
}

export const deliveryPlatformLabel = (source: string): string => DELIVERY_PLATFORM_BADGES[source]?.label ?? source

export const deliveryPlatformColor = (source: string): string =>
  (DELIVERY_PLATFORM_BADGES[source] ?? DELIVERY_PLATFORM_BADGES.uber_eats!).color
