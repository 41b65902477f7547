import type { TextKey } from '@/core/texts'
import { readNumber } from '@/core/ui'

/** The three fields as somebody types them. */
export interface TypedPosition {
  latitude: string
  longitude: string
  radius: string
}

export interface Position {
  latitude: number | null
  longitude: number | null
  location_radius_meters: number
}

export const typed = (position: Position): TypedPosition => ({
  latitude: position.latitude?.toString() ?? '',
  longitude: position.longitude?.toString() ?? '',
  radius: position.location_radius_meters.toString(),
})

/** A whole text: of "52 S" half would be wrong. What is no number is NaN, which no range holds. */
const numberIn = (text: string) => (text.trim() ? Number(text.trim().replace(',', '.')) : null)
const lies = (value: number | null, from: number, to: number) => value === null || (value >= from && value <= to)

/** The position, or the key of what is wrong with it. */
export function readPosition({ latitude, longitude, radius }: TypedPosition): Position | { wrong: TextKey } {
  const position = {
    latitude: numberIn(latitude),
    longitude: numberIn(longitude),
    location_radius_meters: radius.trim() ? Math.trunc(readNumber(radius) ?? NaN) : 100,
  }
  if (!lies(position.latitude, -90, 90)) return { wrong: 'branchGps.badLatitude' }
  if (!lies(position.longitude, -180, 180)) return { wrong: 'branchGps.badLongitude' }
  if (!lies(position.location_radius_meters, 1, 10_000)) return { wrong: 'branchGps.badRadius' }
  return position
}
