/*
 * Lets a person write or change the reply to one review, by hand or starting from a template. The
 * reply that stood there when the form opened is frozen as the point of comparison, both for
 * telling whether something was typed and for noticing that another reply has arrived since.
 * Sending passes on the trimmed text together with the reply it replaces, and the form closes only
 * on success.
 */
import { Reply } from 'lucide-react'
import { type CSSProperties, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Alert, AlertTitle, Button, Field, Textarea } from '@/core/ui'
import { fillPlaceholders } from '../rules/wordings'
import type { GoogleReview } from './useGoogleReviewList'
import { useReplyTemplates, useSendReviewReply } from './useReviewReply'

/** Under the words that it answers; a template takes the place of what was typed. */
export function ReviewReply({ review, onClose }: { review: GoogleReview; onClose: () => void }) {
  const { t } = useLanguage()
  // Kept without a setter on purpose of comparison: review may be refetched while the form is
  // open, and this value must stay what it was at the first render.
  const [seen] = useState(review.reply_text)
  const before = seen ?? ''
  // somebody has answered while this one was typed
  const theirs = review.reply_text === seen ? null : review.reply_text
  // Starts from the existing reply, so changing one means editing it rather than typing it again.
  const [text, setText] = useState(before)
  const templates = useReplyTemplates(review.star_rating)
  const send = useSendReviewReply()
  const { google_reviews_credentials: place } = review
  // Puts this review's details into a template's text. The branch name is preferred, then the name
  // of the Google place, then an empty string.
  const fill = (body: string) =>
    fillPlaceholders(body, {
      reviewer: review.reviewer_name,
      place: place?.branches?.name ?? place?.google_place_name ?? '',
      rating: review.star_rating,
    })
  // data-unsaved is present only while the text differs from the starting one, so typing something
  // and restoring it clears the mark. On sending, replaces holds the newer reply if one has
  // arrived, since the alert has shown it, and otherwise the one first seen. A failed send is
  // swallowed here and leaves the form open with its text.
  return (
    <section className="k-reply" data-unsaved={text === before ? undefined : ''}>
      <h3>{t('googleReviews.reply.title')}</h3>
      {theirs !== null && (
        <Alert variant="wait" className="mb-4">
          <AlertTitle>{t('googleReviews.reply.meanwhile')}</AlertTitle>
          <q>{theirs}</q> {t('googleReviews.reply.replacesTheirs')}
        </Alert>
      )}
      {templates.length > 0 && (
        <>
          <p className="k-label">{t('googleReviews.reply.templates')}</p>
          <ul className="k-models">
            {templates.map(({ id, name, body, category, bg_color, text_color }) => (
              <li key={id}>
                <button type="button" onClick={() => setText(fill(body))}>
                  <b>
                    <i
                      style={{ '--dot': bg_color || '#ffffff', '--rim': text_color || '#111827' } as CSSProperties}
                      aria-hidden
                    />
                    {name}
                  </b>
                  <small>{t(`googleReviews.reply.${category}`)}</small>
                  <small>{body}</small>
                </button>
              </li>
            ))}
          </ul>
        </>
      )}
      <Field label={t('googleReviews.reply.text')}>
        <Textarea
          // oxlint-disable-next-line jsx-a11y/no-autofocus -- it was just asked for
          autoFocus
          rows={5}
          placeholder={t('googleReviews.reply.placeholder')}
          value={text}
          onValueChange={setText}
        />
      </Field>
      <div className="k-actions">
        <p>{t('googleReviews.reply.length', { count: text.length })}</p>
        <Button onClick={onClose}>{t('common.cancel')}</Button>
        <Button
          variant="primary"
          icon={Reply}
          disabled={!text.trim()}
          onClick={() =>
            send.mutateAsync({ ...review, text: text.trim(), replaces: theirs ?? seen }).then(onClose, () => {})
          }
        >
          {t('googleReviews.reply.send')}
        </Button>
      </div>
    </section>
  )
}
