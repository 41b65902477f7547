/*
 * Lets somebody tick waiting messages and approve or reject them together. The outer component
 * loads the list and shows the ticking part only when there is something in it. That part keeps
 * the ticked ids, narrows them to messages still in the list, and gives both the cards and the
 * request this narrowed choice. Messages are drawn in batches, but ticked and decided one by one
 * through their ids.
 */
import { Clock } from 'lucide-react'
import { useState } from 'react'
import { failureOf } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Button, Checkbox, EmptyState, Loaded, notify } from '@/core/ui'
import { batchesOf } from './batches'
import { type PendingMessage, useApprovePendingMessages, useWaPendingMessages } from './useWaPendingMessages'
import { WaPendingCard } from './WaPendingCard'

export function WaApprovalTab() {
  const { t } = useLanguage()
  const found = useWaPendingMessages()
  return (
    <Loaded from={found}>
      {(messages) =>
        messages.length > 0 ? (
          <Waiting messages={messages} />
        ) : (
          <EmptyState icon={Clock} title={t('notices.approval.none')}>
            {t('notices.approval.willCome')}
          </EmptyState>
        )
      }
    </Loaded>
  )
}

function Waiting({ messages }: { messages: PendingMessage[] }) {
  const { t } = useLanguage()
  // May hold ids that have left the list since they were ticked; use the narrowed choice below for
  // anything shown or sent.
  const [ticked, setTicked] = useState<ReadonlySet<string>>(new Set())
  const decide = useApprovePendingMessages()
  // what somebody else has decided meanwhile is no longer chosen
  const chosen = messages.map(({ id }) => id).filter((id) => ticked.has(id))
  // Relies on a list that is not empty, which the parent sees to: with no messages, 0 of 0 would
  // count as all.
  const isAll = chosen.length === messages.length
  // Serves one person, a batch and the whole list alike. With a and b chosen, switching b and c on
  // gives a, b and c.
  const select = (ids: string[], on: boolean) => {
    // Starts from the narrowed choice, so ids that are no longer waiting drop out of the state at
    // the next tick.
    const next = new Set(chosen)
    for (const id of ids)
      if (on) next.add(id)
      else next.delete(id)
    setTicked(next)
  }
  const run = (action: 'approve' | 'reject') =>
    decide.mutate(
      { message_ids: chosen, action },
      {
        onSuccess: (answer) => {
          // Cleared only on success; after an error the ticks stay, and the same choice can be
          // sent again.
          setTicked(new Set())
          notify.success(
            action === 'approve'
              ? t('notices.approval.sent', { sent: answer?.sent ?? 0 })
              : t('notices.approval.rejected'),
          )
        },
        onError: (error) => notify.error(failureOf(error)),
      },
    )
  // Covers both buttons, so that no second decision starts from here while one is on its way.
  const isOff = chosen.length === 0 || decide.isPending
  return (
    <>
      <ul aria-label={t('notices.parts.pending')}>
        {batchesOf(messages).map((batch) => (
          <WaPendingCard key={batch[0]!.id} messages={batch} selected={new Set(chosen)} onSelect={select} />
        ))}
      </ul>
      <div className="k-save">
        <Checkbox
          label={<b>{t(isAll ? 'notices.approval.deselectAll' : 'notices.approval.selectAll')}</b>}
          value={isAll}
          partly={chosen.length > 0 && !isAll}
          onValueChange={() =>
            select(
              messages.map(({ id }) => id),
              !isAll,
            )
          }
        />
        <Button disabled={isOff} onClick={() => run('reject')}>
          {t('notices.approval.reject', { chosen: chosen.length })}
        </Button>
        <Button
          variant="primary"
          disabled={isOff}
          busy={decide.isPending && decide.variables.action === 'approve'}
          onClick={() => run('approve')}
        >
          {decide.isPending ? t('notices.sending') : t('notices.approval.send', { chosen: chosen.length })}
        </Button>
      </div>
    </>
  )
}
