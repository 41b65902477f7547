import { formatClock, getPolishToday, getPolishYesterday, toPolishDay, writeDay } from '@/core/dates'
import type { TextKey } from '@/core/texts'
import type { GoogleReview } from './useGoogleReviewList'

/** What kind of reply a rating asks for. */
export const categoryOf = (rating: number) => (rating >= 4 ? 'positive' : rating === 3 ? 'neutral' : 'negative')

export type DayWord = 'today' | 'yesterday'

/** By the calendar in Poland, whatever the device's zone. */
export function dayWord(instant: string): DayWord | null {
  const day = toPolishDay(instant)
  return day === getPolishToday() ? 'today' : day === getPolishYesterday() ? 'yesterday' : null
}

/** "dziś, 19:12", "14 stycznia", "14 stycznia 2026" in a list. */
export function briefMoment(instant: string, locale: string, t: (key: TextKey) => string): string {
  const word = dayWord(instant)
  if (word) return `${t(`googleReviews.${word}`)}, ${formatClock(instant)}`
  const day = toPolishDay(instant)
  return writeDay(day, locale, { year: day.slice(0, 4) !== getPolishToday().slice(0, 4) })
}

export const initialOf = (name: string | null) => name?.trim().charAt(0).toLocaleUpperCase('pl') || '?'

/** The place on Google's map: by its id, else by a search for its name. */
export function mapAddress(place: GoogleReview['google_reviews_credentials']): string | null {
  if (place?.google_place_id)
    return `https://www.google.com/maps/place/?${new URLSearchParams({ q: `place_id:${place.google_place_id}` })}`
  return place?.google_place_name
    ? `https://www.google.com/maps/search/${encodeURIComponent(place.google_place_name)}`
    : null
}

export const canAnswer = ({ credentials_id, google_reviews_credentials: place }: GoogleReview) =>
  Boolean(credentials_id && place?.google_location_id)
