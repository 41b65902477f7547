/*
 * Answers requests about a branch's attributes, media, action links, food menus, figures and
 * verification, each by handing over to one function of the profile modules. Each action first
 * exchanges credentials_id for a listing through one of two helpers, so a caller without the
 * right, or a branch with no linked place, is refused before that function starts. The helpers
 * differ only in the right they demand. Writes answer with an empty object, and no state is kept
 * here between calls.
 */
import { type FunctionContext, refuse, serverActions } from '#backend/functions/serverFunction'
import { connectionFor, listingOf } from '../connection/connection'
import { addLink, changeLink, deleteLink, linkTypes, readLinks } from '../profile/actionLinks'
import { attributesOffered, changeAttributes, readAttributes } from '../profile/attributes'
import { dailyFigures, searchPhrases, verificationOf } from '../profile/figures'
import { readMenus, writeMenus } from '../profile/foodMenu'
import { addMedia, deleteMedia, readMedia, sendPhoto } from '../profile/media'

/**
 * Refuses in two steps: 404 from connectionFor when the connection is inactive or out of the
 * caller's reach, then 409 from listingOf when it has no Google account or location yet.
 */
const listingFor = async (id: string, context: FunctionContext) =>
  listingOf(await connectionFor(id, 'google_reviews_can_access_business_profile', context))
/**
 * Reports have a right of their own, so a caller who may edit the profile can still get a 404
 * here.
 */
const reportFor = async (id: string, context: FunctionContext) =>
  listingOf(await connectionFor(id, 'google_reviews_can_access_reports', context))

/** The rest of a branch's listing at Google, and what Google counts of it. */
export default serverActions<'google-business-extras'>({
  async list_attribute_metadata({ credentials_id }, context) {
    return { attributeMetadata: await attributesOffered(context.backend, await listingFor(credentials_id, context)) }
  },
  async get_attributes({ credentials_id }, context) {
    return { attributes: await readAttributes(context.backend, await listingFor(credentials_id, context)) }
  },
  async update_attributes({ credentials_id, attributes }, context) {
    // A missing list and an empty one are both refused, before the connection is even looked up.
    if (!attributes?.length) refuse('Nie ma czego zmienić w Google')
    await changeAttributes(context.backend, await listingFor(credentials_id, context), attributes)
    return {}
  },

  async list_media({ credentials_id }, context) {
    return { mediaItems: await readMedia(context.backend, await listingFor(credentials_id, context)) }
  },
  async create_media({ credentials_id, mediaFormat, sourceUrl, locationAssociation, description }, context) {
    // The four fields are named one by one, so nothing else in the request body reaches addMedia.
    await addMedia(context.backend, await listingFor(credentials_id, context), {
      mediaFormat,
      sourceUrl,
      locationAssociation,
      description,
    })
    return {}
  },
  async upload_media_bytes({ credentials_id, base64Data, mimeType, category }, context) {
    // The pattern is anchored at both ends: "image/jpeg" and "image/svg+xml" pass, while
    // "image/png; q=1" fails on the semicolon and the space.
    if (!/^image\/[\w.+-]+$/.test(mimeType)) refuse('Wybierz zdjęcie')
    // Copies the decoded bytes into a plain array of their own, apart from the Buffer.
    const bytes = new Uint8Array(Buffer.from(base64Data, 'base64'))
    await sendPhoto(context.backend, await listingFor(credentials_id, context), { bytes, type: mimeType }, category)
    return {}
  },
  async delete_media({ credentials_id, media_name }, context) {
    await deleteMedia(context.backend, await listingFor(credentials_id, context), media_name)
    return {}
  },

  async list_action_types({ credentials_id }, context) {
    return { placeActionTypeMetadata: await linkTypes(context.backend, await listingFor(credentials_id, context)) }
  },
  async list_action_links({ credentials_id }, context) {
    return { placeActionLinks: await readLinks(context.backend, await listingFor(credentials_id, context)) }
  },
  async create_action_link({ credentials_id, uri, placeActionType, isPreferred }, context) {
    const link = { uri, placeActionType, isPreferred }
    await addLink(context.backend, await listingFor(credentials_id, context), link)
    return {}
  },
  async update_action_link({ credentials_id, link_name, uri, isPreferred }, context) {
    // Compares with undefined and not for truth, so that isPreferred: false still counts as a
    // change. A request with only that field gives { isPreferred: false } and leaves the uri out.
    const changes = { ...(uri !== undefined && { uri }), ...(isPreferred !== undefined && { isPreferred }) }
    // Fetched even when nothing changes, so that a caller without the right is refused and not
    // told that all went well.
    const listing = await listingFor(credentials_id, context)
    if (Object.keys(changes).length > 0) await changeLink(context.backend, listing, link_name, changes)
    return {}
  },
  async delete_action_link({ credentials_id, link_name }, context) {
    await deleteLink(context.backend, await listingFor(credentials_id, context), link_name)
    return {}
  },

  async get_food_menu({ credentials_id }, context) {
    // The result of readMenus is the whole answer, without the naming key that the other reads
    // here put around theirs.
    return readMenus(context.backend, await listingFor(credentials_id, context))
  },
  async update_food_menu({ credentials_id, menus, version }, context) {
    await writeMenus(context.backend, await listingFor(credentials_id, context), menus, version)
    return {}
  },

  async get_insights({ credentials_id, startDate, endDate }, context) {
    const listing = await reportFor(credentials_id, context)
    return { multiDailyMetricTimeSeries: await dailyFigures(context.backend, listing, startDate, endDate) }
  },
  async get_search_keywords({ credentials_id, months }, context) {
    return { searchKeywords: await searchPhrases(context.backend, await reportFor(credentials_id, context), months) }
  },
  async get_verification({ credentials_id }, context) {
    // Needs the right to reports, like the figures, and not the one for the profile.
    return { verification: await verificationOf(context.backend, await reportFor(credentials_id, context)) }
  },
})
