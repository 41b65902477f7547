/*
 * Shows the confirmed fiscal reports of a period and lets somebody enter a further one by hand.
 * The entry's state comes from useManualReport, which reads the registers of a day before the form
 * opens. The printer connection is handed in from above and only passed on to its dialog, so it
 * does not depend on this tab being shown.
 */
import { Plus, Printer } from 'lucide-react'
import { Suspense, useState } from 'react'
import { useAuth } from '@/auth'
import { FiscalConfirmationsList } from '@/cash'
import { usePosTerminal } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Button, EmptyState } from '@/core/ui'
import { usePOSBranchSettings } from '@/pos/catalog'
import { type FiscalPrinter, FiscalReportConfirmationDialog, usePrinterTerminal } from '@/pos/fiscal'
import { PrinterDialog } from './fiscal/PrinterDialog'
import { readUnconfirmed, useManualReport } from './fiscal/useManualReport'
import type { ReportScope } from './reportScope'

/** The branch's confirmed daily fiscal reports, the entry of another one, and the printer that prints them. */
export function FiscalReports({ printer, ...scope }: ReportScope & { printer: FiscalPrinter }) {
  const { branchId, dateFrom, dateTo, cashierId, isManager } = scope
  const { t } = useLanguage()
  const { user } = useAuth()
  const { isTerminal, activeCashier } = usePosTerminal()
  const { settings } = usePOSBranchSettings(branchId)
  // Without a terminal, both the printer button and its dialog are left out.
  const terminal = usePrinterTerminal(branchId)
  // The reader is bound to the branch here; the day comes later, from the opening or from a change
  // of date in the form.
  const entry = useManualReport((day) => readUnconfirmed(branchId, day))
  const [isPrinterOpen, setPrinterOpen] = useState(false)
  // The turn is 0 until registers have been read once, so the form is not mounted before it has
  // something to confirm. As its key, the turn also gives every opening an empty form: the first
  // opening makes it 1, a change of day leaves it at 1 and keeps what was typed, the second
  // opening makes it 2 and starts afresh. Until the settings are read, no photo is required.
  return (
    <>
      <div className="mb-4 flex flex-wrap justify-end gap-2">
        {terminal && (
          <Button icon={Printer} onClick={() => setPrinterOpen(true)}>
            {t('fiscalReports.printer')}
          </Button>
        )}
        <Button icon={Plus} variant="primary" onClick={() => void entry.begin()}>
          {t('fiscalReports.add')}
        </Button>
      </div>
      {dateFrom && dateTo ? (
        <FiscalConfirmationsList
          {...{ branchId, dateFrom, dateTo, isManager }}
          // on a shared till, whoever sells on it has confirmed
          currentUserId={isTerminal ? activeCashier?.cashier_id : user?.id}
          cashierFilter={cashierId ?? undefined}
        />
      ) : (
        <EmptyState title={t('fiscalConfirmations.empty')} />
      )}
      {entry.turn > 0 && (
        <Suspense>
          <FiscalReportConfirmationDialog
            key={entry.turn}
            open={entry.isOpen}
            registers={entry.registers}
            reportDate={entry.day}
            onSubmit={entry.submit}
            isSubmitting={entry.isSubmitting}
            onClose={entry.close}
            allowDateChange
            onDateChange={entry.changeDay}
            requirePhoto={settings?.require_fiscal_photo ?? false}
          />
        </Suspense>
      )}
      {terminal && (
        <PrinterDialog
          open={isPrinterOpen}
          terminal={terminal}
          printer={printer}
          onClose={() => setPrinterOpen(false)}
        />
      )}
    </>
  )
}
