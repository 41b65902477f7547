/*
 * Asks a cashier for a register and its opening cash, then hands both to the parent as a
 * `ShiftForm`. The cash is either the booked balance, confirmed with a yes, or a count, which is
 * compulsory when the balance can't be relied on. If the parent reports that the register is still
 * held by another shift, the same form can close that shift and open the new one. The parent owns
 * `open` and the busy info; the choice, the answer and the count are kept here.
 */
import { TriangleAlert } from 'lucide-react'
import { useState } from 'react'
import { Link } from 'react-router'
import { formatDayAndClock } from '@/core/dates'
import { PermissionGate } from '@/core/permissions'
import { inBold, useLanguage } from '@/core/texts'
import {
  Alert,
  AlertDescription,
  AlertTitle,
  Button,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  formatMoney,
  Select,
} from '@/core/ui'
import { countedCash, countedPieces, emptyCount, isCashEntered } from '../count/cashCount'
import { CashEntry } from '../count/CashEntry'
import { YesNo } from '../count/YesNo'
import type { OpenShiftRequest, RegisterBusyInfo } from '../shift/records'
import { useShiftRegisters } from './useShiftRegisters'

/**
 * `denominations` is null when the balance was confirmed without counting.
 */
export type ShiftForm = Pick<OpenShiftRequest, 'cashRegisterId' | 'openingCash' | 'notesOpen' | 'denominations'>

interface OpenShiftDialogProps {
  open: boolean
  branchId: string
  terminalId?: string | null
  /** nothing else can be done here without a shift */
  mandatory: boolean
  onOpenShift: (form: ShiftForm) => Promise<unknown>
  onCancel: () => void
  /** lets a mandatory dialog be left out */
  onSkip?: () => void
  /** the shift that still held the register when it was to be opened */
  registerBusyInfo: RegisterBusyInfo | null
  /**
   * Without this handler a busy register is still shown, but the main button goes on calling
   * `onOpenShift`.
   */
  onForceCloseAndOpen?: (shiftId: string, form: ShiftForm) => Promise<unknown>
  onClearBusyInfo?: () => void
  /**
   * For a cashier who is not scheduled here, "block" disables opening, "warning" only shows the
   * branch in large type, and "none" does neither.
   */
  scheduleValidation?: 'warning' | 'block' | 'none'
  isScheduledForBranch?: boolean
  branchName?: string
  /** on a shared till, whose shift it will be */
  cashierName?: string
}

/**
 * A value that can't be parsed as a date is shown as it came, instead of being passed to the
 * formatter.
 */
function instant(value: string): string {
  return Number.isNaN(Date.parse(value)) ? value : formatDayAndClock(value)
}

function AddRegister() {
  // Users without the right to manage registers read the same sentence as plain text, without the
  // link.
  const { t } = useLanguage()
  return (
    <PermissionGate module="cash_registers" action="manage" fallback={t('openShift.addRegister')}>
      <Link to="/dashboard/cash-registers">{t('openShift.addRegister')}</Link>
    </PermissionGate>
  )
}

function BusyRegister({
  userName: name,
  openedAt,
  ordersCount: count,
  totalSales,
  mayGoWithout,
}: RegisterBusyInfo & { mayGoWithout: boolean }) {
  // `count` is passed under that name because the English text has a singular and a plural form.
  // The last line appears only when the dialog can't be skipped, and tells whom to ask for that
  // right.
  const { t } = useLanguage()
  return (
    <Alert variant="wait">
      <TriangleAlert aria-hidden />
      <AlertTitle>{t('openShift.busy')}</AlertTitle>
      <AlertDescription>
        <p>{t('openShift.busyShift', { name, since: instant(openedAt), count, amount: formatMoney(totalSales) })}</p>
        <p>{t('openShift.busyHint')}</p>
        {!mayGoWithout && <p>{t('openShift.rightToGoWithout')}</p>}
      </AlertDescription>
    </Alert>
  )
}

function OtherBranch({ name }: { name: string }) {
  // The alert role lets screen readers announce the branch, and the pulsing stops for people who
  // ask for reduced motion.
  const { t } = useLanguage()
  return (
    <div role="alert" className="rounded-md border-2 border-amber bg-amber-tint p-4 text-center">
      <div className="animate-pulse motion-reduce:animate-none">
        <p className="text-sm font-semibold uppercase">{t('openShift.branch')}</p>
        <strong className="block text-2xl">{name}</strong>
      </div>
      <p>{t('openShift.otherBranch')}</p>
    </div>
  )
}

/** A cashier takes over the cash of a register, or settles the shift that somebody left on it. */
export default function OpenShiftDialog({
  open,
  branchId,
  mandatory,
  onOpenShift,
  onCancel,
  onSkip,
  registerBusyInfo,
  onForceCloseAndOpen,
  onClearBusyInfo,
  scheduleValidation = 'warning',
  isScheduledForBranch = true,
  branchName,
  cashierName,
}: OpenShiftDialogProps) {
  const { t } = useLanguage()
  const { registers, isLoading } = useShiftRegisters(branchId, open)
  const [chosenId, setChosenId] = useState<string | null>(null)
  // Starts as yes, so an ordinary opening needs no typing.
  const [isBalanceRight, setBalanceRight] = useState(true)
  const [count, setCount] = useState(() => emptyCount('manual'))
  const [isSubmitting, setSubmitting] = useState(false)

  // A single register is taken without a choice. With two or more it stays null until one is
  // picked, and becomes null again if the picked one leaves the list; the main button is disabled
  // meanwhile.
  const register = registers.find(({ id }) => id === chosenId) ?? (registers.length === 1 ? registers[0]! : null)
  const balance = register?.current_balance ?? 0
  // nobody knows what is in a register that somebody still sells on, or whose last shift was closed without a count
  // and no drawer holds less than nothing, whatever was booked on it
  const isBelowZero = balance < 0
  // Any one of three reasons forces a count, and the question whether the balance is right is then
  // not asked.
  const mustCount = registerBusyInfo !== null || isBelowZero || (register?.isUncounted ?? false)
  // Counting is also the way for a cashier who answers no; the entry field then starts from the
  // booked balance.
  const isCounted = mustCount || !isBalanceRight
  // a typed amount is the chosen register's; another one begins with its own balance
  const subject = `${register?.id} ${balance} ${count.cashInputMode} ${mustCount}`
  // Remembers for which register, balance, input mode and kind of count the amount was last filled
  // in. It starts empty, which no subject can equal, so the first render fills the amount in.
  const [counted, setCounted] = useState('')
  // State is set during render so that the old register's amount is never painted under the new
  // one. Storing the subject ends the repetition: the next pass finds both equal.
  if (subject !== counted) {
    setCounted(subject)
    // A compulsory count starts blank, so the booked figure can't simply be accepted; otherwise a
    // balance of 120.5 is filled in as "120.50". A new balance for the same register, or a return
    // from denominations to one amount, also replaces what was typed.
    if (count.cashInputMode === 'manual') setCount({ ...count, manualCash: mustCount ? '' : balance.toFixed(2) })
  }
  // With a balance of -35, `mustCount` is true, so the count is used and the -35 never becomes
  // opening cash.
  const openingCash = isCounted ? countedCash(count) : balance
  const isBlocked = scheduleValidation === 'block' && !isScheduledForBranch
  // Null means an ordinary opening. A value turns the main button into the red one that names the
  // other cashier, and steers `submit`.
  const blocking = onForceCloseAndOpen ? registerBusyInfo : null

  const submit = async () => {
    const form: ShiftForm = {
      cashRegisterId: register?.id ?? null,
      openingCash,
      notesOpen: null,
      denominations: isCounted ? countedPieces(count) : null,
    }
    // Disables the other buttons, and `dismiss` too, until the parent's promise settles.
    setSubmitting(true)
    try {
      // `blocking` is set only if the handler exists, which is why the assertion holds. The form
      // is the same on both paths; taking over adds the id of the shift to close.
      await (blocking ? onForceCloseAndOpen!(blocking.shiftId, form) : onOpenShift(form))
    } finally {
      // Runs after a failure as well, so the cashier can try again with the count still in place.
      setSubmitting(false)
    }
  }
  // Serves the ways of closing that the dialog itself offers, such as Escape. Skipping goes before
  // cancelling, and a mandatory dialog without `onSkip` ignores the request.
  const dismiss = () => {
    if (isSubmitting) return
    if (onSkip) onSkip()
    else if (!mandatory) onCancel()
  }
  // Only the close button, Escape and outside clicks are taken away; the Back button in the footer
  // still calls `onCancel`.
  const isHeld = mandatory && !onSkip
  return (
    <Dialog open={open} onOpenChange={dismiss}>
      <DialogContent
        size={isCounted && count.cashInputMode === 'denominations' ? 'large' : 'medium'}
        hideCloseButton={isHeld}
        closeOnEscape={!isHeld}
        closeOnOutsideClick={!isHeld}
      >
        <DialogHeader>
          <DialogTitle>{t('openShift.title')}</DialogTitle>
          {cashierName && <p>{inBold(t('openShift.cashier', { name: cashierName }))}</p>}
        </DialogHeader>
        <div className="grid gap-4">
          {!isLoading && registers.length === 0 ? (
            <Field label={t('openShift.register')}>
              <p>
                {t('openShift.noRegisters')} <AddRegister />
              </p>
            </Field>
          ) : (
            <Field label={t('openShift.register')}>
              <Select
                placeholder={t(isLoading ? 'openShift.loading' : 'openShift.choose')}
                options={registers.map(({ id, name, current_balance }) => ({
                  value: id,
                  label: `${name} (${formatMoney(current_balance)})`,
                }))}
                value={register?.id ?? null}
                onValueChange={(id) => {
                  setChosenId(id)
                  // The answer was about the former register, so the new one is asked about
                  // afresh.
                  setBalanceRight(true)
                  // The busy shift belongs to the former register. If it stayed, the new register
                  // would need a count, and the button would still offer to close that shift.
                  onClearBusyInfo?.()
                }}
              />
            </Field>
          )}
          {registerBusyInfo && <BusyRegister {...registerBusyInfo} mayGoWithout={!isHeld} />}
          {!registerBusyInfo && (isBelowZero || register?.isUncounted) && (
            <Alert variant="wait">
              <TriangleAlert aria-hidden />
              <AlertDescription>{t(isBelowZero ? 'openShift.belowZero' : 'openShift.uncounted')}</AlertDescription>
            </Alert>
          )}
          {registerBusyInfo && registers.length === 1 && (
            <p>
              {t('openShift.secondDrawer')} <AddRegister />
            </p>
          )}
          {isBlocked && (
            <Alert variant="destructive">
              <AlertDescription>{t('openShift.notScheduled')}</AlertDescription>
            </Alert>
          )}
          {scheduleValidation === 'warning' && !isScheduledForBranch && <OtherBranch name={branchName || '—'} />}
          {register && (
            <>
              {!mustCount && (
                <YesNo question={t('openShift.isRight')} value={isBalanceRight} onChange={setBalanceRight} />
              )}
              {isCounted && (
                <>
                  <p>{t('openShift.correct')}</p>
                  <CashEntry
                    count={count}
                    first="manual"
                    isRequired={mustCount}
                    onChange={(change) => setCount((last) => ({ ...last, ...change }))}
                  />
                </>
              )}
            </>
          )}
        </div>
        <DialogFooter className="flex-row flex-wrap">
          {register && (
            <p className="k-total m-0 basis-full">
              <span>{t('openShift.openingCash')} </span>
              <b>{formatMoney(openingCash)}</b>
            </p>
          )}
          <Button disabled={isSubmitting} onClick={onCancel}>
            {t(mandatory ? 'openShift.back' : 'openShift.cancel')}
          </Button>
          {mandatory && onSkip && (
            <Button disabled={isSubmitting} onClick={onSkip}>
              {t('openShift.skip')}
            </Button>
          )}
          <Button
            variant={blocking ? 'danger' : 'primary'}
            busy={isSubmitting}
            disabled={!register || isBlocked || (mustCount && !isCashEntered(count))}
            className="h-auto whitespace-normal max-md:flex-1"
            onClick={submit}
          >
            {blocking ? t('openShift.takeOver', { name: blocking.userName.split(' ')[0] }) : t('openShift.open')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
