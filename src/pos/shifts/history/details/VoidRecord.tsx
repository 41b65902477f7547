/*
 * Shows the record of a void inside a destructive alert: its time, its reason and a photo, each
 * only when the order has it. The stored photo reference is no address yet, so a nested component
 * first has it turned into a signed one. That component also keeps whether the picture is
 * enlarged.
 */
import { Ban, X } from 'lucide-react'
import { useState } from 'react'
import { formatMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Alert, AlertTitle, IconButton } from '@/core/ui'
import type { HistoryOrder } from '../records'
import { useVoidPhoto } from './useVoidPhoto'

function Photo({ reference, voidedAt }: { reference: string; voidedAt: string | null }) {
  const { t } = useLanguage()
  const [isLarge, setLarge] = useState(false)
  // The time of the void is part of the query's key, so a later void with the same reference does
  // not get the cached address of the earlier one.
  const { data: address } = useVoidPhoto(reference, voidedAt)
  // Covers loading and failure alike: without an address, heading and picture are both left out.
  if (!address) return null
  return (
    <div className="mt-2 grid gap-1">
      <p>{t('posHistory.void.photo')}:</p>
      <div className="relative w-fit">
        <button type="button" className="block cursor-zoom-in" onClick={() => setLarge(!isLarge)}>
          <img
            src={address}
            alt={t('posHistory.void.receiptPhoto')}
            className={isLarge ? 'w-full cursor-zoom-out rounded-md' : 'size-20 rounded-md object-cover'}
          />
        </button>
        {isLarge && (
          <IconButton
            icon={X}
            label={t('posHistory.void.smaller')}
            variant="quiet"
            className="absolute top-2 right-2"
            onClick={() => setLarge(false)}
          />
        )}
      </div>
    </div>
  )
}

/** When, why and on what proof an order was taken out of the sales. */
export function VoidRecord({ order }: { order: HistoryOrder }) {
  const { t } = useLanguage()
  const { voided_at, void_reason, void_photo_url } = order
  return (
    <Alert variant="destructive">
      <Ban aria-hidden />
      <AlertTitle>{t('posHistory.void.done')}</AlertTitle>
      {voided_at && <p>{t('posHistory.void.at', { time: formatMoment(voided_at) })}</p>}
      {void_reason && <p>{t('posHistory.void.why', { reason: void_reason })}</p>}
      {void_photo_url && <Photo reference={void_photo_url} voidedAt={voided_at} />}
    </Alert>
  )
}
