/*
 * Registers the routes that read and change a place's information, attributes and action links.
 * Handlers find the place with `locationFor`, check the request and then change the found object
 * itself, so what one call writes the next call reads back from `world`. Changes to information
 * and links both pass through `maskedChange`, which checks the whole mask before it writes;
 * attributes follow a mask of names instead. A refused request ends in a thrown `PlayedError`, and
 * the checks stand before the first write, so nothing is left half changed.
 */
import type { Context, Hono } from 'hono'
import { attributesOffered, categoriesOffered, linkTypesOffered } from './sampleChoices'
import { locationFor, type Named, type Played, PlayedError, type World } from './world'

type Entry = Record<string, unknown>

const invalid = (what: string) => new PlayedError(400, `Request contains an invalid argument: ${what}`)

/** What an owner may write of his place, with the parts of each that have a mask of their own. */
const writable = [
  'title',
  'profile',
  'profile.description',
  'websiteUri',
  'storeCode',
  'phoneNumbers',
  'adWordsLocationExtensions',
  'openInfo',
  'openInfo.status',
  'labels',
  'categories',
  'serviceItems',
  'regularHours',
  'specialHours',
  'moreHours',
]

interface Time {
  hours?: number
  minutes?: number
}
interface Open {
  openDay?: string
  closeDay?: string
  openTime?: Time
  closeTime?: Time
}
/**
 * A missing time, hour or minute counts as zero: `{ hours: 12, minutes: 30 }` gives 750, `{ hours:
 * 24 }` gives 1440 and `undefined` gives 0.
 */
const minutes = ({ hours = 0, minutes: more = 0 }: Time = {}) => hours * 60 + more

/**
 * Times are compared only when a period opens and closes on the same day. Friday 12 to Friday 24
 * passes as 1440 > 720, and Saturday 12 to Sunday 1 passes without a comparison; Friday 12 to
 * Friday 1 is refused, and so are equal times. Missing `periods` pass.
 */
function checkPeriods(periods: Open[] | undefined, what: string): void {
  for (const { openDay, closeDay, openTime, closeTime } of periods ?? [])
    if (!openDay || !closeDay || (openDay === closeDay && minutes(closeTime) <= minutes(openTime))) throw invalid(what)
}

interface Special {
  startDate?: { year: number; month: number; day: number }
  endDate?: { year: number; month: number; day: number }
  closed?: boolean
  openTime?: Time
  closeTime?: Time
}
/**
 * Counts whole days in UTC, so two dates subtract to calendar days with no daylight saving in
 * between. `Date.UTC` numbers months from 0, hence `month - 1`.
 */
const dayOf = ({ year, month, day }: NonNullable<Special['startDate']>) => Date.UTC(year, month - 1, day) / 86_400_000

/**
 * Looks at the hours in the body whether or not the mask names them, and throws at the first bad
 * one.
 */
function checkHours(body: Entry): void {
  checkPeriods((body.regularHours as { periods?: Open[] } | undefined)?.periods, 'regularHours')
  for (const { periods } of (body.moreHours as { periods?: Open[] }[] | undefined) ?? []) {
    // An entry of `moreHours` needs at least one period, while `regularHours` may come without
    // any.
    if (!periods?.length) throw invalid('moreHours')
    checkPeriods(periods, 'moreHours')
  }
  const special = (body.specialHours as { specialHourPeriods?: Special[] } | undefined)?.specialHourPeriods ?? []
  for (const { startDate, endDate = startDate, closed, openTime, closeTime } of special) {
    if (!startDate) throw invalid('specialHours')
    // A closed day needs a start date and nothing else; its times are not looked at.
    if (closed) continue
    // Length in minutes across the dates. From 31 December 18:00 to 1 January 2:00 it is 1440 +
    // 120 - 1080 = 480; with both times on one date it would be -960 and refused.
    const lasts = (dayOf(endDate!) - dayOf(startDate)) * 1440 + minutes(closeTime) - minutes(openTime)
    if (!openTime || !closeTime || lasts <= 0) throw invalid('specialHours')
  }
}

/** Puts what the mask names in place of what stood there; what the body lacks is gone. */
function apply(entry: Entry, body: Entry, mask: string): void {
  for (const path of mask.split(',')) {
    // Only the first two steps of a path are read, which is as deep as the masks given to
    // `maskedChange` go.
    const [field, part] = path.split('.') as [string, string | undefined]
    if (!part) {
      if (field in body) entry[field] = body[field]
      else delete entry[field]
      continue
    }
    const said = body[field] as Entry | undefined
    // Builds a new object, so the other parts of the field stay: `openInfo.status` leaves
    // `openingDate` alone. A part the body lacks becomes `undefined`, which JSON leaves out of the
    // answer.
    entry[field] = { ...(entry[field] as Entry), [part]: said?.[part] }
  }
}

/**
 * Changes `entry` in place, and only once every path is known to be allowed. A missing mask is
 * refused, and so is an empty one, because it splits into one empty path that no list here
 * contains.
 */
export function maskedChange(entry: Entry, body: Entry, mask: string | undefined, allowed: readonly string[]): void {
  if (!mask?.split(',').every((path) => allowed.includes(path))) throw invalid('updateMask')
  apply(entry, body, mask)
}

interface Categories {
  primaryCategory?: Named
  additionalCategories?: Named[]
}
/** Callers name a category, Google says what it is called. */
function withNames({ primaryCategory, additionalCategories = [] }: Categories): Categories {
  // A known name brings the whole offered entry with it, `serviceTypes` included; an unknown one
  // keeps its bare name and gets no `displayName`.
  const known = ({ name }: Named) => categoriesOffered.find((one) => one.name === name) ?? { name }
  return {
    ...(primaryCategory && { primaryCategory: known(primaryCategory) }),
    additionalCategories: additionalCategories.map(known),
  }
}

const at = (context: Context) => `locations/${context.req.param('location')}`

export function listingRoutes(routes: Hono<Played>, world: World): void {
  routes.get('/v1/categories', (context) => {
    // `displayName=Pizz` looks for "pizz" anywhere in the lowercased names. A missing filter, or
    // one in another form, becomes an empty string and so matches every category.
    const wanted = /^displayName=(.*)$/.exec(context.req.query('filter') ?? '')?.[1]?.toLocaleLowerCase() ?? ''
    if (!context.req.query('regionCode') || !context.req.query('languageCode')) throw invalid('regionCode')
    const categories = categoriesOffered.filter(({ displayName }) => displayName.toLocaleLowerCase().includes(wanted))
    return context.json(categories.length > 0 ? { categories } : {})
  })
  routes.get('/v1/attributes', (context) => {
    locationFor(world, context.req.query('parent') ?? '')
    // `parent` asks for the attributes of one place and may not be combined with a language or a
    // category.
    if (context.req.query('languageCode') || context.req.query('categoryName')) throw invalid('parent')
    return context.json({ attributeMetadata: attributesOffered })
  })

  routes.patch('/v1/locations/:location', async (context) => {
    const { information } = locationFor(world, at(context))
    const body = await context.req.json<Entry>()
    checkHours(body)
    maskedChange(information, body, context.req.query('updateMask'), writable)
    // Has to come after `maskedChange`, which would otherwise put the caller's bare names back
    // over the looked-up ones.
    if (body.categories) information.categories = withNames(body.categories as Categories)
    return context.json({ name: at(context), ...information })
  })

  routes.get('/v1/locations/:location/attributes', (context) => {
    const { attributes = [] } = locationFor(world, at(context))
    return context.json({ name: `${at(context)}/attributes`, ...(attributes.length > 0 && { attributes }) })
  })
  // The mask decides what is replaced, and the body what comes instead. With the mask
  // `attributes/has_delivery,attributes/url_menu` and only `has_delivery` in the body,
  // `has_delivery` gets its new value, `url_menu` disappears and the rest stays. A given attribute
  // that the mask does not name refuses the whole request.
  routes.patch('/v1/locations/:location/attributes', async (context) => {
    const location = locationFor(world, at(context))
    const mask = context.req.query('attributeMask')?.split(',') ?? []
    const { attributes: given = [] } = await context.req.json<{ attributes?: Named[] }>()
    if (mask.length === 0 || !given.every(({ name }) => mask.includes(name))) throw invalid('attributeMask')
    const kept = (location.attributes ?? []).filter(({ name }) => !mask.includes(name))
    location.attributes = [...kept, ...given]
    return context.json({ attributes: location.attributes })
  })

  routes.get('/v1/placeActionTypeMetadata', (context) => context.json({ placeActionTypeMetadata: linkTypesOffered }))
  const links = '/v1/locations/:location/placeActionLinks'
  routes.get(links, (context) => {
    const { links: placeActionLinks = [] } = locationFor(world, at(context))
    return context.json(placeActionLinks.length > 0 ? { placeActionLinks } : {})
  })
  routes.post(links, async (context) => {
    const location = locationFor(world, at(context))
    const link = await context.req.json<Entry>()
    // A missing `uri` becomes the text "undefined" here and fails the test like any other value
    // without http or https in front.
    if (!/^https?:/.test(String(link.uri))) throw invalid('uri')
    const added = { name: `${at(context)}/placeActionLinks/${Date.now()}`, isEditable: true, ...link }
    location.links = [...(location.links ?? []), added]
    return context.json(added)
  })
  // Shared by the change and the removal of a link. An unknown link answers 404; one without a
  // truthy `isEditable`, such as the second link in `makeListing`, answers 403.
  const linkOf = (context: Context) => {
    const location = locationFor(world, at(context))
    const name = `${at(context)}/placeActionLinks/${context.req.param('link')}`
    const link = location.links?.find((one) => one.name === name)
    if (!link) throw new PlayedError(404, 'Requested entity was not found.')
    if (!link.isEditable) throw new PlayedError(403, 'The caller does not have permission')
    return { location, link }
  }
  routes.patch(`${links}/:link`, async (context) => {
    const { link } = linkOf(context)
    // `name` and `isEditable` are not in this list, so a change can neither rename a link nor
    // alter who may edit it.
    maskedChange(link, await context.req.json<Entry>(), context.req.query('updateMask'), [
      'uri',
      'isPreferred',
      'placeActionType',
    ])
    return context.json(link)
  })
  routes.delete(`${links}/:link`, (context) => {
    const { location, link } = linkOf(context)
    // Compares by identity, which works because `linkOf` returns the very object held in the list.
    // Finding it there also proves that `links` exists.
    location.links = location.links!.filter((one) => one !== link)
    return context.json({})
  })
}
