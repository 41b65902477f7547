/** By the source that stands in an order. Staff know the platforms by their colours from across the room. */
const DELIVERY_PLATFORM_BADGES: Readonly<Record<string, { label: string; color: string; text?: string } | undefined>> =
  {
    uber_eats: { label: 'Uber Eats', color: '#15803d' },
    wolt: { label: 'Wolt', color: '#1d4ed8' },
    bolt_food: { label: 'Bolt Food', color: '#065f46' },
    glovo: { label: 'Glovo', color: '#facc15', text: 'black' },
    pyszne: { label: 'Pyszne', color: '#c2410c' },
  }

/** One that nobody knows goes by its own text. */
export const deliveryPlatformLabel = (source: string): string => DELIVERY_PLATFORM_BADGES[source]?.label ?? source

export function PlatformBadge({ source }: { source: string }) {
  const badge = DELIVERY_PLATFORM_BADGES[source]
  return (
    <span
      className="k-badge rounded-sm px-2"
      style={badge && { background: badge.color, color: badge.text ?? 'white' }}
    >
      {deliveryPlatformLabel(source)}
    </span>
  )
}
