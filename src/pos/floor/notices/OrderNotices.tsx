/*
 * Shows one order notice at a time in the shared band, with a button that settles it and one that
 * puts it off. Put-off notices are filtered out until their pause is over, and the first one left
 * is reported to the band through useStrip, which also counts those that wait.
 */
import { X } from 'lucide-react'
import { useState } from 'react'
import { DELIVERY_PLATFORMS } from '@/core/constants'
import { useLanguage } from '@/core/texts'
import { Banner, Button, formatMoney, IconButton, useNow } from '@/core/ui'
import { MoreWait, useStrip } from './TopBand'
import { isOwed, useOrderNotices } from './useOrderNotices'

/**
 * How often the clock moves on; a put-off notice can therefore return up to 15 seconds after its
 * pause.
 */
const LOOK_MS = 15_000
/** What lies below may be more urgent; money that is owed comes back. */
const PAUSE_MS = 5 * 60_000

/** Money or food that went another way after the sale, one after the other, until somebody has dealt with it. */
export function OrderNotices({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const { notices, settle } = useOrderNotices(branchId)
  const now = useNow(LOOK_MS)
  // Maps a notice id to the time it may return. It lives in this component, so a remount shows
  // put-off notices at once.
  const [later, setLater] = useState<Readonly<Record<string, number>>>({})
  const due = notices.filter(({ id }) => (later[id] ?? 0) <= now)
  const [notice] = due
  // Has to run before the early return: hooks need the same order on each render, and an undefined
  // id withdraws the strip from the band.
  const { more, dropMistaken } = useStrip('notices', notice?.id, due.length)
  if (!notice) return null
  const { kind, amount, order, payment } = notice
  const words = {
    number: order.order_number,
    platform: DELIVERY_PLATFORMS.find(({ source }) => source === order.source)?.name ?? 'Delivery',
    order: order.external_display_id ?? '—',
    amount: formatMoney(amount ?? 0),
  }
  return (
    <Banner
      key={notice.id}
      tone="wrong"
      onActionCapture={dropMistaken}
      action={
        <>
          <MoreWait count={more} />
          <Button onClick={() => settle(notice)}>
            {t(isOwed(notice) ? 'orderNotices.returned' : 'orderNotices.done')}
          </Button>
          <IconButton
            icon={X}
            label={t('orderNotices.later')}
            onClick={() => setLater({ ...later, [notice.id]: Date.now() + PAUSE_MS })}
          />
        </>
      }
    >
      <strong>{t(`orderNotices.what.${kind}`, words)}</strong>{' '}
      {kind !== 'taken_back' && kind !== 'owed_online' && t(`orderNotices.advice.${kind}`, words)} {payment}
    </Banner>
  )
}
