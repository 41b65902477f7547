/* A place's listing as Google writes it. Whatever else Google says of an entry comes along and is sent back with it. */

/** A missing part is 0. */
export interface TimeOfDay {
  hours?: number
  minutes?: number
}

export interface GoogleDate {
  year: number
  month: number
  day: number
}

export type WeekDay = 'MONDAY' | 'TUESDAY' | 'WEDNESDAY' | 'THURSDAY' | 'FRIDAY' | 'SATURDAY' | 'SUNDAY'

export interface OpenPeriod {
  openDay: WeekDay
  openTime?: TimeOfDay
  closeDay: WeekDay
  closeTime?: TimeOfDay
}

export interface SpecialPeriod {
  startDate?: GoogleDate
  /** of an opening, the next day when it ends after midnight */
  endDate?: GoogleDate
  isClosed?: boolean
  openTime?: TimeOfDay
  closeTime?: TimeOfDay
}

/** Hours of one kind of service. */
export interface MoreHours {
  hoursTypeId: string
  periods?: OpenPeriod[]
}

export interface Hours {
  regularHours?: { periods?: OpenPeriod[] }
  specialHours?: { specialHourPeriods?: SpecialPeriod[] }
  moreHours?: MoreHours[]
}

export interface Money {
  currencyCode?: string
  /** the whole part */
  units?: string
  /** the fraction, in billionths */
  nanos?: number
}

export interface Label {
  displayName?: string
  description?: string
  languageCode?: string
}

export interface Category {
  /** "categories/gcid:pizza_restaurant" */
  name: string
  displayName?: string
  serviceTypes?: { serviceTypeId: string; displayName?: string }[]
}

export interface ServiceItem {
  freeFormServiceItem?: { categoryId?: string; label?: Label }
  /** one of Google's own kinds, whose name stands with the category */
  structuredServiceItem?: { serviceTypeId?: string; description?: string }
  price?: Money
}

export type OpenStatus = 'OPEN' | 'CLOSED_TEMPORARILY' | 'CLOSED_PERMANENTLY'

export interface BusinessLocation {
  title?: string
  profile?: { description?: string }
  websiteUri?: string
  storeCode?: string
  phoneNumbers?: { primaryPhone?: string; additionalPhones?: string[] }
  adWordsLocationExtensions?: { adPhone?: string }
  openInfo?: { status?: OpenStatus }
  labels?: string[]
  categories?: { primaryCategory?: Category; additionalCategories?: Category[] }
  serviceItems?: ServiceItem[]
  storefrontAddress?: { addressLines?: string[]; postalCode?: string; locality?: string }
  metadata?: {
    canModifyServiceList?: boolean
    canHaveFoodMenus?: boolean
    /** Google has not taken over all changes yet */
    hasPendingEdits?: boolean
    mapsUri?: string
    newReviewUri?: string
  }
}

/** What the owner may change. */
export type LocationFields = Omit<BusinessLocation, 'storefrontAddress' | 'metadata'>

export type PostTopic = 'STANDARD' | 'EVENT' | 'OFFER'

export interface PostData {
  topicType?: PostTopic
  summary?: string
  languageCode?: string
  callToAction?: { actionType: string; url?: string }
  media?: { mediaFormat: 'PHOTO'; sourceUrl: string }[]
  event?: { title: string; schedule: { startDate?: GoogleDate; endDate?: GoogleDate } }
  offer?: { couponCode?: string; redeemOnlineUrl?: string; termsConditions?: string }
}

export interface AttributeValue {
  /** "attributes/has_delivery" */
  name: string
  valueType: string
  values?: unknown[]
  repeatedEnumValue?: { setValues?: string[]; unsetValues?: string[] }
  uriValues?: { uri: string }[]
}

export interface AttributeMetadata {
  attributeId: string
  valueType: string
  displayName?: string
  groupDisplayName?: string
  valueMetadata?: { value?: unknown; displayName?: string }[]
}

export interface MediaItem {
  name: string
  googleUrl?: string
  mediaFormat?: 'PHOTO' | 'VIDEO'
  description?: string
  locationAssociation?: { category?: string }
}

export interface ActionLink {
  name: string
  placeActionType: string
  uri: string
  isPreferred?: boolean
  /** false when Google or a partner keeps it */
  isEditable: boolean
}

export interface FoodItem {
  labels?: Label[]
  attributes?: { price?: Money; [more: string]: unknown }
  [more: string]: unknown
}
export interface FoodSection {
  labels?: Label[]
  items?: FoodItem[]
  [more: string]: unknown
}
export interface FoodMenu {
  labels?: Label[]
  sections?: FoodSection[]
  [more: string]: unknown
}

export interface MetricSeries {
  dailyMetric?: string
  timeSeries?: { datedValues?: { date?: GoogleDate; value?: string | number }[] }
}

export interface SearchKeyword {
  searchKeyword: string
  /** of a small number Google says only the threshold that it is below */
  insightsValue?: { value?: string; threshold?: string }
}
