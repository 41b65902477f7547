import { DELIVERY_PLATFORMS } from '@/core/constants'

/** By the source that stands in an order; the colours are those by which the kitchen knows the platforms. */
const colors: Readonly<Record<string, string | undefined>> = {
  uber_eats: '#16a34a',
  wolt: '#2563eb',
  bolt_food: '#047857',
  glovo: '#facc15',
  pyszne: '#f97316',
}

export const deliveryPlatformLabel = (source: string): string =>
  DELIVERY_PLATFORMS.find((platform) => platform.source === source && platform.id !== 'other')?.name ?? source

export const deliveryPlatformColor = (source: string): string => colors[source] ?? colors.uber_eats!
