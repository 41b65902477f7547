/*
 * Shows one guest's private feedback, with buttons to mark it as read and to remove it. The card
 * keeps no state of its own: is_read comes from the entry, and both buttons go through the changes
 * of useFeedbackChanges, which name the feedback queries as what to renew. An entry already read
 * loses its badge and its button for reading, so there is no way back to unread here.
 */
import { Check, Trash2 } from 'lucide-react'
import { writeMoment } from '@/core/dates/writing'
import { useLanguage } from '@/core/texts'
import { Badge, Button, confirm, IconButton } from '@/core/ui'
import { Rating } from '../page/Rating'
import { type Feedback, useFeedbackChanges } from './usePrivateFeedback'

export function FeedbackCard({ entry }: { entry: Feedback }) {
  const { t, locale } = useLanguage()
  const { read, remove } = useFeedbackChanges()
  // Rating, text, name and email can each be absent, and the card then leaves that part out. The
  // rating is compared with null, so a 0 would still be drawn, whereas an empty text or name is
  // dropped.
  const { id, rating, feedback_text, customer_name, customer_email, is_read, created_at } = entry
  const askToRemove = async () => {
    const isSure = await confirm({
      title: t('googleReviews.private.removeTitle'),
      text: t('googleReviews.private.removeText'),
      action: t('googleReviews.private.removeAction'),
      keep: t('googleReviews.private.keep'),
    })
    // The deletion waits for the answer to the question above, as nothing here can bring the entry
    // back.
    if (isSure) remove.mutate(id)
  }
  return (
    <li data-read={is_read ? '' : undefined}>
      <h3>
        {rating !== null && <Rating value={rating} />}
        <span>{entry.review_collection_forms?.branches?.name ?? t('googleReviews.private.unknownPlace')}</span>
        <time dateTime={created_at}>{writeMoment(created_at, locale)}</time>
        {!is_read && <Badge tone="wrong">{t('googleReviews.private.new')}</Badge>}
      </h3>
      {feedback_text && <p className="k-private__text">{feedback_text}</p>}
      {(customer_name || customer_email) && (
        <p className="k-soft">
          {customer_name && <b>{customer_name}</b>}
          {customer_name && customer_email && ' · '}
          {customer_email && <a href={`mailto:${encodeURIComponent(customer_email)}`}>{customer_email}</a>}
        </p>
      )}
      <div>
        {!is_read && (
          <Button variant="plain" icon={Check} busy={read.isPending} onClick={() => read.mutate(id)}>
            {t('googleReviews.private.read')}
          </Button>
        )}
        <IconButton icon={Trash2} label={t('googleReviews.private.remove')} onClick={askToRemove} />
      </div>
    </li>
  )
}
