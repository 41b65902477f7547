interface Platform {
  name: string
  /** ink on it reads at 5:1 and more */
  colour: string
  letters: string
}

/** By the source that stands in an order, in the order in which platforms are listed. */
export const DELIVERY_PLATFORM_INFO = {
  uber_eats: { name: 'Uber Eats', colour: '#06c167', letters: 'UE' },
  wolt: { name: 'Wolt', colour: '#009de0', letters: 'W' },
  bolt_food: { name: 'Bolt Food', colour: '#34d186', letters: 'BF' },
  glovo: { name: 'Glovo', colour: '#ffc244', letters: 'GL' },
  pyszne: { name: 'Pyszne', colour: '#ff8000', letters: 'PY' },
} as const satisfies Record<string, Platform>

export const DELIVERY_PLATFORM_ORDER = Object.keys(DELIVERY_PLATFORM_INFO) as (keyof typeof DELIVERY_PLATFORM_INFO)[]

/** One that nobody knows goes by its own text. */
export function deliveryPlatform(source: string): Platform {
  const known: Readonly<Record<string, Platform | undefined>> = DELIVERY_PLATFORM_INFO
  return known[source] ?? { name: source === 'other' ? 'Inne' : source, colour: '#94a3b8', letters: '?' }
}

export const deliveryPlatformLabel = (source: string): string => deliveryPlatform(source).name
