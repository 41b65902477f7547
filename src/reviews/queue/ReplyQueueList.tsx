/*
 * Lists the prepared replies by status, a hundred at a time. The filter and the limit together
 * choose what the query reads; the cards settle their entries themselves and call back here to
 * have the data renewed.
 */
import { useQueryClient } from '@tanstack/react-query'
import { CircleCheck } from 'lucide-react'
import { useRef, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, EmptyState, Loaded, Strip, useLeaving } from '@/core/ui'
import './queue.css'
import { ReplyQueueCard } from './ReplyQueueCard'
import { type QueueFilter, useReplyQueue } from './useReplyQueue'

/**
 * Both the first limit and its growth: 100, then 200, then 300. A full page is taken as a sign
 * that there may be more, so 100 entries bring the button and 99 do not.
 */
const step = 100

/** What rules have prepared, for all branches that the user sees. */
export default function ReplyQueueList() {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const [filter, setFilter] = useState<QueueFilter>('pending')
  const [limit, setLimit] = useState(step)
  const found = useReplyQueue(filter, limit)
  // Handed to mayLeave before the filter changes. Another filter replaces the cards, and with them
  // any text typed there; cards with such text carry data-unsaved. The filter changes only if the
  // answer is yes.
  const list = useRef<HTMLOListElement>(null)
  const mayLeave = useLeaving()
  // The keys match by their beginning, so queries under them with any filter or limit become
  // stale. The promise ends when those on screen have been read again, and the cards wait for
  // that.
  const renew = () =>
    Promise.all(['auto_reply_queue', 'google-reviews'].map((key) => queryClient.invalidateQueries({ queryKey: [key] })))
  return (
    <>
      <Strip<QueueFilter>
        className="k-strip--wrap"
        aria-label={t('googleReviews.status')}
        options={(['pending', 'sent', 'rejected', 'failed', 'all'] as const).map((value) => ({
          value,
          label: t(`googleReviews.queue.filter.${value}`),
        }))}
        value={filter}
        onValueChange={(chosen) => void mayLeave(list.current).then((may) => may && setFilter(chosen))}
      />
      <Loaded from={found}>
        {(entries) =>
          entries.length === 0 ? (
            <EmptyState
              icon={CircleCheck}
              title={t(filter === 'pending' ? 'googleReviews.queue.nothingWaits' : 'googleReviews.queue.nothing')}
            />
          ) : (
            <>
              <ol ref={list} className="k-approve">
                {entries.map((entry) => (
                  <ReplyQueueCard key={entry.id} entry={entry} onSettled={renew} />
                ))}
              </ol>
              {entries.length >= limit && (
                <Button onClick={() => setLimit(limit + step)}>{t('googleReviews.queue.more')}</Button>
              )}
            </>
          )
        }
      </Loaded>
    </>
  )
}
