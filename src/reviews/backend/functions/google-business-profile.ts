/*
 * Reads and changes a branch's data, hours and posts at Google through the profile modules. Each
 * action turns credentials_id into a listing first, which checks the caller's right and that a
 * place is linked. Data and hours are both written by changeLocation, and post changes are
 * narrowed to a fixed set of parts before they go on.
 */
import { type FunctionContext, refuse, serverActions } from '#backend/functions/serverFunction'
import { connectionFor, listingOf } from '../connection/connection'
import { changeLocation, findCategories, readHours, readLocation } from '../profile/information'
import { changePost, createPost, deletePost, readPosts } from '../profile/posts'

const listingFor = async (id: string, context: FunctionContext) =>
  listingOf(await connectionFor(id, 'google_reviews_can_access_business_profile', context))

/**
 * The order here is also the order in which update_post names the changed parts.
 */
const postParts = ['topicType', 'summary', 'languageCode', 'callToAction', 'media', 'event', 'offer'] as const

/** What a branch says of itself at Google: its data, hours and posts. */
export default serverActions<'google-business-profile'>({
  async get_location({ credentials_id }, context) {
    return { location: await readLocation(context.backend, await listingFor(credentials_id, context)) }
  },
  async update_location({ credentials_id, fields }, context) {
    // Spreading a missing fields value gives an empty object, so changeLocation receives an object
    // in either case.
    await changeLocation(context.backend, await listingFor(credentials_id, context), { ...fields })
    return {}
  },
  async get_hours({ credentials_id }, context) {
    return { hours: await readHours(context.backend, await listingFor(credentials_id, context)) }
  },
  async update_hours({ credentials_id, regularHours, specialHours, moreHours }, context) {
    // Hours that were not sent, or came as null, are left out altogether. An empty object is
    // truthy and does go on.
    await changeLocation(context.backend, await listingFor(credentials_id, context), {
      ...(regularHours && { regularHours }),
      ...(specialHours && { specialHours }),
      ...(moreHours && { moreHours }),
    })
    return {}
  },
  async search_categories({ credentials_id, ...search }, context) {
    return { categories: await findCategories(context.backend, await listingFor(credentials_id, context), search) }
  },
  async list_posts({ credentials_id }, context) {
    await readPosts(context.backend, await listingFor(credentials_id, context))
    return {}
  },
  async create_post({ credentials_id, postData }, context) {
    // Missing post data, a null summary and one of mere spaces all end as an empty string and are
    // refused. The text itself is passed on untrimmed.
    if (!String(postData?.summary ?? '').trim()) refuse('Napisz treść aktualności')
    await createPost(context.backend, await listingFor(credentials_id, context), postData)
    return {}
  },
  async update_post({ credentials_id, post_name, postData, changed }, context) {
    // Filtering the known parts, not the request, drops unknown names and duplicates: ['offer',
    // 'x', 'summary', 'offer'] becomes ['summary', 'offer'].
    const named = postParts.filter((part) => changed.includes(part))
    await changePost(context.backend, await listingFor(credentials_id, context), post_name, postData, named)
    return {}
  },
  async delete_post({ credentials_id, post_name }, context) {
    await deletePost(context.backend, await listingFor(credentials_id, context), post_name)
    return {}
  },
})
