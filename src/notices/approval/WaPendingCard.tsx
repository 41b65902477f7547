/*
 * Shows a batch of equal messages as one card: the shared text once, then a checkbox for each
 * person. The card keeps no ticks of its own; it reads them from the parent's set and reports
 * changes as a list of ids. The checkbox in the header sends the ids of the whole batch, the ones
 * below a single id.
 */
import { Moon, Sun } from 'lucide-react'
import { writeMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Checkbox } from '@/core/ui'
import { MessageText } from '../page/MessageText'
import type { PendingMessage } from './useWaPendingMessages'

/** One text with everybody who is to get it. */
export function WaPendingCard({
  messages,
  selected,
  onSelect,
}: {
  messages: PendingMessage[]
  selected: ReadonlySet<string>
  onSelect: (ids: string[], on: boolean) => void
}) {
  const { t, count, locale } = useLanguage()
  // The first message speaks for all: the notice, branch, shift and text are what the batch was
  // grouped by. The time is not, so the moment shown is that of the first message. A batch has at
  // least one message, which the cast tells the type checker.
  const [{ wa_notifications: notice, shift_type, branch_name, created_at, content }] = messages as [PendingMessage]
  // The set covers the whole tab, so only this batch's messages are counted: 2 of 3 chosen leaves
  // the header partly ticked, 3 of 3 ticks it.
  const chosen = messages.filter(({ id }) => selected.has(id)).length
  const isDay = shift_type === 'day'
  const Icon = isDay ? Sun : Moon
  return (
    <li className="wa-batch">
      <header>
        <Checkbox
          label={<b>{notice?.name ?? t('notices.approval.byHand')}</b>}
          value={chosen === messages.length}
          partly={chosen > 0 && chosen < messages.length}
          onValueChange={(on) =>
            onSelect(
              messages.map(({ id }) => id),
              on,
            )
          }
        />
        <p>
          <span>
            <Icon aria-hidden />
            {t(isDay ? 'notices.approval.day' : 'notices.approval.night')}
          </span>
          {branch_name && <span>{branch_name}</span>}
          <span>{writeMoment(created_at, locale, { brief: true })}</span>
        </p>
      </header>
      <MessageText text={content} lines={4} letters={250} countsLines />
      <ul aria-label={count(messages.length, 'notices.people')}>
        {messages.map(({ id, employee_name, phone, error }) => (
          <li key={id}>
            <Checkbox
              value={selected.has(id)}
              onValueChange={(on) => onSelect([id], on)}
              label={
                <>
                  {employee_name ?? phone}
                  <small>{phone}</small>
                  {error && (
                    <small data-tone="wrong">
                      {t('common.error')}: {error}
                    </small>
                  )}
                </>
              }
            />
          </li>
        ))}
      </ul>
    </li>
  )
}
