/*
 * Shows the prepared reply to one review and lets the user send, change or reject it. With a time
 * set, the text is plain until the user chooses to edit; without one, it is open for editing from
 * the start. Both decisions go through one function, which settles the reply, reports the outcome
 * and then has the queue and the reviews read again.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { formatClock, getPolishToday, toPolishDay, writeDay } from '@/core/dates'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Button, notify, passesFocusOn, Textarea } from '@/core/ui'
import { settleReply, usePreparedReply } from './useReplyQueue'

/** The reply that a rule has prepared to this review: it goes out by itself at its time, or waits for approval. */
export function PreparedReplyBox({ reviewId }: { reviewId: string }) {
  const { t, locale } = useLanguage()
  const queryClient = useQueryClient()
  const prepared = usePreparedReply(reviewId)
  // Null means that the user has typed nothing. An emptied field is '' and counts as typed, which
  // is why ?? is used below and not ||: the prepared text must not come back by itself.
  const [typed, setTyped] = useState<string | null>(null)
  // Stands after the hooks, since React needs them called in the same order on each render, with
  // or without a reply.
  if (!prepared) return null

  const { scheduled_at: due, reply_text: text } = prepared
  // Approving sends the user's wording if there is one; rejecting passes the prepared text and
  // ignores what was typed. What was typed is dropped on success alone, so after a failure it can
  // be sent again.
  const settle = async (action: 'approve' | 'reject') => {
    try {
      await settleReply(prepared, action, action === 'approve' ? (typed ?? text) : text)
      notify.success(t(action === 'approve' ? 'googleReviews.queue.sentNow' : 'googleReviews.queue.replyRejected'))
      setTyped(null)
    } catch (error) {
      notify.error(failureText(error) || t('googleReviews.queue.notSent'))
    }
    // a refusal, too, may come from what has happened to the review
    await Promise.all(
      ['auto_reply_queue', 'google-reviews'].map((key) => queryClient.invalidateQueries({ queryKey: [key] })),
    )
  }
  const reject = <Button onClick={() => settle('reject')}>{t('googleReviews.queue.reject')}</Button>
  // The edit button copies the prepared text into typed, and that alone opens the field. Cancel
  // sets it back to null and the plain text returns.
  const isEditing = !due || typed !== null
  // The Polish calendar day, compared with today in Poland. So 'today' does not depend on the time
  // zone of the user's device.
  const day = due && toPolishDay(due)
  return (
    <section ref={passesFocusOn} className="k-reply" data-unsaved={typed !== null && typed !== text ? '' : undefined}>
      <h3>
        {due
          ? t('googleReviews.queue.sendsItself', {
              time: formatClock(due),
              day: day === getPolishToday() ? t('googleReviews.today') : writeDay(day!, locale, { year: false }),
            })
          : t('googleReviews.queue.editable')}
      </h3>
      {isEditing ? (
        <Textarea aria-label={t('googleReviews.queue.prepared')} value={typed ?? text} onValueChange={setTyped} />
      ) : (
        <p>{text}</p>
      )}
      <div className="k-actions">
        {due && isEditing ? (
          <Button onClick={() => setTyped(null)}>{t('common.cancel')}</Button>
        ) : (
          <>
            {reject}
            {due && <Button onClick={() => setTyped(text)}>{t('googleReviews.queue.edit')}</Button>}
          </>
        )}
        <Button variant="primary" onClick={() => settle('approve')}>
          {t(
            !due
              ? 'googleReviews.queue.approve'
              : isEditing
                ? 'googleReviews.queue.saveAndSend'
                : 'googleReviews.queue.sendNow',
          )}
        </Button>
      </div>
    </section>
  )
}
