export interface PostalAddress {
  /** street and number */
  address: string
  postalCode: string
  city: string
}

/** "ul. Długa 5, 00-238 Warszawa" in its parts; an address of another form stays whole. */
export function splitAddress(whole: string): PostalAddress {
  const [, street, postalCode, city] = /^(.+?),\s*(\d{2}-\d{3})\s+(.+)$/s.exec(whole) ?? []
  return street
    ? { address: street.trim(), postalCode: postalCode!, city: city!.trim() }
    : { address: whole, postalCode: '', city: '' }
}
