/*
 * Shows a dialog that sends cash from a register to a safe. SafeTransfer shows either a notice,
 * when there is no safe, or Amount, which keeps the chosen safe and the sum in its own state.
 * Confirming hands both to onTransfer; the dialog closes itself once that resolves to true, and on
 * false it stays open with the entries intact.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogClose,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  formatMoney,
  MoneyInput,
  Select,
} from '@/core/ui'
import type { ReportRegister } from './useReportSources'

/** Asks how much goes to which safe. */
export function SafeTransfer({
  open,
  onOpenChange,
  excess,
  safes,
  onTransfer,
}: {
  open: boolean
  onOpenChange: (open: boolean) => void
  /** what is too much in the register */
  excess: number
  safes: ReportRegister[]
  onTransfer: (safe: string, amount: number) => Promise<boolean>
}) {
  const { t } = useLanguage()
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('dailyReports.transferToSafe')}</DialogTitle>
        </DialogHeader>
        {safes.length === 0 ? (
          <p>{t('dailyReports.noSafesAvailable')}</p>
        ) : (
          <Amount {...{ excess, safes, onTransfer }} onDone={() => onOpenChange(false)} />
        )}
      </DialogContent>
    </Dialog>
  )
}

function Amount({
  excess,
  safes,
  onTransfer,
  onDone,
}: Pick<Parameters<typeof SafeTransfer>[0], 'excess' | 'safes' | 'onTransfer'> & { onDone: () => void }) {
  const { t } = useLanguage()
  // A single safe is taken at once, because no Select is shown for it. With several, the state
  // starts as null and the transfer button stays disabled until one is picked. Reading index 0
  // relies on SafeTransfer rendering Amount only for a list that is not empty.
  const [safe, setSafe] = useState(safes.length === 1 ? safes[0]!.id : null)
  // The excess is only a starting value, read when Amount mounts: 120 fills in 120, while 0 or
  // less leaves the field empty. A later change of the excess does not overwrite what was typed.
  const [amount, setAmount] = useState(excess > 0 ? excess : null)
  return (
    <>
      <div className="grid gap-5">
        {safes.length > 1 ? (
          <Field label={t('dailyReports.selectSafe')}>
            <Select
              placeholder={t('dailyReports.selectSafePlaceholder')}
              options={safes.map(({ id, name }) => ({ value: id, label: name }))}
              value={safe}
              onValueChange={setSafe}
            />
          </Field>
        ) : (
          <p>
            {t('dailyReports.transferDestination')}: <b>{safes[0]!.name}</b>
          </p>
        )}
        <Field label={t('dailyReports.transferAmount')}>
          <MoneyInput placeholder="0,00" value={amount} onValueChange={setAmount} />
        </Field>
      </div>
      <DialogFooter>
        <DialogClose>
          <Button>{t('common.cancel')}</Button>
        </DialogClose>
        <Button
          variant="primary"
          disabled={!safe || !amount || amount <= 0}
          onClick={async () => (await onTransfer(safe!, amount!)) && onDone()}
        >
          {t('dailyReports.transferToSafeButton', { amount: formatMoney(amount ?? 0) })}
        </Button>
      </DialogFooter>
    </>
  )
}
