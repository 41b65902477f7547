/*
 * Shows one entry of the queue: the review on one side, the prepared reply on the other. Typing is
 * kept in the card, and the first change to a reply that is due at a set time also puts that reply
 * on hold. A decision settles the entry, and then the list's owner is asked to renew it. The
 * buttons stay off until that is done.
 */
import { Clock } from 'lucide-react'
import { useId, useState } from 'react'
import { worded } from '@/core/client/failure'
import { formatClock, toPolishDay, writeDay } from '@/core/dates'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Badge, Button, notify, passesFocusOn, Textarea, type Tone } from '@/core/ui'
import { Rating } from '../page/Rating'
import { holdReply, type QueuedReply, settleReply } from './useReplyQueue'

/**
 * Statuses without an entry get a badge with no tone of its own.
 */
const tones: Partial<Record<QueuedReply['status'], Tone>> = { pending: 'wait', failed: 'wrong' }

/** A prepared reply beside what it answers: read left, correct right, go on. */
export function ReplyQueueCard({ entry, onSettled }: { entry: QueuedReply; onSettled: () => Promise<unknown> }) {
  const { t, locale } = useLanguage()
  const id = useId()
  // Null until the user types, so a renewed entry shows its new text as long as nobody has changed
  // it here.
  const [typed, setTyped] = useState<string | null>(null)
  const [isRunning, setRunning] = useState(false)
  const { status, google_reviews: review, scheduled_at: due, reply_text: text, error_text: fault } = entry
  const isPending = status === 'pending'
  // A failed reply can be approved once more, which sends it again. Rejecting and cancelling are
  // offered for pending ones alone; in any other status the text is read-only.
  const mayApprove = isPending || status === 'failed'

  // What was typed goes out with an approval; the other two actions pass the text of the entry. A
  // failure keeps what was typed, so the user can try again without writing it anew.
  const settle = async (action: 'approve' | 'reject' | 'cancel') => {
    setRunning(true)
    try {
      await settleReply(entry, action, action === 'approve' ? (typed ?? text) : text)
      notify.success(t(`googleReviews.queue.said.${action}`))
      setTyped(null)
    } catch (error) {
      notify.error(failureText(error))
    }
    // Runs after a failure, too, for the entry may have changed elsewhere. Awaiting it keeps the
    // buttons off until the renewed list is in, so that an entry already settled cannot be pressed
    // a second time.
    await onSettled()
    setRunning(false)
  }
  // The new text is stored before anything else, so typing never waits for the server.
  const type = (next: string) => {
    setTyped(next)
    // Here typed is still the value from before this keystroke: null on the first, a string on the
    // next ones. So one hold is asked for and not one per letter. A reply with no time, or a
    // failed one, has nothing to hold.
    if (typed !== null || !isPending || !due) return
    holdReply(entry.id)
      .then(onSettled)
      .catch((error: unknown) => notify.error(failureText(error)))
  }
  // Takes the day by the Polish calendar. The review's date is written with its year, the time of
  // sending without.
  const day = (instant: string, year: boolean) => writeDay(toPolishDay(instant), locale, { brief: true, year })
  return (
    <li ref={passesFocusOn} tabIndex={-1} data-unsaved={typed !== null && typed !== text ? '' : undefined}>
      <div>
        <h3>
          {review?.reviewer_name || t('googleReviews.noName')}
          {review && <Rating value={review.star_rating} />}
          <Badge tone={tones[status]}>{t(`googleReviews.queue.${status}`)}</Badge>
        </h3>
        {review && <p>{t('googleReviews.queue.reviewOf', { day: day(review.review_created_at, true) })}</p>}
        {review?.review_text && <q>{review.review_text}</q>}
      </div>
      <div>
        <div className="k-field">
          <label className="k-label" htmlFor={id}>
            {t('googleReviews.queue.prepared')}
            {isPending && due && (
              <span>
                <Clock aria-hidden />
                {t('googleReviews.queue.due', { at: `${day(due, false)}, ${formatClock(due)}` })}
              </span>
            )}
          </label>
          <Textarea id={id} value={typed ?? text} readOnly={!mayApprove} onValueChange={type} />
        </div>
        {fault && <p className="text-red text-sm">{worded(fault)}</p>}
        {mayApprove && (
          <div ref={passesFocusOn} className="k-actions">
            {isPending && (
              <>
                <Button variant="plain" disabled={isRunning} onClick={() => settle('reject')}>
                  {t('googleReviews.queue.reject')}
                </Button>
                <Button variant="plain" disabled={isRunning} onClick={() => settle('cancel')}>
                  {t('common.cancel')}
                </Button>
              </>
            )}
            <Button variant="primary" disabled={isRunning} onClick={() => settle('approve')}>
              {t('googleReviews.queue.approve')}
            </Button>
          </div>
        )}
      </div>
    </li>
  )
}
