/*
 * Lists fiscal reports page by page and leads through adding one by hand in two dialogs. The
 * button opens the first with today's Polish date, and going on closes it and hands the day to the
 * manual entry hook. The reader given to that hook fetches what the second dialog needs: the
 * registers go back through the hook, the reports already there are kept in state here. The second
 * dialog is mounted once the hook's turn is above 0 and is keyed by it, so each turn starts with
 * fresh state.
 */
import { Plus } from 'lucide-react'
import { Suspense, useState } from 'react'
import { FiscalConfirmationsList } from '@/cash'
import { getPolishToday } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import {
  Button,
  DateInput,
  type Days,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
} from '@/core/ui'
import { usePOSBranchSettings } from '@/pos/catalog'
import { FiscalReportConfirmationDialog } from '@/pos/fiscal'
import { useManualReport } from '@/pos/shifts'
import { readExistingReports, readRegisters, type ReportPlace } from './registers'
import { PAGE_SIZE } from './useReportShifts'

/** Confirmed daily reports of the branches' fiscal printers, and the entry of a missing one. */
export function FiscalReports({
  branches,
  branchId,
  days,
  isManager,
  cashierId,
  userId,
  page,
  onPageChange,
}: {
  branches: readonly ReportPlace[]
  /**
   * Null stands for all branches in the list; for a new entry it merely decides which registers
   * come first.
   */
  branchId: string | null
  days: Days
  isManager: boolean
  cashierId: string | null
  userId: string | undefined
  page: number
  onPageChange: (page: number) => void
}) {
  const { t } = useLanguage()
  // Null means the dialog is closed, an empty string that it is open without a day. Clearing the
  // input therefore gives '' and not null: the dialog stays open and its button is disabled.
  const [askedDay, ask] = useState<string | null>(null)
  const [existing, setExisting] = useState<Awaited<ReturnType<typeof readExistingReports>>>([])
  const [isReading, setReading] = useState(false)
  // Both reads run side by side and cover all branches, even when one is chosen. If either
  // rejects, the reports of the previous day stay in state and no registers are returned.
  const entry = useManualReport(async (day) => {
    const [reports, registers] = await Promise.all([
      readExistingReports(branches, day),
      readRegisters(branches, branchId, day),
    ])
    setExisting(reports)
    return registers
  })
  // the rule of the branch whose printer it is, whichever branches the page shows
  const { settings } = usePOSBranchSettings(entry.registers[0]?.branch_id ?? '')
  // The day dialog closes before the reading starts, so the busy button is what shows the wait.
  // Without a day nothing is read.
  const begin = async () => {
    const day = askedDay
    ask(null)
    if (!day) return
    setReading(true)
    await entry.begin(day)
    setReading(false)
  }
  return (
    <>
      <div className="mb-4 flex justify-end sm:-mt-14">
        <Button icon={Plus} variant="primary" busy={isReading} onClick={() => ask(getPolishToday())}>
          {t('cashiersReport.add')}
        </Button>
      </div>
      <FiscalConfirmationsList
        branchIds={branchId ? [branchId] : branches.map(({ id }) => id)}
        branchNameMap={new Map(branches.map(({ id, name }) => [id, name]))}
        dateFrom={days.from}
        dateTo={days.to}
        isManager={isManager}
        currentUserId={userId}
        cashierFilter={cashierId ?? undefined}
        page={page}
        pageSize={PAGE_SIZE}
        onPageChange={onPageChange}
      />
      <Dialog open={askedDay !== null} onOpenChange={(isOpen) => !isOpen && ask(null)}>
        <DialogContent>
          <DialogHeader>
            <DialogTitle>{t('cashiersReport.chooseDay')}</DialogTitle>
          </DialogHeader>
          <Field label={t('cashiersReport.day')}>
            <DateInput value={askedDay || null} max={getPolishToday()} onValueChange={(day) => ask(day ?? '')} />
          </Field>
          <DialogFooter>
            <Button variant="primary" disabled={!askedDay} onClick={() => void begin()}>
              {t('cashiersReport.next')}
            </Button>
          </DialogFooter>
        </DialogContent>
      </Dialog>
      {entry.turn > 0 && (
        <Suspense>
          <FiscalReportConfirmationDialog
            key={entry.turn}
            open={entry.isOpen}
            registers={entry.registers}
            reportDate={entry.day}
            existingReports={existing}
            onSubmit={entry.submit}
            isSubmitting={entry.isSubmitting}
            onClose={entry.close}
            requirePhoto={settings?.require_fiscal_photo ?? false}
          />
        </Suspense>
      )}
    </>
  )
}
