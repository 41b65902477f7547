/*
 * Lists private feedback in growing portions, with the number of unread entries in the heading.
 * The list and that number come from two separate queries: the number covers the whole
 * organisation, so it can exceed the unread cards on screen.
 */
import { Inbox } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, EmptyState, Loaded } from '@/core/ui'
import './feedback.css'
import { FeedbackCard } from './FeedbackCard'
import { useNewFeedback, usePrivateFeedback } from './usePrivateFeedback'

/**
 * Both the first portion and the growth per press: the limit goes 50, 100, 150, and each time the
 * whole list is asked for anew, not just the next part. A full portion is the sign that more may
 * exist, so 37 entries show no button, while exactly 50 do. After a press the earlier 50 rows stay
 * as placeholder, and as 50 is below 100 the button is gone until the new rows come.
 */
const STEP = 50

/** What guests told the house alone, the newest first. */
export default function PrivateFeedbackList() {
  const { t } = useLanguage()
  const [limit, setLimit] = useState(STEP)
  const found = usePrivateFeedback(limit)
  const unread = useNewFeedback()
  return (
    <Loaded from={found}>
      {(entries) =>
        entries.length === 0 ? (
          <EmptyState icon={Inbox} title={t('googleReviews.private.nothing')}>
            {t('googleReviews.private.nothingNote')}
          </EmptyState>
        ) : (
          <section>
            <h2>
              {t('googleReviews.private.title')}{' '}
              {unread ? (
                <span className="k-count" data-tone="wrong">
                  {t('googleReviews.private.newCount', { count: unread })}
                </span>
              ) : null}
            </h2>
            <p className="k-help">{t('googleReviews.private.note')}</p>
            <ul className="k-private">
              {entries.map((entry) => (
                <FeedbackCard key={entry.id} entry={entry} />
              ))}
            </ul>
            {entries.length >= limit && (
              <Button onClick={() => setLimit(limit + STEP)}>{t('googleReviews.queue.more')}</Button>
            )}
          </section>
        )
      }
    </Loaded>
  )
}
