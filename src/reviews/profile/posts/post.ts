/*
 * Takes a post through its three shapes: the stored row, the form made of plain texts and the data
 * that is sent. Whether a form may be published is judged on the form, but what has changed is
 * judged on the data built from it. So a difference in a field that is not sent for this topic
 * counts as no change.
 */
import { changesOf } from '@/core/ui'
import type { Row } from '@/core/client/tables'
import { asGoogleDate } from '../hours/periods'
import type { PostData, PostTopic } from '../listing'
import { isWebAddress } from '../webAddress'

export type Post = Row<'google_business_posts'>

/**
 * The editor offers the topics in this order.
 */
export const POST_TOPIC_TYPES: readonly PostTopic[] = ['STANDARD', 'EVENT', 'OFFER']
/**
 * Kept as literal types, so that the editor can build a checked text key from each. An empty
 * ctaType, meaning no button, is not in the list.
 */
export const POST_CTA_TYPES = ['LEARN_MORE', 'BOOK', 'ORDER', 'CALL', 'SIGN_UP', 'SHOP', 'GET_OFFER'] as const

/** A post as one writes it; an empty text is not set. */
export interface PostForm {
  topicType: PostTopic
  summary: string
  ctaType: string
  ctaUrl: string
  mediaUrl: string
  eventTitle: string
  /**
   * Days are written as '2026-05-07', which lets them be compared as text.
   */
  eventStartDate: string
  eventEndDate: string
  offerCoupon: string
  offerRedeemUrl: string
  offerTerms: string
}

export const EMPTY_POST_FORM: PostForm = {
  topicType: 'STANDARD',
  summary: '',
  ctaType: '',
  ctaUrl: '',
  mediaUrl: '',
  eventTitle: '',
  eventStartDate: '',
  eventEndDate: '',
  offerCoupon: '',
  offerRedeemUrl: '',
  offerTerms: '',
}

/**
 * Columns that are null become '', the form's one sign for not set. The topic is cast, not
 * checked.
 */
export const formOf = (post: Post): PostForm => ({
  topicType: post.topic_type as PostTopic,
  summary: post.summary ?? '',
  ctaType: post.call_to_action_type ?? '',
  ctaUrl: post.call_to_action_url ?? '',
  mediaUrl: post.media_source_url ?? '',
  eventTitle: post.event_title ?? '',
  eventStartDate: post.event_start_date ?? '',
  eventEndDate: post.event_end_date ?? '',
  offerCoupon: post.offer_coupon ?? '',
  offerRedeemUrl: post.offer_redeem_online_url ?? '',
  offerTerms: post.offer_terms ?? '',
})

/** What Google gets: only what belongs to the kind of post, and nothing empty. */
export function buildPostData(form: PostForm): PostData {
  const { topicType, summary, ctaType, ctaUrl, mediaUrl, eventTitle, eventStartDate, eventEndDate } = form
  // Spreading '' or false adds no key, so each conditional part is there or wholly absent. With
  // ctaType 'CALL' and an address left over from before, callToAction holds just the actionType.
  // With a start of 2026-05-07 and no end, both days of the schedule are that day.
  return {
    topicType,
    summary,
    languageCode: 'pl',
    ...(ctaType && { callToAction: { actionType: ctaType, ...(ctaUrl && ctaType !== 'CALL' && { url: ctaUrl }) } }),
    ...(mediaUrl && { media: [{ mediaFormat: 'PHOTO', sourceUrl: mediaUrl }] }),
    // Google wants a title and both days of an offer, too
    ...(topicType !== 'STANDARD' &&
      eventTitle && {
        event: {
          title: eventTitle,
          schedule: {
            ...(eventStartDate && { startDate: asGoogleDate(eventStartDate) }),
            ...((eventEndDate || eventStartDate) && { endDate: asGoogleDate(eventEndDate || eventStartDate) }),
          },
        },
      }),
    ...(topicType === 'OFFER' && {
      offer: {
        ...(form.offerCoupon && { couponCode: form.offerCoupon }),
        ...(form.offerRedeemUrl && { redeemOnlineUrl: form.offerRedeemUrl }),
        ...(form.offerTerms && { termsConditions: form.offerTerms }),
      },
    }),
  }
}

/**
 * Text order is day order here: '2026-05-06' < '2026-05-07' is an error, equal days are not. A
 * missing end passes, and days left over in a STANDARD post are ignored.
 */
export const endsEarlier = ({ topicType, eventStartDate, eventEndDate }: PostForm): boolean =>
  topicType !== 'STANDARD' && eventEndDate !== '' && eventEndDate < eventStartDate

/** Where its button leads; a telephone number needs no address. */
export const leadsNowhere = ({ ctaType, ctaUrl }: PostForm): boolean =>
  ctaType !== '' && ctaType !== 'CALL' && ctaUrl.trim() !== '' && !isWebAddress(ctaUrl)

/** Whether Google would take it. */
export const isComplete = (form: PostForm): boolean => {
  const { topicType, summary, eventTitle, eventStartDate } = form
  // Blanks alone do not count as text. An event or offer needs a title and a first day as well.
  // The result may be a string, hence the Boolean below.
  const isSaid = summary.trim() && (topicType === 'STANDARD' || (eventTitle.trim() && eventStartDate))
  return Boolean(isSaid) && !endsEarlier(form) && !leadsNowhere(form)
}

/** The parts of a post that are no longer what they were; one that is gone counts, too. */
export function changedParts(before: PostForm, now: PostForm): (keyof PostData)[] {
  const [known, next] = [buildPostData(before), buildPostData(now)]
  // Every part that was there starts as undefined and is then overwritten by what is there now.
  // Had the button been removed, callToAction would stay as undefined and so differ; without this
  // step its key would be missing from the comparison.
  const missing = Object.fromEntries(Object.keys(known).map((part) => [part, undefined]))
  return Object.keys(changesOf<PostData>(known, { ...missing, ...next })) as (keyof PostData)[]
}
