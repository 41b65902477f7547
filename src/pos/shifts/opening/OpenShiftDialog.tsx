import { TriangleAlert } from 'lucide-react'
import { useState } from 'react'
import { isOffered } from '@/core/routes/rooms'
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
  onForceCloseAndOpen?: (shiftId: string, form: ShiftForm) => Promise<unknown>
  onClearBusyInfo?: () => void
  scheduleValidation?: 'warning' | 'block' | 'none'
  isScheduledForBranch?: boolean
  branchName?: string
}

function instant(value: string): string {
  const date = new Date(value)
  if (Number.isNaN(date.getTime())) return value
  return date.toLocaleString('pl-PL', { day: '2-digit', month: '2-digit', hour: '2-digit', minute: '2-digit' })
}

const BusyRegister = ({ userName, openedAt, ordersCount, totalSales }: RegisterBusyInfo) => (
  <Alert variant="wait">
    <TriangleAlert aria-hidden />
    <AlertTitle>Kasa zajęta — otwarta zmiana</AlertTitle>
    <AlertDescription>
      <p>
        {userName} — otwarta {instant(openedAt)}, {ordersCount} zamówień, {formatMoney(totalSales)}
      </p>
      <p>
        Przelicz stan kasy i wpisz poprawny stan poniżej — możliwa niezgodność z uwagi na niezamknięty poprzedni raport.
      </p>
    </AlertDescription>
  </Alert>
)

const OtherBranch = ({ name }: { name: string }) => (
  <div role="alert" className="rounded-md border-2 border-amber bg-amber-tint p-4 text-center">
    <div className="animate-pulse motion-reduce:animate-none">
      <p className="text-sm font-semibold uppercase">Otwierasz zmianę w lokalu:</p>
      <strong className="block text-2xl">{name}</strong>
    </div>
    <p>Jeśli chcesz zmienić lokal kliknij Wróć i wybierz poprawny lokal na karcie POS</p>
  </div>
)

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
}: OpenShiftDialogProps) {
  const { registers, isLoading } = useShiftRegisters(branchId, open)
  const [chosenId, setChosenId] = useState<string | null>(null)
  const [isBalanceRight, setBalanceRight] = useState(true)
  const [count, setCount] = useState(() => emptyCount('manual'))
  const [isSubmitting, setSubmitting] = useState(false)

  const register = registers.find(({ id }) => id === chosenId) ?? (registers.length === 1 ? registers[0]! : null)
  const balance = register?.current_balance ?? 0
  // the balance of a register that somebody still sells on is the one from before that
  const mustCount = registerBusyInfo !== null
  const isCounted = mustCount || !isBalanceRight
  // a typed amount is the chosen register's; another one begins with its own balance
  const subject = `${register?.id} ${balance} ${count.cashInputMode} ${mustCount}`
  const [counted, setCounted] = useState('')
  if (subject !== counted) {
    setCounted(subject)
    if (count.cashInputMode === 'manual') setCount({ ...count, manualCash: mustCount ? '' : balance.toFixed(2) })
  }
  const openingCash = isCounted ? countedCash(count) : balance
  const isBlocked = scheduleValidation === 'block' && !isScheduledForBranch
  const blocking = onForceCloseAndOpen ? registerBusyInfo : null

  const submit = async () => {
    const form: ShiftForm = {
      cashRegisterId: register?.id ?? null,
      openingCash,
      notesOpen: null,
      denominations: isCounted ? countedPieces(count) : null,
    }
    setSubmitting(true)
    try {
      await (blocking ? onForceCloseAndOpen!(blocking.shiftId, form) : onOpenShift(form))
    } finally {
      setSubmitting(false)
    }
  }
  const dismiss = () => {
    if (isSubmitting) return
    if (onSkip) onSkip()
    else if (!mandatory) onCancel()
  }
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
          <DialogTitle>Otwarcie zmiany kasjera</DialogTitle>
        </DialogHeader>
        <div className="grid gap-4">
          {!isLoading && registers.length === 0 ? (
            <Field label="Kasa">
              <p>
                Brak aktywnych kas w tym lokalu.{isOffered('/dashboard/cash-registers') && ' Dodaj kasę w module Kasy.'}
              </p>
            </Field>
          ) : (
            <Field label="Kasa">
              <Select
                placeholder={isLoading ? 'Ładowanie...' : 'Wybierz kasę'}
                options={registers.map(({ id, name, current_balance }) => ({
                  value: id,
                  label: `${name} (${formatMoney(current_balance)})`,
                }))}
                value={register?.id ?? null}
                onValueChange={(id) => {
                  setChosenId(id)
                  setBalanceRight(true)
                  onClearBusyInfo?.()
                }}
              />
            </Field>
          )}
          {registerBusyInfo && <BusyRegister {...registerBusyInfo} />}
          {isBlocked && (
            <Alert variant="destructive">
              <AlertDescription>
                Nie jesteś wpisany/a w grafiku w tym lokalu na dziś. Zaktualizuj grafik, aby otworzyć zmianę.
              </AlertDescription>
            </Alert>
          )}
          {scheduleValidation === 'warning' && !isScheduledForBranch && <OtherBranch name={branchName || '—'} />}
          {register && (
            <>
              {!mustCount && (
                <YesNo
                  question="Czy stan kasy jest zgodny z rzeczywistością?"
                  value={isBalanceRight}
                  onChange={setBalanceRight}
                />
              )}
              {isCounted && (
                <>
                  <p>Uzupełnij prawidłowy stan kasy w nominałach lub całościowo i otwórz zmianę.</p>
                  <CashEntry
                    count={count}
                    first="manual"
                    missing={mustCount ? 'Wpisz policzoną kwotę gotówki (nawet 0)' : undefined}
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
              <span>Stan początkowy: </span>
              <b>{formatMoney(openingCash)}</b>
            </p>
          )}
          <Button disabled={isSubmitting} onClick={onCancel}>
            {mandatory ? 'Wróć' : 'Anuluj'}
          </Button>
          {mandatory && onSkip && (
            <Button disabled={isSubmitting} onClick={onSkip}>
              Pomiń
            </Button>
          )}
          <Button
            variant={blocking ? 'danger' : 'primary'}
            busy={isSubmitting}
            disabled={!register || isBlocked || (mustCount && !isCashEntered(count))}
            className="h-auto whitespace-normal max-md:flex-1"
            onClick={submit}
          >
            {blocking ? `Zamknij zmianę ${blocking.userName.split(' ')[0]} i otwórz swoją` : 'Otwórz zmianę'}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
