/*
 * Lets the user pick a month and download a terminal's statement for it. The dialog is open as
 * long as it is given a terminal, and the form inside holds the chosen month. The running flag
 * lives in the dialog, not in the form, because it must both lock the form and keep the dialog
 * from being closed during a download.
 */
import { Download } from 'lucide-react'
import { useState } from 'react'
import { getPolishToday } from '@/core/dates'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  MonthInput,
  notify,
  useLast,
} from '@/core/ui'
import { downloadTerminalMonthlyStatement } from './downloadStatement'
import type { StatementRequest } from './monthlyStatement'

function StatementForm({
  branchId,
  terminal,
  running,
  setRunning,
  onClose,
}: Omit<StatementRequest, 'month'> & {
  running: boolean
  setRunning: (running: boolean) => void
  onClose: () => void
}) {
  const { t } = useLanguage()
  // The first seven characters of a day are its month: 2026-07-04 gives 2026-07. It is the first
  // choice and also the latest month allowed.
  const thisMonth = getPolishToday().slice(0, 7)
  const [month, setMonth] = useState<string | null>(thisMonth)
  const download = async () => {
    // The field can be emptied, which leaves null; nothing is started then.
    if (!month) return void notify.error(t('terminalPayments.chooseMonth'))
    setRunning(true)
    try {
      await downloadTerminalMonthlyStatement({ branchId, terminal, month })
      notify.success(t('terminalPayments.downloaded'))
      // Closes only after success. A failure leaves the form open with its month, ready for
      // another try.
      onClose()
    } catch (error) {
      notify.error(t('terminalPayments.notMade', { reason: failureText(error) }))
    } finally {
      setRunning(false)
    }
  }
  return (
    <>
      <DialogHeader>
        <DialogTitle>{t('terminalPayments.statementOf', { name: terminal.name })}</DialogTitle>
      </DialogHeader>
      <Field label={t('terminalPayments.month')} help={t('terminalPayments.statementNote')}>
        <MonthInput value={month} onValueChange={setMonth} max={thisMonth} disabled={running} />
      </Field>
      <DialogFooter>
        <Button disabled={running} onClick={onClose}>
          {t('terminalPayments.cancel')}
        </Button>
        <Button icon={Download} variant="primary" busy={running} onClick={download}>
          {t('terminalPayments.download')}
        </Button>
      </DialogFooter>
    </>
  )
}

/** Asks for the month whose payments on one terminal are wanted on paper. */
export function StatementDialog({
  branchId,
  terminal,
  onClose,
}: {
  branchId: string
  terminal: StatementRequest['terminal'] | null
  onClose: () => void
}) {
  const [running, setRunning] = useState(false)
  const shown = useLast(terminal)
  // An attempt to close is ignored while a download runs; the form's own onClose after success
  // does not pass through this check.
  return (
    <Dialog open={terminal !== null} onOpenChange={() => running || onClose()}>
      <DialogContent>
        {shown && <StatementForm {...{ branchId, terminal: shown, running, setRunning, onClose }} />}
      </DialogContent>
    </Dialog>
  )
}
