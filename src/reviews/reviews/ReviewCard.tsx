/*
 * Shows one review with its translation, photos, shift and reply, and the actions that fit its
 * state. The reply area holds the editor while isWriting is set, otherwise the reply, and for a
 * review without one a possible refusal notice and the prepared reply from the queue. The button
 * to write appears only while the editor is closed and has_reply is false. Translating and
 * deleting go through mutations; the card itself keeps just two switches and takes the rest from
 * the review.
 */
import { Languages, Reply, Trash2, Users } from 'lucide-react'
import { useState } from 'react'
import { shortDay, toPolishDay, writeMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Alert, Badge, Button, IconButton } from '@/core/ui'
import { Rating } from '../page/Rating'
import { PreparedReplyBox } from '../queue/PreparedReplyBox'
import { canAnswer, dayWord } from './review'
import { ReviewReply } from './ReviewReply'
import type { GoogleReview } from './useGoogleReviewList'
import { useDeleteReviewReply, useTranslateGoogleReview } from './useReviewReply'

/** What a guest wrote, who was on shift then, and the house's answer. */
export function ReviewCard({ review }: { review: GoogleReview }) {
  const { t, locale, currentLanguage } = useLanguage()
  // Set by the button to write and by the one to change a reply, and cleared when the editor calls
  // onClose.
  const [isWriting, setWriting] = useState(false)
  // The translation starts visible, and hiding it lasts only as long as this card stays mounted.
  const [isHidden, setHidden] = useState(false)
  // Both mutations are started with mutateAsync, whose promise rejects on failure. The empty catch
  // at each call keeps that from becoming an unhandled rejection.
  const translate = useTranslateGoogleReview()
  const remove = useDeleteReviewReply()
  const {
    review_created_at: at,
    review_text: text,
    translated_text: translation,
    translated_to: translatedTo,
    review_language: language,
    review_photos: photos,
    shift_employees: shift,
    has_reply: hasReply,
    reply_text: reply,
    reply_sent_at: sentAt,
    reply_refused: isRefused,
    google_reviews_credentials: place,
  } = review
  // Used as a text key under googleReviews; where dayWord gives nothing, no label is drawn.
  const day = dayWord(at)
  // A review without a language counts as foreign as well: it can be translated but gets no badge.
  // For a reader in en, a review in pl with text shows PL and the button to translate. The button
  // goes once a translation into en is there, and comes back if the reader switches to uk, since
  // translated_to no longer matches.
  const isForeign = language !== currentLanguage
  // Governs writing, changing and deleting alike; an existing reply is shown even when this is
  // false.
  const mayAnswer = canAnswer(review)
  // Opening the editor takes PreparedReplyBox off the card, and closing it mounts the box anew. A
  // review with has_reply set but no reply text fits none of the branches, so its reply area stays
  // empty.
  return (
    <div className="k-review">
      <p className="k-review__when">
        <Rating value={review.star_rating} />
        <time dateTime={at}>{writeMoment(at, locale)}</time>
        {day && <b>{t(`googleReviews.${day}`).toLocaleUpperCase(locale)}</b>}
        {place?.branches && <span>{place.branches.name}</span>}
        {language && isForeign && <Badge>{language.toUpperCase()}</Badge>}
      </p>
      {text && <p className="k-review__text">{text}</p>}
      {translation && (
        <div className="k-review__translation">
          {!isHidden && <em>{translation}</em>}
          <Button variant="plain" onClick={() => setHidden(!isHidden)}>
            {t(isHidden ? 'googleReviews.showTranslation' : 'googleReviews.hideTranslation')}
          </Button>
        </div>
      )}
      {photos.length > 0 && (
        <div className="k-photos">
          {photos.map((photo, index) => (
            <a key={photo} className="k-photo" href={photo} target="_blank" rel="noopener noreferrer">
              <img
                src={photo}
                alt={t('googleReviews.photo', { number: index + 1 })}
                loading="lazy"
                referrerPolicy="no-referrer"
              />
            </a>
          ))}
        </div>
      )}
      {shift.length > 0 && (
        <p className="k-review__shift">
          <Users aria-hidden />
          {t('googleReviews.shift', { names: shift.map(({ name }) => name).join(', ') })}
        </p>
      )}

      {isWriting ? (
        <ReviewReply review={review} onClose={() => setWriting(false)} />
      ) : hasReply && reply ? (
        <section className="k-reply">
          <h3>
            {t('googleReviews.yourReply')} {sentAt && <small className="k-soft">{shortDay(toPolishDay(sentAt))}</small>}
          </h3>
          <p>{reply}</p>
          {mayAnswer && (
            <div className="k-actions">
              <IconButton
                variant="quiet"
                icon={Trash2}
                label={t('googleReviews.reply.delete')}
                onClick={() => remove.mutateAsync(review).catch(() => {})}
              />
              <Button onClick={() => setWriting(true)}>{t('googleReviews.reply.change')}</Button>
            </div>
          )}
        </section>
      ) : (
        !hasReply && (
          <>
            {isRefused && <Alert variant="wait">{t('googleReviews.replyRefused')}</Alert>}
            <PreparedReplyBox reviewId={review.id} />
          </>
        )
      )}
      <div className="k-actions k-review__actions">
        {mayAnswer && !isWriting && !hasReply && (
          <Button icon={Reply} onClick={() => setWriting(true)}>
            {t('googleReviews.reply.write')}
          </Button>
        )}
        {text && isForeign && (!translation || translatedTo !== currentLanguage) && (
          <Button variant="plain" icon={Languages} onClick={() => translate.mutateAsync(review.id).catch(() => {})}>
            {t('googleReviews.translate')}
          </Button>
        )}
      </div>
    </div>
  )
}
