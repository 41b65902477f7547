/*
 * Lists the past pauses, resumptions and busy spells of one connection, folded away behind a
 * button that tells how many there are. The log is read already while folded, because the button
 * needs the total. Asking for older entries raises the limit, and the hook is called with the
 * larger number.
 */
import { ChevronDown } from 'lucide-react'
import { useState } from 'react'
import { inPoland } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Button, cx } from '@/core/ui'
import { type StatusEntry, useHubriseStatusLog } from './useConnectionHistory'

/**
 * The limit counts from the beginning of the list, so it grows 10, 30, 50 and the entries already
 * shown are part of the next reading too.
 */
const [FIRST, MORE] = [10, 20]
/** What the application itself gives as the reason. */
const OWN_REASON = 'Paused from Kelmora'
/**
 * Actions that have a translation. The tuple is constant so that the keys built from it are
 * checked against the texts.
 */
const actions = ['paused', 'resumed', 'busy', 'busy_cleared'] as const

/**
 * Written the Polish way and with the shared Polish options, whatever the language of the
 * interface.
 */
const written = (instant: string) =>
  new Date(instant).toLocaleString('pl-PL', {
    ...inPoland,
    day: '2-digit',
    month: '2-digit',
    year: '2-digit',
    hour: '2-digit',
    minute: '2-digit',
  })

/**
 * A pause with 45 minutes says for how long; a pause without a duration gets the words for an
 * endless one; a resumption without a duration gets neither. The reason is left out when it is the
 * application's own, as it tells the reader nothing new.
 */
function Entry({ entry }: { entry: StatusEntry }) {
  const { t } = useLanguage()
  // An action that is not in the list leaves this undefined, and the entry shows the raw word
  // instead of a missing translation.
  const action = actions.find((known) => known === entry.action)
  return (
    <li className="border-t border-line py-2">
      <time className="text-soft tabular-nums">{written(entry.created_at)}</time>{' '}
      <b>{action ? t(`deliveryConnection.register.actions.${action}`) : entry.action}</b>{' '}
      {entry.duration_minutes
        ? t('deliveryConnection.register.for', { minutes: entry.duration_minutes })
        : action === 'paused' && t('deliveryConnection.status.durations.0')}{' '}
      {Boolean(entry.extra_minutes) && `(+${entry.extra_minutes} min)`}{' '}
      {entry.performed_by_name && `— ${entry.performed_by_name}`}{' '}
      {entry.reason && entry.reason !== OWN_REASON && <i>„{entry.reason}”</i>}
    </li>
  )
}

/** Who stopped or slowed the orders, and when. */
export function StatusRegister({ connectionId }: { connectionId: string }) {
  const { t } = useLanguage()
  const [isOpen, setOpen] = useState(false)
  const [limit, setLimit] = useState(FIRST)
  const { data, isFetching } = useHubriseStatusLog(connectionId, limit)
  // Without entries, or before the total is known, there is no button either.
  if (!data?.total) return null
  // Total counts the whole log, entries only what was read: with 10 of 34 the button for older
  // ones is shown, with 34 of 34 it goes.
  const { entries, total } = data
  return (
    <section>
      <Button variant="plain" className="-ml-4" aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
        {isOpen ? t('deliveryConnection.register.hide') : t('deliveryConnection.register.show', { total })}
        <ChevronDown aria-hidden className={cx(isOpen && 'rotate-180')} />
      </Button>
      {isOpen && (
        <>
          <ul className="text-sm">
            {entries.map((entry) => (
              <Entry key={entry.id} entry={entry} />
            ))}
          </ul>
          {entries.length < total && (
            <Button onClick={() => setLimit(limit + MORE)} busy={isFetching}>
              {t('deliveryConnection.register.older', { shown: entries.length, total })}
            </Button>
          )}
        </>
      )}
    </section>
  )
}
