/*
 * Plays the parts of Google that keep posts, photos and menus, all stored on the location in the
 * world. Posts and photos share one set of routes made by collection, which differ only in path,
 * answer key and the function that shapes a new entry. A photo may first be uploaded: startUpload
 * hands out a name, the bytes are sent under it, and the new entry then points to it. Failures are
 * thrown as PlayedError with Google's status.
 */
import type { Context, Hono } from 'hono'
import { maskedChange } from './listing'
import { locationFor, type Named, type Played, PlayedError, type World } from './world'

type Entry = Record<string, unknown>

/** Events and offers have a title and days. */
function checkEvent({ topicType, event }: Entry): void {
  // A missing event counts as an empty one, so an offer without it is refused just like one
  // without a title, while a STANDARD post passes.
  const { title, schedule } = (event ?? {}) as { title?: string; schedule?: Entry }
  if (topicType !== 'STANDARD' && !(title && schedule?.startDate && schedule.endDate))
    throw new PlayedError(400, 'Request contains an invalid argument: event')
}

const postParts = ['topicType', 'summary', 'languageCode', 'callToAction', 'media', 'event', 'offer']

/** Posts, photos and menus, which the older interface keeps below the account. */
export function extraRoutes(routes: Hono<Played>, world: World): void {
  const place = '/v4/accounts/:account/locations/:location'
  const nameOf = (context: Context) =>
    `accounts/${context.req.param('account')}/locations/${context.req.param('location')}`
  const of = (context: Context) =>
    locationFor(world, `locations/${context.req.param('location')}`, `accounts/${context.req.param('account')}`)
  // Shared by the three steps of an upload and kept only as long as these routes live.
  const uploads = new Map<string, string>()

  function collection(kind: 'posts' | 'media', path: string, answer: string, made: (body: Entry) => Entry) {
    // Compares the full name, account and location included, so an entry is found only under the
    // place that holds it.
    const entryOf = (context: Context) => {
      const name = `${nameOf(context)}/${path}/${context.req.param('entry')}`
      const entry = of(context)[kind]?.find((one) => one.name === name)
      if (!entry) throw new PlayedError(404, 'Requested entity was not found.')
      return entry
    }
    routes.get(`${place}/${path}`, (context) => {
      const entries = of(context)[kind] ?? []
      // An empty list is left out altogether, so callers must cope with a missing key.
      return context.json(entries.length > 0 ? { [answer]: entries } : {})
    })
    routes.post(`${place}/${path}`, async (context) => {
      const location = of(context)
      // Name and time come after the body's fields, so a caller can't set them. The number of
      // entries is added to the milliseconds to tell apart two made in the same moment.
      const entry: Named = {
        ...made(await context.req.json<Entry>()),
        name: `${nameOf(context)}/${path}/${Date.now()}${location[kind]?.length ?? 0}`,
        createTime: new Date().toISOString(),
      }
      // Newest first, in a new array; the list may not exist before the first entry.
      location[kind] = [entry, ...(location[kind] ?? [])]
      return context.json(entry)
    })
    routes.get(`${place}/${path}/:entry`, (context) => context.json(entryOf(context)))
    routes.patch(`${place}/${path}/:entry`, async (context) => {
      const entry = entryOf(context)
      maskedChange(entry, await context.req.json<Entry>(), context.req.query('updateMask'), postParts)
      return context.json(entry)
    })
    routes.delete(`${place}/${path}/:entry`, (context) => {
      // Both are looked up before anything changes, so an unknown entry ends in 404 with the list
      // untouched.
      const [location, entry] = [of(context), entryOf(context)]
      location[kind] = location[kind]!.filter((one) => one !== entry)
      return context.json({})
    })
  }

  // Google takes a photo as sourceUrl but gives it back as googleUrl, so the key is swapped on the
  // way in.
  const shown = ({ sourceUrl, ...media }: Entry) => ({ ...media, googleUrl: sourceUrl })
  collection('posts', 'localPosts', 'localPosts', ({ media, ...post }) => {
    if (!post.summary) throw new PlayedError(400, 'Request contains an invalid argument: summary')
    checkEvent(post)
    return { ...post, state: 'LIVE', ...(Array.isArray(media) && { media: (media as Entry[]).map(shown) }) }
  })
  collection('media', 'media', 'mediaItems', ({ dataRef, ...media }) => {
    // Without a dataRef the photo comes by its address; with one, its bytes must have been
    // uploaded before.
    if (!dataRef) return shown(media)
    const sent = uploads.get((dataRef as { resourceName: string }).resourceName)
    if (!sent) throw new PlayedError(400, 'Request contains an invalid argument: dataRef')
    return { ...media, googleUrl: sent }
  })

  routes.post(`${place}/media:startUpload`, (context) => {
    of(context)
    const resourceName = `upload-${Date.now()}-${uploads.size}`
    uploads.set(resourceName, '')
    return context.json({ resourceName })
  })
  routes.post('/upload/v1/media/:upload', async (context) => {
    const upload = context.req.param('upload')
    // Only names handed out by startUpload are accepted.
    if (!uploads.has(upload) || context.req.query('upload_type') !== 'media')
      throw new PlayedError(404, 'Requested entity was not found.')
    const bytes = Buffer.from(await context.req.arrayBuffer())
    // The bytes become a data URL, so a PNG starts with "data:image/png;base64," and can be shown
    // without a file server.
    uploads.set(upload, `data:${context.req.header('content-type')};base64,${bytes.toString('base64')}`)
    return context.json({})
  })

  routes.get(`${place}/foodMenus`, (context) => {
    const { menus = [] } = of(context)
    return context.json({ name: `${nameOf(context)}/foodMenus`, ...(menus.length > 0 && { menus }) })
  })
  routes.patch(`${place}/foodMenus`, async (context) => {
    const location = of(context)
    const { metadata } = location.information as { metadata?: { canHaveFoodMenus?: boolean } }
    if (!metadata?.canHaveFoodMenus) throw new PlayedError(400, 'The location cannot have food menus')
    const { menus = [] } = await context.req.json<{ menus?: unknown[] }>()
    // Replaces all menus at once; nothing is merged with what was there.
    location.menus = menus
    return context.json({ menus })
  })
}
