/**
 * Pairs the stored values of a contractor's country type and category with text keys.
 */
export const countryTypes = {
  krajowy: 'contractors.countryTypeDomestic',
  zagraniczny: 'contractors.countryTypeForeign',
} as const

export const categories = {
  dostawca: 'contractors.categorySupplier',
  odbiorca: 'contractors.categoryRecipient',
  inny: 'contractors.categoryOther',
} as const
