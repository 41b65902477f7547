/*
 * Translates between the listing and the flat form that edits it. entryOf fills the gaps of a
 * listing with empty values, and fieldsOf goes the other way, returning only the groups that the
 * changes touch. A touched group comes with its unchanged parts too, so it needs the listing and
 * the complete form beside the changes. The two category helpers also serve the services.
 */
import { z } from 'zod'
import { requiredText } from '@/core/ui'
import type { BusinessLocation, LocationFields, OpenStatus } from '../listing'

export const schema = z.object({
  name: requiredText(),
  description: z.string(),
  website: z.string(),
  storeCode: z.string(),
  mainPhone: z.string(),
  phone1: z.string(),
  phone2: z.string(),
  adPhone: z.string(),
  status: z.enum(['OPEN', 'CLOSED_TEMPORARILY', 'CLOSED_PERMANENTLY']),
  labels: z.array(z.string()),
  primaryCategory: z.string().nullable(),
  additionalCategories: z.array(z.string()),
})
export type Entry = z.infer<typeof schema>

/**
 * The primary category has to stay first: a service that names no category of its own is given the
 * first one.
 */
export const categoriesOf = ({ categories: { primaryCategory, additionalCategories = [] } = {} }: BusinessLocation) => [
  ...(primaryCategory ? [primaryCategory] : []),
  ...additionalCategories,
]

/**
 * Turns 'categories/gcid:pizza' into 'gcid:pizza', the form in which services refer to a category;
 * no name gives ''.
 */
export const categoryId = (name: string | null | undefined): string => name?.replace(/^categories\//, '') ?? ''

/** The listing as the form shows it. */
export function entryOf(location: BusinessLocation): Entry {
  const { phoneNumbers, categories } = location
  // Phones from the third on have no input and are left out here; fieldsOf takes them from the
  // listing again.
  const [phone1 = '', phone2 = ''] = phoneNumbers?.additionalPhones ?? []
  return {
    name: location.title ?? '',
    description: location.profile?.description ?? '',
    website: location.websiteUri ?? '',
    storeCode: location.storeCode ?? '',
    mainPhone: phoneNumbers?.primaryPhone ?? '',
    phone1,
    phone2,
    adPhone: location.adWordsLocationExtensions?.adPhone ?? '',
    status: (location.openInfo?.status as OpenStatus | undefined) ?? 'OPEN',
    labels: location.labels ?? [],
    primaryCategory: categories?.primaryCategory?.name ?? null,
    additionalCategories: categories?.additionalCategories?.map(({ name }) => name) ?? [],
  }
}

/**
 * Sorts a copy, so ['b', 'a'] and ['a', 'b'] both become 'a|b' and the caller's array keeps its
 * order.
 */
const inOrder = (texts: readonly string[]) => texts.toSorted().join('|')

/** The fields of the listing that these changes of the form come to. */
export function fieldsOf(changes: Partial<Entry>, now: Entry, location: BusinessLocation): LocationFields {
  const before = entryOf(location)
  // Looks for the key and not for a value, so that a field emptied to '' still counts as changed.
  const has = (...names: (keyof Entry)[]) => names.some((name) => name in changes)
  // Blank inputs fall out and later numbers move up; when no number is left at all, the
  // additionalPhones key is omitted.
  const phones = [now.phone1, now.phone2].filter((phone) => phone.trim())
  const additionalPhones = [...phones, ...(location.phoneNumbers?.additionalPhones?.slice(2) ?? [])]
  return {
    ...(has('name') && { title: now.name }),
    ...(has('description') && { profile: { description: now.description } }),
    ...(has('website') && { websiteUri: now.website }),
    ...(has('storeCode') && { storeCode: now.storeCode }),
    ...(has('mainPhone', 'phone1', 'phone2') && {
      phoneNumbers: { primaryPhone: now.mainPhone, ...(additionalPhones.length > 0 && { additionalPhones }) },
    }),
    ...(has('adPhone') && {
      adWordsLocationExtensions: now.adPhone.trim() ? { adPhone: now.adPhone.trim() } : {},
    }),
    ...(has('status') && { openInfo: { status: now.status } }),
    ...(has('labels') && inOrder(now.labels) !== inOrder(before.labels) && { labels: now.labels }),
    ...((has('primaryCategory') || inOrder(now.additionalCategories) !== inOrder(before.additionalCategories)) && {
      categories: {
        ...(now.primaryCategory && { primaryCategory: { name: now.primaryCategory } }),
        additionalCategories: now.additionalCategories.map((name) => ({ name })),
      },
    }),
  }
}
