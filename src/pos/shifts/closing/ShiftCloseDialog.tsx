/*
 * Runs the closing of a shift: counting and confirming the cash, entering the card terminal's
 * amount and the platforms' amounts, and sending it all in one request. Entries live in this
 * component's state and are copied to a draft on the device when a field is left, then read back
 * when the dialog opens. Cash can be confirmed ahead of the rest, after which the shift's stored
 * closing cash replaces the count. Platform totals come up from the order list below and fill the
 * amounts nobody has changed. A deposit to a safe empties the count, since the drawer then holds a
 * different sum.
 */
import { useState } from 'react'
import { cardExtrasOf, SalesFigures, salesOf, useCardLines } from '@/cash'
import { round2 } from '@/core/money'
import { useLanguage } from '@/core/texts'
import {
  Banner,
  Button,
  cx,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  formatMoney,
  formatSigned,
  Textarea,
} from '@/core/ui'
import {
  amountOf,
  type CashCount,
  countedCash,
  countedPieces,
  drawerOf,
  emptyCount,
  isCashEntered,
} from '../count/cashCount'
import { DrawerAccount } from '../count/DrawerAccount'
import type { CloseShiftRequest, ConfirmCashRequest } from '../shift/records'
import { toLiveStats } from '../shift/shiftStats'
import { type CashDraft, countIn, noCount, readCashDraft, removeCashDraft, writeCashDraft } from './cashDraft'
import { CashCountSection } from './CashCountSection'
import type { DrawerDialogProps } from './CashRecountDialog'
import { Comparison, DeclaredAmount } from './DeclaredAmount'
import { PaidTwice } from './PaidTwice'
import { followTotals, type PlatformAmounts, platforms } from './platforms/platformAmounts'
import { ShiftDeliveryOrders } from './platforms/ShiftDeliveryOrders'
import type { PlatformTotals } from './platforms/useShiftDeliveryOrders'
import { hasWayToSafe, SafeDepositSection } from './SafeDepositSection'

/**
 * Both the photo slots and the check for missing photos build their key here, so a photo attached
 * to a platform is found again by the check.
 */
const photoKeyOf = (platform: string) => `delivery_${platform}`

interface ShiftCloseDialogProps extends DrawerDialogProps {
  /**
   * Has to resolve to true before the count is taken out of the draft.
   */
  onConfirmCash: (count: ConfirmCashRequest) => Promise<boolean>
  /**
   * True removes the draft and shuts the dialog; false leaves the dialog open with everything
   * typed still in it.
   */
  onClose: (request: CloseShiftRequest) => Promise<boolean>
  /**
   * Asks for a photo only when the terminal amount is above 0; the same holds for each platform
   * with requireDeliveryPhoto.
   */
  requireTerminalPhoto: boolean
  requireDeliveryPhoto: boolean
}

/** Settles a shift: the drawer, the card terminal, the delivery platforms. What is typed stays until it is closed. */
export function ShiftCloseDialog({
  open,
  onOpenChange,
  shift,
  stats,
  maxCashInRegister,
  safeRegisters,
  onSafeDeposit,
  onConfirmCash,
  onClose,
  requireTerminalPhoto,
  requireDeliveryPhoto,
}: ShiftCloseDialogProps) {
  const { t } = useLanguage()
  const [count, setCount] = useState<CashCount>(() => emptyCount('denominations'))
  const [terminalCardAmount, setTerminalCardAmount] = useState('')
  // Empty until the order list reports its totals, which is why each read falls back to 0.
  const [totals, setTotals] = useState<Partial<PlatformTotals>>({})
  // The two halves have to stay in step: an amount equal to its filled value counts as the till's
  // and may be replaced, a different one counts as typed by hand and is kept.
  const [amounts, setAmounts] = useState<PlatformAmounts>({ typed: {}, filled: {} })
  const [notes, setNotes] = useState('')
  // Photos are held in memory only. The draft leaves them out, so they have to be attached again
  // once this component has been unmounted.
  const [photos, setPhotos] = useState<Record<string, File>>({})
  const [isClosing, setClosing] = useState(false)
  // Decides where the cash figure comes from, hides the count and the deposit, and makes the
  // request go out without denominations.
  const isConfirmed = shift.cash_confirmed_at !== null

  // The former entry is taken out first, so passing null leaves no key behind. The closing request
  // relies on that: it sends null for photos when no keys remain.
  const attach = (key: string, photo: File | null) =>
    setPhotos(({ [key]: _former, ...others }) => (photo ? { ...others, [key]: photo } : others))
  const [isBegun, setBegun] = useState(false)
  // Runs during render when the dialog has just opened or shut. Setting isBegun makes the
  // condition false on the next pass, which prevents an endless loop and keeps the draft from
  // being read again over what is being typed.
  if (open !== isBegun) {
    setBegun(open)
    const draft = open ? readCashDraft(shift.id) : {}
    // Fields the draft lacks keep their present value. A confirmed shift skips this, since its
    // cash no longer comes from the count.
    if (!isConfirmed) setCount({ ...count, ...countIn(draft) })
    if (draft.terminalCardAmount !== undefined) setTerminalCardAmount(draft.terminalCardAmount)
    // Only the typed half is restored. A draft amount of 100.00 with nothing filled yet counts as
    // typed by hand, so it stays when the till later reports 120.00.
    if (draft.manualDeliveryAmounts) setAmounts({ ...amounts, typed: draft.manualDeliveryAmounts })
    if (draft.notes !== undefined) setNotes(draft.notes)
  }

  // The change is spread last so that it wins over the state of this render. Callers that have
  // just emptied the count need this, because the count seen here is still the old one.
  const saveDraft = (change?: Partial<CashDraft>) => {
    // the till's own amounts are filled in anew
    const ownAmounts = Object.entries(amounts.typed).filter(([id, amount]) => amount !== amounts.filled[id])
    // With 120.00 both typed and filled, the platform is left out; with 110.00 typed over 120.00,
    // it is kept. The stored map is replaced as a whole, so an amount that follows the till again
    // disappears from the draft.
    const manualDeliveryAmounts = Object.fromEntries(ownAmounts)
    writeCashDraft(shift.id, { ...count, terminalCardAmount, manualDeliveryAmounts, notes, ...change })
  }
  // Serves as the blur handler. It takes no argument, so an event passed by a field can't end up
  // spread into the draft as a change.
  const save = () => saveDraft()

  // After confirmation the amount comes from the shift itself, so the now empty draft count has no
  // effect on what is sent.
  const closingCash = isConfirmed ? (shift.closing_cash ?? 0) : countedCash(count)
  const drawer = drawerOf(shift, stats, maxCashInRegister)
  const canDeposit = hasWayToSafe(shift, safeRegisters)
  // Blocks both confirming and closing. If the limit is exceeded but no safe can be used, this is
  // false: a banner names the limit and the amount, and closing can go on.
  const mustDeposit = canDeposit && drawer.cashLimitExceeded
  const cardLines = useCardLines(cardExtrasOf(toLiveStats(stats)), stats.cardTotal)
  const terminalAmount = amountOf(terminalCardAmount)
  // An empty field differs from a typed 0. A shift without card sales still needs the 0 entered
  // before it can be closed.
  const isTerminalEntered = terminalCardAmount !== ''
  // The total below adds these to what the till holds under the other platforms: 120 and 80
  // declared with 30 there give 230.
  const declared = platforms.map(({ id }) => ({ id, amount: amountOf(amounts.typed[id] ?? '') }))
  // what stands under "Inne" has no report to compare it with
  const declaredTotal = round2(declared.reduce((sum, { amount }) => sum + amount, totals.other ?? 0))

  const lacksTerminalPhoto = requireTerminalPhoto && terminalAmount > 0 && !photos.terminal
  // One platform with an amount and no photo is enough to hold the closing back; platforms left
  // empty or at 0 need none.
  const lacksPlatformPhotos =
    requireDeliveryPhoto && declared.some(({ id, amount }) => amount > 0 && !photos[photoKeyOf(id)])
  // Needs cash that is either counted or confirmed, a terminal entry and the required photos. The
  // duty to deposit isn't part of this and is checked separately on the button.
  const isClosable =
    (isCashEntered(count) || isConfirmed) && isTerminalEntered && !lacksTerminalPhoto && !lacksPlatformPhotos

  // Drops the count from the draft once it is confirmed and keeps the other entries, which are
  // still needed for closing.
  const confirm = async () => {
    if (await onConfirmCash({ closingCash, denominations: countedPieces(count) })) saveDraft(noCount)
  }
  // The draft goes only after a successful closing, so a refusal or an error loses nothing typed.
  // The finally block frees the buttons in each of these cases.
  const close = async () => {
    setClosing(true)
    try {
      const isClosed = await onClose({
        closingCash,
        terminalCardAmount: terminalAmount,
        declaredDeliveryAmount: declaredTotal,
        declaredTransferAmount: 0,
        deliverySales: declared.flatMap(({ id: platform, amount: declared_amount }) => {
          // A platform is sent when either side has an amount: 45 at the till and 0 declared is
          // sent so that the gap shows, while 0 on both sides is left out.
          const pos_amount = totals[platform] ?? 0
          return declared_amount > 0 || pos_amount > 0 ? { platform, pos_amount, declared_amount } : []
        }),
        notesClose: notes || null,
        denominations: isConfirmed ? null : countedPieces(count),
        photos: Object.keys(photos).length > 0 ? photos : null,
      })
      if (!isClosed) return
      removeCashDraft(shift.id)
      onOpenChange(false)
    } finally {
      setClosing(false)
    }
  }
  // Bundles what a field needs to show and change its own photo, with the key already bound.
  const photoSlot = (photoKey: string, required: boolean) => ({
    photoKey,
    required,
    photo: photos[photoKey],
    onChange: (photo: File | null) => attach(photoKey, photo),
  })
  // Null means not counted yet, which is different from an empty drawer with 0. While it is null,
  // the confirm button and the cash difference stay hidden.
  const counted = isConfirmed || isCashEntered(count) ? closingCash : null
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent size="full" closeOnOutsideClick>
        <DialogHeader>
          <DialogTitle>{t('closeShift.title')}</DialogTitle>
        </DialogHeader>
        {open && <PaidTwice shiftId={shift.id} />}
        {/* beside the entries, the difference stays in sight; on a phone it follows the count */}
        <div className="grid gap-8 lg:grid-cols-[minmax(0,1fr)_20rem] lg:grid-rows-[auto_auto_1fr] lg:gap-x-12 [&_h2]:text-lg">
          <div className="lg:col-start-2">
            <SalesFigures title={t('shiftFigures.sales')} sales={salesOf(toLiveStats(stats))} />
          </div>
          {!isConfirmed && (
            <div className="grid content-start gap-8 lg:col-start-1 lg:row-span-2 lg:row-start-1">
              {canDeposit && (
                <SafeDepositSection
                  {...drawer}
                  shiftId={shift.id}
                  maxCashInRegister={maxCashInRegister}
                  closingCash={counted}
                  safeRegisters={safeRegisters}
                  onSafeDeposit={onSafeDeposit}
                  onDeposited={() => {
                    // The way of counting is kept, only the figures are cleared. The draft is
                    // cleared as well, or reopening the dialog would bring back a count from
                    // before the deposit.
                    setCount((last) => emptyCount(last.cashInputMode))
                    saveDraft(noCount)
                  }}
                />
              )}
              <CashCountSection
                count={count}
                onCountChange={(change) => setCount((last) => ({ ...last, ...change }))}
                saveCashDraft={save}
              />
            </div>
          )}
          <div className="self-start lg:sticky lg:top-0 lg:col-start-2 lg:row-span-2">
            <DrawerAccount openingCash={shift.opening_cash} stats={stats} counted={counted} />
            {!isConfirmed && counted !== null && (
              <Button className="mt-3 w-full" disabled={isClosing || mustDeposit} onClick={confirm}>
                {t('closeShift.confirm')}
              </Button>
            )}
          </div>
          <div
            className={cx(
              'grid content-start gap-8 lg:col-start-1',
              isConfirmed ? 'lg:row-span-3 lg:row-start-1' : 'lg:row-start-3',
            )}
          >
            {drawer.cashLimitExceeded && !canDeposit && (
              <Banner tone="wait">
                {t('closeShift.overLimit', {
                  limit: formatMoney(maxCashInRegister ?? 0),
                  amount: formatMoney(drawer.minDepositRequired),
                })}
              </Banner>
            )}
            {isConfirmed && (
              <Banner tone="good">
                <strong>{t('closeShift.confirmed')}</strong>
                <p>{t('closeShift.confirmedHint')}</p>
              </Banner>
            )}
            <section className="grid gap-3">
              <DeclaredAmount
                label={t('closeShift.terminal')}
                placeholder={t('closeShift.terminalPlaceholder')}
                value={terminalCardAmount}
                onChange={setTerminalCardAmount}
                onBlur={save}
                error={isTerminalEntered ? undefined : t('closeShift.terminalMissing')}
                photo={photoSlot('terminal', requireTerminalPhoto)}
              />
              {lacksTerminalPhoto && <p className="text-red">{t('closeShift.terminalPhoto')}</p>}
              <Comparison
                booked={cardLines}
                names={[t('shiftReview.declaredCard'), t('shiftReview.cardDifference')]}
                sales={stats.cardTotal}
                declared={terminalAmount}
              />
            </section>
            <section className="grid gap-3">
              <h2>{t('closeShift.platforms')}</h2>
              <ShiftDeliveryOrders
                shiftId={shift.id}
                onPlatformTotalsChange={(next) => {
                  // Kept unformatted for the request and for the sum under the other platforms,
                  // which has no input field of its own.
                  setTotals(next)
                  // Works on the latest amounts, so typing done in the meantime isn't lost. If the
                  // till goes from 120 to 150, an untouched 120.00 becomes 150.00, while a typed
                  // 110 stays.
                  setAmounts((last) => followTotals(last, next))
                }}
              />
              <p className="font-semibold">{t('closeShift.platformAmounts')}</p>
              <div className="grid gap-3 sm:grid-cols-2 sm:gap-x-8">
                {platforms.map(({ id, name }) => (
                  <DeclaredAmount
                    key={id}
                    label={name}
                    placeholder="0.00"
                    value={amounts.typed[id] ?? ''}
                    onChange={(typed) =>
                      setAmounts(({ typed: others, filled }) => ({ typed: { ...others, [id]: typed }, filled }))
                    }
                    onBlur={save}
                    photo={photoSlot(photoKeyOf(id), requireDeliveryPhoto)}
                  />
                ))}
              </div>
              {lacksPlatformPhotos && <p className="text-red">{t('closeShift.platformPhotos')}</p>}
              <Comparison
                booked={[{ label: t('shiftReview.deliveryByPos'), value: stats.deliverySales }]}
                names={[t('shiftReview.declaredDelivery'), t('shiftReview.deliveryDifference')]}
                sales={stats.deliverySales}
                declared={declaredTotal}
                own={{ label: t('closeShift.otherPlatforms'), value: totals.other ?? 0 }}
              />
            </section>
            <Field label={t('closeShift.note')}>
              <Textarea
                rows={2}
                placeholder={t('closeShift.notePlaceholder')}
                value={notes}
                onValueChange={setNotes}
                onBlur={save}
              />
            </Field>
          </div>
        </div>
        <DialogFooter className="flex-row flex-wrap">
          {counted !== null && (
            <p className="k-total m-0 basis-full lg:hidden">
              <span>{t('shiftReview.cashDifference')}</span>
              <b>{formatSigned(round2(counted - drawer.expectedCash))}</b>
            </p>
          )}
          <Button disabled={isClosing} onClick={() => onOpenChange(false)}>
            {t('closeShift.cancel')}
          </Button>
          <Button
            variant="danger"
            className="max-md:flex-1"
            busy={isClosing}
            disabled={!isClosable || mustDeposit}
            onClick={close}
          >
            {t('closeShift.close')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
