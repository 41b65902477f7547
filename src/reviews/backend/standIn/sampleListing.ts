/*
 * Builds the content of a sample place: `makeListing` gives posts, media, links, attributes and
 * menus, and `sampleInformation` the business information. Small helpers shape the repeated parts,
 * leaving out optional fields that are empty. Dates are reckoned from `now`, so posts look recent
 * and the event lies ahead when the world is made. Each call builds new objects, which lets one
 * place be changed without the other; only the category entries are shared with
 * `categoriesOffered`.
 */
import { categoriesOffered } from './sampleChoices'
import type { PlayedLocation } from './world'

/**
 * The colon makes the whole id count: `:restaurant` does not end
 * `categories/gcid:pizza_restaurant`. An id that is not offered gives `undefined`.
 */
const category = (id: string) => categoriesOffered.find(({ name }) => name.endsWith(`:${id}`))
/**
 * Zero minutes are left out, so `time(12)` is `{ hours: 12 }`; the hour checks in the listing
 * routes read the missing part as zero.
 */
const time = (hours: number, minutes = 0) => ({ hours, ...(minutes && { minutes }) })
/**
 * A `to` of 0 leaves out `closeTime`. Midnight at the end of a day is written as 24 on that same
 * day, which gives 1440 minutes and passes the check that closing comes after opening.
 */
const open = (openDay: string, from: number, closeDay: string, to: number) => ({
  openDay,
  openTime: time(from),
  closeDay,
  ...(to && { closeTime: time(to) }),
})
/**
 * Whole złoty, with `units` as text: 34 becomes "34".
 */
const price = (units: number) => ({ currencyCode: 'PLN', units: String(units) })
const label = (displayName: string, description?: string) => ({
  displayName,
  ...(description && { description }),
  languageCode: 'pl',
})
/**
 * Name and description go into one label, while `more` adds attributes such as `spiciness` beside
 * the price.
 */
const dish = (name: string, description: string, units: number, more = {}) => ({
  labels: [label(name, description)],
  attributes: { price: price(units), ...more },
})

/** A drawing in place of a photo. */
const drawn = (ground: string, dish: string, more: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80"><path fill="${ground}" d="M0 0h80v80H0z"/>` +
      `<circle cx="40" cy="40" r="28" fill="#fffaf0"/><circle cx="40" cy="40" r="22" fill="${dish}"/>` +
      `<g fill="${more}"><circle cx="32" cy="33" r="4"/><circle cx="48" cy="36" r="4"/><circle cx="38" cy="49" r="4"/></g></svg>`,
  )}`

/** What the sample restaurant says of itself at Google. */
export function makeListing(location: string, account: string, now = Date.now()): Partial<PlayedLocation> {
  // Gives names such as `accounts/1001/locations/5001/media/1`. The links below do without it,
  // because `linkOf` looks them up by a name that starts at `locations/`.
  const name = (kind: string, id: number) => `${account}/${location}/${kind}/${id}`
  // Adding milliseconds carries over the end of a month: nine days after 25 May is `{ month: 6,
  // day: 3 }`. `getUTCMonth` counts from 0, hence the 1 added.
  const inDays = (days: number) => {
    const date = new Date(now + days * 86_400_000)
    return { year: date.getUTCFullYear(), month: date.getUTCMonth() + 1, day: date.getUTCDate() }
  }
  const ago = (days: number) => new Date(now - days * 86_400_000).toISOString()
  // Photos are drawings inside data URIs and need no file or network. The second link has no
  // `isEditable`, so changing or deleting it is refused with 403, which gives callers that case to
  // meet. Attribute values differ in shape by type: `values` for BOOL, `repeatedEnumValue` for a
  // choice of several and `uriValues` for addresses.
  return {
    posts: [
      {
        name: name('localPosts', 1),
        topicType: 'STANDARD',
        languageCode: 'pl',
        summary:
          'Wróciła pizza z kurkami. Grzyby przyjeżdżają co rano z Mazur, więc bywa, że kończą się przed kolacją.',
        callToAction: { actionType: 'ORDER', url: 'https://piec.example/menu' },
        media: [{ mediaFormat: 'PHOTO', googleUrl: drawn('#d9a441', '#e8c477', '#8a5a2b') }],
        state: 'LIVE',
        createTime: ago(2),
      },
      {
        name: name('localPosts', 2),
        topicType: 'EVENT',
        languageCode: 'pl',
        summary: 'Wieczór z winami Kampanii: cztery kieliszki i cztery małe pizze. Liczba miejsc ograniczona.',
        event: {
          title: 'Wieczór neapolitański',
          schedule: { startDate: inDays(9), startTime: time(19), endDate: inDays(9), endTime: time(23) },
        },
        state: 'LIVE',
        createTime: ago(6),
      },
    ],
    media: [
      ['COVER', '#5d7052', '#d8573c', '#fff4d6'],
      ['FOOD_AND_DRINK', '#c9b79c', '#e0a63c', '#7a2e1d'],
      ['INTERIOR', '#3f3a34', '#c98d5a', '#f3e3c3'],
      ['TEAMS', '#9fb3a5', '#b5651d', '#fff'],
    ].map(([kind, ...colours], index) => ({
      name: name('media', index + 1),
      mediaFormat: 'PHOTO',
      locationAssociation: { category: kind },
      googleUrl: drawn(...(colours as [string, string, string])),
      createTime: ago(40 + index),
    })),
    links: [
      {
        name: `${location}/placeActionLinks/1`,
        placeActionType: 'DINING_RESERVATION',
        uri: 'https://piec.example/rezerwacja',
        isPreferred: true,
        isEditable: true,
      },
      {
        name: `${location}/placeActionLinks/2`,
        placeActionType: 'FOOD_DELIVERY',
        uri: 'https://dostawy.example/piec-na-lipowej',
      },
    ],
    attributes: [
      { name: 'attributes/has_delivery', valueType: 'BOOL', values: [true] },
      { name: 'attributes/serves_dine_in', valueType: 'BOOL', values: [true] },
      { name: 'attributes/has_wheelchair_accessible_restroom', valueType: 'BOOL', values: [false] },
      {
        name: 'attributes/payments',
        valueType: 'REPEATED_ENUM',
        repeatedEnumValue: { setValues: ['credit_card', 'nfc'] },
      },
      { name: 'attributes/url_menu', valueType: 'URL', uriValues: [{ uri: 'https://piec.example/menu' }] },
    ],
    menus: [
      {
        labels: [label('Menu')],
        sections: [
          {
            labels: [label('Pizze')],
            items: [
              dish('Margherita', 'Pomidory San Marzano, fior di latte, bazylia', 34, {
                dietaryRestriction: ['VEGETARIAN'],
              }),
              dish('Diavola', 'Pikantne salami, fior di latte, oliwa z chili', 42, { spiciness: 'MEDIUM' }),
              dish('Quattro formaggi', 'Gorgonzola, taleggio, parmezan, fior di latte', 44),
            ],
          },
          {
            labels: [label('Desery')],
            items: [dish('Tiramisu', 'Według przepisu babci Marii', 24), dish('Panna cotta', 'Z sosem z malin', 21)],
          },
        ],
      },
    ],
  }
}

/** Its business information beside the address. */
export const sampleInformation = (now = Date.now()) => {
  // Puts the closed days in the current UTC year, so they may already have passed when the world
  // is made late in the year.
  const year = new Date(now).getUTCFullYear()
  // Title and address are absent here and come from `samplePlaces` when the world is put together.
  // The first service item's `serviceTypeId` is one that `pizza_restaurant` offers in its
  // `serviceTypes`, so the two have to change together. Tuesday has two periods with a break from
  // 15 to 17, Monday has none, and Saturday closes at 1 on Sunday, which covers the split, missing
  // and overnight cases.
  return {
    profile: {
      description:
        'Pizza neapolitańska z pieca opalanego bukiem. Ciasto dojrzewa u nas 48 godzin, a pomidory i mąka przyjeżdżają z Kampanii.',
    },
    websiteUri: 'https://piec.example',
    storeCode: 'WAW-01',
    phoneNumbers: { primaryPhone: '+48 22 555 01 40' },
    openInfo: { status: 'OPEN', canReopen: true, openingDate: { year: 2019, month: 5 } },
    labels: ['pizza', 'powiśle'],
    categories: {
      primaryCategory: category('pizza_restaurant'),
      additionalCategories: [category('italian_restaurant')],
    },
    serviceItems: [
      { structuredServiceItem: { serviceTypeId: 'job_type_id:pizza_party', description: 'Do 30 osób' } },
      {
        freeFormServiceItem: {
          category: 'categories/gcid:pizza_restaurant',
          label: label('Warsztaty pizzy', 'Dwie godziny przy piecu'),
        },
        price: price(180),
      },
    ],
    regularHours: {
      periods: [
        open('TUESDAY', 12, 'TUESDAY', 15),
        open('TUESDAY', 17, 'TUESDAY', 22),
        open('WEDNESDAY', 12, 'WEDNESDAY', 22),
        open('THURSDAY', 12, 'THURSDAY', 22),
        open('FRIDAY', 12, 'FRIDAY', 24),
        open('SATURDAY', 12, 'SUNDAY', 1),
        open('SUNDAY', 12, 'SUNDAY', 21),
      ],
    },
    specialHours: {
      specialHourPeriods: [
        { startDate: { year, month: 11, day: 1 }, endDate: { year, month: 11, day: 1 }, closed: true },
        { startDate: { year, month: 12, day: 24 }, endDate: { year, month: 12, day: 26 }, closed: true },
      ],
    },
    moreHours: [
      {
        hoursTypeId: 'DELIVERY',
        periods: ['WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY', 'SUNDAY'].map((day) => open(day, 13, day, 21)),
      },
    ],
  }
}
