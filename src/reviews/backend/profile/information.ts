/*
 * Reads and changes the basic facts and the opening hours of a listing, translating between
 * Google's form and the one used here. Services and special hours differ in shape, so each is
 * converted on reading and converted back on writing. One table of fields decides both what is
 * read and what may be changed: its keys go into the masks for reading, its values into the mask
 * for a change.
 */
import type { Backend } from '#backend/backend'
import { refuse } from '#backend/functions/serverFunction'
import type {
  BusinessLocation,
  Category,
  Hours,
  LocationFields,
  ServiceItem,
  SpecialPeriod,
} from '../../profile/listing'
import { askGoogle } from '../google/google'
import type { Listing } from '../google/reviews'

/** The part of each field that the owner sets; what Google adds beside it is not touched. */
const paths: Record<keyof LocationFields | keyof Hours, string> = {
  title: 'title',
  profile: 'profile.description',
  websiteUri: 'websiteUri',
  storeCode: 'storeCode',
  phoneNumbers: 'phoneNumbers',
  adWordsLocationExtensions: 'adWordsLocationExtensions',
  openInfo: 'openInfo.status',
  labels: 'labels',
  categories: 'categories',
  serviceItems: 'serviceItems',
  regularHours: 'regularHours',
  specialHours: 'specialHours',
  moreHours: 'moreHours',
}
type Field = keyof typeof paths
/**
 * These three are read by `readHours` alone and left out by `readLocation`, though
 * `changeLocation` takes them together with the other fields.
 */
const hourFields = ['regularHours', 'specialHours', 'moreHours'] as const satisfies Field[]

const categoryPrefix = 'categories/'

/**
 * A service in Google's form: the category stands under `category` with its prefix, where the form
 * used here has a bare `categoryId`.
 */
interface GivenService extends Omit<ServiceItem, 'freeFormServiceItem'> {
  freeFormServiceItem?: { category?: string }
}
/**
 * Special hours in Google's form, where `closed` may be missing; here it becomes an `isClosed`
 * that is always true or false.
 */
type GivenSpecial = Omit<SpecialPeriod, 'isClosed'> & { closed?: boolean }

/**
 * Turns the category 'categories/gcid:bar' into the categoryId 'gcid:bar'. An item without a
 * free-form part is passed on as it is.
 */
const readService = ({ freeFormServiceItem: own, ...item }: GivenService): ServiceItem => {
  if (!own) return item
  const { category = '', ...rest } = own
  return { ...item, freeFormServiceItem: { ...rest, categoryId: category.replace(categoryPrefix, '') } }
}
/**
 * The reverse of `readService`: the prefix is put back, so that a list that was read and is sent
 * again unchanged arrives equal to what stood there.
 */
const writeService = ({ freeFormServiceItem: own, ...item }: ServiceItem): GivenService => {
  if (!own) return item
  const { categoryId = '', ...rest } = own
  return { ...item, freeFormServiceItem: { ...rest, category: categoryPrefix + categoryId } }
}

export async function readLocation(backend: Backend, listing: Listing): Promise<BusinessLocation> {
  // The mask takes the keys, not the narrower paths, so `profile` and `openInfo` are read whole.
  // The address and the metadata are added for reading only; they are not in the table, so
  // `changeLocation` refuses them.
  const fields = Object.keys(paths).filter((field) => !hourFields.includes(field as (typeof hourFields)[number]))
  const { serviceItems, metadata, ...location } = await askGoogle<
    Omit<BusinessLocation, 'serviceItems'> & { serviceItems?: GivenService[] }
  >(backend, listing, {
    at: 'information',
    path: `/${listing.google_location_id}`,
    query: { readMask: [...fields, 'storefrontAddress', 'metadata'].join() },
  })
  return {
    ...location,
    ...(serviceItems && { serviceItems: serviceItems.map(readService) }),
    // Google leaves out what is false
    ...(metadata && {
      metadata: {
        ...metadata,
        canModifyServiceList: metadata.canModifyServiceList === true,
        canHaveFoodMenus: metadata.canHaveFoodMenus === true,
      },
    }),
  }
}

export async function readHours(backend: Backend, listing: Listing): Promise<Hours> {
  const { specialHours, ...hours } = await askGoogle<
    Omit<Hours, 'specialHours'> & { specialHours?: { specialHourPeriods?: GivenSpecial[] } }
  >(backend, listing, {
    at: 'information',
    path: `/${listing.google_location_id}`,
    query: { readMask: hourFields.join() },
  })
  // Special hours are always present in the result, with an empty list when Google has none.
  return {
    ...hours,
    specialHours: {
      specialHourPeriods: (specialHours?.specialHourPeriods ?? []).map(({ closed, ...period }) => ({
        ...period,
        isClosed: closed === true,
      })),
    },
  }
}

/** Changes the fields that are given, and no other. */
export async function changeLocation(
  backend: Backend,
  listing: Listing,
  { serviceItems, specialHours, ...fields }: LocationFields & Hours,
): Promise<void> {
  // Services and special hours get a key only when they are given, because the keys of this object
  // become the mask: a key holding undefined would still name its field there. `closed` is sent
  // only when true.
  const body: Partial<Record<Field, unknown>> = {
    ...fields,
    ...(serviceItems && { serviceItems: serviceItems.map(writeService) }),
    ...(specialHours && {
      specialHours: {
        specialHourPeriods: (specialHours.specialHourPeriods ?? []).map(({ isClosed, ...period }) => ({
          ...period,
          ...(isClosed && { closed: true }),
        })),
      },
    }),
  }
  const named = Object.keys(body)
  // A single unknown field refuses the whole change, and so does an empty one. Object.hasOwn keeps
  // out inherited names such as 'toString', which `in` would accept.
  if (named.length === 0 || !named.every((field) => Object.hasOwn(paths, field)))
    refuse('Nie ma czego zmienić w Google')
  // The mask is narrower than the body may be. For `openInfo` it says 'openInfo.status', so an
  // opening date that stands at Google stays even when the body has none.
  await askGoogle(backend, listing, {
    at: 'information',
    method: 'PATCH',
    path: `/${listing.google_location_id}`,
    query: { updateMask: named.map((field) => paths[field as Field]).join() },
    body,
  })
}

/** Categories by a part of their name. */
export async function findCategories(
  backend: Backend,
  listing: Listing,
  { query, regionCode, languageCode }: { query: string; regionCode: string; languageCode: string },
): Promise<Category[]> {
  // Double quotes are taken out of the typed text before it goes into the filter. One page of up
  // to 50 is asked for, and nothing after it.
  const { categories = [] } = await askGoogle<{ categories?: Category[] }>(backend, listing, {
    at: 'information',
    path: '/categories',
    query: {
      regionCode: String(regionCode),
      languageCode: String(languageCode),
      filter: `displayName=${String(query).replaceAll('"', '')}`,
      view: 'BASIC',
      pageSize: '50',
    },
  })
  return categories
}
