/**
 * Holds the contact form's options, keyed by the value that is submitted, and the greatest length
 * of each text field.
 */
export const BUSINESS_TYPES = {
  cafe: 'Kawiarnia',
  restaurant: 'Restauracja',
  fast_food: 'Fast food / pierogarnia',
  bar: 'Bar / pub',
  food_truck: 'Food truck',
  chain: 'Sieć / franczyza',
  other: 'Inne',
}

export const LOCATION_COUNTS = { '1': '1', '2-5': '2–5', '6-15': '6–15', '15+': 'Więcej niż 15' }

export const LONGEST = { name: 100, email: 200, phone: 30, pain_point: 500 }
