/*
 * Lists the corrections that wait for a decision by the reader's side and lets him accept or
 * reject each one. The panel filters the company's shared list and keeps the chosen correction in
 * one of two states, which also open the matching dialog. The dialogs send the decision through
 * useDecisions and close only when it reports success. The list itself is not edited here: it
 * shrinks when the query is fetched again.
 */
import { useState } from 'react'
import { shortDay, toPolishDay } from '@/core/dates'
import { inBold, useLanguage } from '@/core/texts'
import {
  AlertDialog,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
  Button,
  Count,
  cx,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  formatNumber,
  Textarea,
  useLast,
} from '@/core/ui'
import { buysIt } from '../records/steps'
import { useReader } from '../records/useReader'
import { type Correction, type CorrectionItem, useDecisions, usePendingCorrections } from './useCorrections'
import './corrections.css'

/** Deliveries to the reader's branches that sellers have changed after they were taken in; each waits for a yes or a no. */
export function PendingCorrectionsPanel({
  orderId,
  className,
}: {
  /** only those of one order */
  orderId?: string
  className?: string
}) {
  const { t } = useLanguage()
  // The empty default stands in while the query loads, has failed or is switched off, so the panel
  // then shows nothing.
  const { data: all = [] } = usePendingCorrections()
  // Holds the correction and the open state in one: null means the dialog is closed. The same goes
  // for the rejection below.
  const [accepting, accept] = useState<Correction | null>(null)
  const [rejecting, reject] = useState<Correction | null>(null)
  const reader = useReader()
  // The query is per company, so branch and order are narrowed down here, and panels with
  // different orderIds share one cached list. Without a reader nothing passes, and a correction
  // whose order didn't come along is dropped before buysIt needs it. Without an orderId those of
  // all orders stay.
  const corrections = all.filter(
    ({ order_id, inter_org_orders: order }) =>
      reader && order && buysIt(order, reader) && (!orderId || order_id === orderId),
  )
  // The dialogs stand outside the length check on purpose: accepting the last correction empties
  // the list while its dialog is still waiting for the result. Inside the check it would be torn
  // down midway. Readers without the right to receive see a note in place of the buttons.
  return (
    <>
      {corrections.length > 0 && (
        <section className={cx('k-fixes', className)}>
          <h2>
            {t('b2b.corrections')} <Count value={corrections.length} />
          </h2>
          {corrections.map((correction) => (
            <div key={correction.id} className="k-fix">
              <p>
                <b>{t('b2b.correctedOrder', { number: numberOf(correction, t('b2b.withoutNumber')) })}</b>
                {' · '}
                {shortDay(toPolishDay(correction.proposed_at))}
                {correction.reason && <small>{correction.reason}</small>}
              </p>
              <ul>
                {correction.items.map((item) => (
                  <CorrectedLine key={item.item_id} item={item} />
                ))}
              </ul>
              {reader?.canReceive ? (
                <div>
                  <Button variant="plain" onClick={() => reject(correction)}>
                    {t('b2b.reject')}
                  </Button>
                  <Button onClick={() => accept(correction)}>{t('b2b.acceptCorrection')}</Button>
                </div>
              ) : (
                <small>{t('b2b.correctionsNeedRight')}</small>
              )}
            </div>
          ))}
        </section>
      )}
      <Acceptance correction={accepting} onClose={() => accept(null)} />
      <Rejection correction={rejecting} onClose={() => reject(null)} />
    </>
  )
}

/**
 * An empty number counts as missing too, which is why this is || and not ??.
 */
const numberOf = ({ inter_org_orders: order }: Correction, none: string) => order?.order_number || none

/**
 * A change from 10 to 12 with a delta of 2 gets a plus and the mark "more". A delta of zero or
 * below gets no plus and the mark "less". The delta is taken from the item as stored, not worked
 * out from the two quantities.
 */
function CorrectedLine({
  item: { product_name, buyer_product_id, previous_qty, new_qty, unit, delta },
}: {
  item: CorrectionItem
}) {
  const { t } = useLanguage()
  return (
    <li>
      <span>
        {product_name} {!buyer_product_id && <small>{t('b2b.notMapped')}</small>}
      </span>
      <span>
        {formatNumber(previous_qty)} → {formatNumber(new_qty)} {unit}
      </span>
      <span data-diff={delta > 0 ? 'more' : 'less'}>
        ({delta > 0 && '+'}
        {formatNumber(delta)})
      </span>
    </li>
  )
}

/** "2 w górę, 1 w dół" */
function useSummary() {
  const { t } = useLanguage()
  return (items: readonly CorrectionItem[]) => {
    // Math.sign reduces each delta to 1, -1 or 0, so 0.5 and 40 both count as one item upwards. It
    // counts items, not pieces.
    const of = (sign: number) => items.filter(({ delta }) => Math.sign(delta) === sign).length
    const parts = [
      [of(1), 'b2b.upwards'],
      [of(-1), 'b2b.downwards'],
      [of(0), 'b2b.unchanged'],
    ] as const
    // Groups with no items are left out. Deltas of 3, 5 and -2 give counts of 2, 1 and 0, and so
    // two parts, in the order of the list above.
    const said = parts.filter(([n]) => n > 0).map(([n, key]) => t(key, { n }))
    // Each numeric delta falls into one of the three groups, so the plain count is left for an
    // empty list or for deltas that are not numbers.
    return said.length > 0 ? said.join(', ') : t('b2b.itemCount', { n: items.length })
  }
}

function Acceptance({ correction, onClose }: { correction: Correction | null; onClose: () => void }) {
  const { t } = useLanguage()
  const summary = useSummary()
  const decisions = useDecisions()
  // While this is true the cancel button is disabled and closing by other means is ignored, so the
  // dialog is still there to show whether the decision was kept.
  const [isRunning, setRunning] = useState(false)
  // The texts are drawn from this and not from correction, which is null from the moment the
  // dialog is to close.
  const shown = useLast(correction)
  const accept = async () => {
    setRunning(true)
    // accept settles to false on failure instead of throwing, so the line after it runs either way
    // and the dialog can't stay locked. On success it settles after the queries were renewed, so
    // the list is up to date when the dialog closes. After a failure it stays open for another
    // try.
    const isKept = await decisions.accept(correction!.id)
    setRunning(false)
    if (isKept) onClose()
  }
  return (
    <AlertDialog open={correction !== null} onOpenChange={(open) => !open && !isRunning && onClose()}>
      {shown && (
        <AlertDialogContent>
          <AlertDialogHeader>
            <AlertDialogTitle>{t('b2b.acceptCorrectionTitle')}</AlertDialogTitle>
            <AlertDialogDescription>
              {inBold(
                t('b2b.acceptCorrectionText', {
                  number: numberOf(shown, t('b2b.withoutNumber')),
                  summary: summary(shown.items),
                }),
              )}
            </AlertDialogDescription>
          </AlertDialogHeader>
          <AlertDialogFooter>
            <AlertDialogCancel disabled={isRunning}>{t('b2b.cancel')}</AlertDialogCancel>
            <Button variant="primary" onClick={accept}>
              {t('b2b.acceptCorrectionNow')}
            </Button>
          </AlertDialogFooter>
        </AlertDialogContent>
      )}
    </AlertDialog>
  )
}

function Rejection({ correction, onClose }: { correction: Correction | null; onClose: () => void }) {
  const { t } = useLanguage()
  const decisions = useDecisions()
  // This component stays mounted between corrections, so the text outlives the dialog unless it is
  // cleared.
  const [reason, setReason] = useState('')
  // Every way out goes through here; calling onClose directly would carry the reason over to the
  // next correction.
  const close = () => {
    setReason('')
    onClose()
  }
  // A failed rejection leaves the dialog open with the typed reason in it. An empty reason is
  // allowed and is sent as null by useDecisions.
  const reject = async () => {
    if (await decisions.reject(correction!.id, reason)) close()
  }
  return (
    <Dialog open={correction !== null} onOpenChange={(open) => !open && close()}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('b2b.rejectCorrection')}</DialogTitle>
          <DialogDescription>{t('b2b.rejectCorrectionText')}</DialogDescription>
        </DialogHeader>
        <Textarea
          rows={3}
          aria-label={t('b2b.rejectionReason')}
          placeholder={t('b2b.rejectionExample')}
          value={reason}
          onValueChange={setReason}
        />
        <DialogFooter>
          <Button onClick={close}>{t('b2b.cancel')}</Button>
          <Button variant="danger" onClick={reject}>
            {t('b2b.rejectCorrection')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
