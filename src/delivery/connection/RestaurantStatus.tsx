/*
 * Says whether the branch is open, busy or paused, and offers the actions that make sense from
 * there. The status is worked out from the connection and a ticking clock, not stored here; the
 * buttons only start mutations of the link they are given. A paused branch can just be resumed. An
 * open or busy one can be paused for a chosen time, and its busy mode switched on or off.
 */
import { useState } from 'react'
import { formatClock } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Button, Section, Select, useNow } from '@/core/ui'
import { restaurantStatus } from './restaurantStatus'
import type { HubriseConnection, useHubriseConnection } from './useHubriseConnection'

/**
 * Minutes of a pause. The 0 means a pause without an end, and has its own label like the others.
 */
const durations = [15, 30, 60, 120, 0] as const

/** Stops or slows the orders of all platforms at once. */
export function RestaurantStatus({
  link,
  connection,
}: {
  link: ReturnType<typeof useHubriseConnection>
  connection: HubriseConnection
}) {
  const { t } = useLanguage()
  // Kept here and not in the list, so the choice outlives a pause, during which the list is not
  // drawn.
  const [minutes, setMinutes] = useState<number>(30)
  const { pauseMutation, resumeMutation, setBusyMutation, clearBusyMutation } = link
  // The clock comes from a hook so that the status can change with no news from the server: a
  // pause until 12:30 reads as paused at 12:29:58 and as open at 12:30:01.
  const status = restaurantStatus(connection, useNow(5000))
  // These are functions so that only the sentence of the present status is built. Busy and paused
  // share busy_until; a pause without it has no end, and there is no hour to format.
  const says = {
    open: () => t('deliveryConnection.status.open'),
    busy: () => t('deliveryConnection.status.busy', { minutes: connection.busy_extra_minutes ?? 0 }),
    paused: () =>
      connection.busy_until
        ? t('deliveryConnection.status.pausedUntil', { time: formatClock(connection.busy_until) })
        : t('deliveryConnection.status.paused'),
  }
  // Busy mode is one press with fixed numbers: 15 extra minutes, for half an hour. A pause takes
  // the chosen length: 60 is sent as durationMinutes 60, while 0 sends no argument at all, never a
  // duration of zero.
  return (
    <Section className="my-6" title={t('deliveryConnection.status.title')}>
      <p className={status === 'paused' ? 'font-semibold text-red' : 'font-semibold'}>{says[status]()}</p>
      <p className="text-sm text-soft">{t('deliveryConnection.status.note')}</p>
      <div className="flex flex-wrap gap-2 pt-3">
        {status === 'paused' ? (
          <Button variant="primary" onClick={() => resumeMutation.mutate()} busy={resumeMutation.isPending}>
            {t('deliveryConnection.status.resume')}
          </Button>
        ) : (
          <>
            {status === 'busy' ? (
              <Button onClick={() => clearBusyMutation.mutate()} busy={clearBusyMutation.isPending}>
                {t('deliveryConnection.status.clearBusy')}
              </Button>
            ) : (
              <Button
                onClick={() => setBusyMutation.mutate({ extraMinutes: 15, durationMinutes: 30 })}
                busy={setBusyMutation.isPending}
              >
                {t('deliveryConnection.status.setBusy')}
              </Button>
            )}
            <Select
              className="w-auto"
              aria-label={t('deliveryConnection.status.howLong')}
              options={durations.map((value) => ({
                value,
                label: t(`deliveryConnection.status.durations.${value}`),
              }))}
              value={minutes}
              onValueChange={setMinutes}
            />
            <Button
              onClick={() => pauseMutation.mutate(minutes > 0 ? { durationMinutes: minutes } : undefined)}
              busy={pauseMutation.isPending}
            >
              {t('deliveryConnection.status.pause')}
            </Button>
          </>
        )}
      </div>
    </Section>
  )
}
