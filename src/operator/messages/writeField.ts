import { getPricingPackage } from '@/public'

/** The package that a new company has chosen is called as on the website; one that is sold no more keeps its id. */
export const writeField = (field: string, value: string) =>
  field === 'plan' ? (getPricingPackage(value)?.name ?? value) : value
