import type { CSSProperties } from 'react'
import { asText, isColour, textOn } from '@/core/colours'

const DEFAULT_PRIMARY = '#e11d48'
const DEFAULT_GROUND = '#f8f8fa'

/** Everything that is painted in one colour of the restaurant, whichever it has chosen. */
export function brand(colour?: string | null): CSSProperties {
  const own = isColour(colour) ? colour : DEFAULT_PRIMARY
  return { '--brand': own, '--on-brand': textOn(own), '--brand-text': asText(own) } as CSSProperties
}

/** The page under it. White would not part from the dishes. */
export function ground(colour?: string | null): CSSProperties {
  const own = isColour(colour) && colour.toLowerCase() !== '#ffffff' ? colour : DEFAULT_GROUND
  return { '--ground': own, '--on-ground': textOn(own) } as CSSProperties
}
