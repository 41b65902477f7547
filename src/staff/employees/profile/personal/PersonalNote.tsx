/*
 * Sums up a person by age and city for a short note, leaving out whichever is missing.
 */
import type { OpenProfile } from '../tabs'
import { useAge } from './useAge'

/** "22 lata, Kraków" */
export function PersonalNote({ employee: { profile } }: OpenProfile) {
  const formatYearsMonths = useAge()
  // Only what stands before the first comma is kept, so the months are dropped.
  const age = profile.birth_date && formatYearsMonths(profile.birth_date).split(',')[0]
  return [age, profile.address_city].filter(Boolean).join(', ')
}
