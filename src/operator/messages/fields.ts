import { getPricingPackage } from '@/public'

/** What a message may tell, in the order in which it is read. */
export const MESSAGE_FIELDS = [
  'name',
  'email',
  'phone',
  'company',
  'subject',
  'message',
  'business_type',
  'location_count',
  'pain_point',
  'source',
  'nip',
  'regon',
  'address',
  'plan',
  'referral_code',
] as const

export type MessageField = (typeof MESSAGE_FIELDS)[number]

/** The package that a new company has chosen is called as on the website; one that is sold no more keeps its id. */
export const writeField = (field: MessageField, value: string): string =>
  field === 'plan' ? (getPricingPackage(value)?.name ?? value) : value
