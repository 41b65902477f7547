import { useQueryClient } from '@tanstack/react-query'
import { Suspense, useEffect, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { type FiscalConfirmationInput, FiscalReportConfirmationDialog, useFiscalReportConfirmation } from '@/pos/fiscal'
import { useSale } from '../cart/state'
import { screen } from '../screen/state'
import { useDevices, useTill } from '../screen/TillProvider'
import { printDailyReport } from './printDailyReport'
import { isReportSkippedToday, skipReportToday } from './skippedReport'

/** Where cashiers keep reports, yesterday's fiscal reports are compared with what the till has sold. */
export function FiscalReportGate() {
  const { t } = useLanguage()
  const { branchId, cashierReports, isAdmin, requireFiscalPhoto } = useTill()
  const { printer, network } = useDevices()
  const isReachable = network.isOnline && network.isBackendReachable
  const queryClient = useQueryClient()
  const { registersNeedingConfirmation, reportDate, submitConfirmation, ...list } = useFiscalReportConfirmation({
    branchId,
    enabled: cashierReports,
  })

  // a day that was skipped is over once another one is asked for
  const asked = `${branchId} ${reportDate}`
  const [lastAsked, setLastAsked] = useState(asked)
  const [fiscalSkippedToday, setFiscalSkippedToday] = useState(() => isReportSkippedToday(branchId))
  if (asked !== lastAsked) {
    setLastAsked(asked)
    setFiscalSkippedToday(isReportSkippedToday(branchId))
  }
  const skip = () => {
    skipReportToday(branchId)
    setFiscalSkippedToday(true)
  }

  // a guest who is being served comes first
  const isFree = useSale(({ cart }) => cart.length === 0)
  const isAsked = cashierReports && isReachable && !isAdmin && !fiscalSkippedToday && isFree
  const fiscalGateOpen = isAsked && registersNeedingConfirmation.length > 0
  // a list that cannot be read keeps nobody from selling, and is asked for again; the day's reports are not skipped by that
  const [isPutOff, setPutOff] = useState(false)
  if (isPutOff && !list.isError) setPutOff(false)
  const leave = list.isError ? () => setPutOff(true) : skip
  useEffect(() => {
    screen.set({ fiscalGateOpen })
    return () => screen.set({ fiscalGateOpen: false })
  }, [fiscalGateOpen])

  const submit = async (report: FiscalConfirmationInput) => {
    const isStored = await submitConfirmation(report)
    if (!isStored) notify.error(t('till.reportNotSaved'))
    return isStored
  }

  if (!fiscalGateOpen && !(isAsked && list.isError && !isPutOff)) return null
  return (
    <Suspense>
      <FiscalReportConfirmationDialog
        open
        registers={registersNeedingConfirmation}
        reportDate={reportDate ?? ''}
        onSubmit={submit}
        isSubmitting={list.isSubmitting}
        isLoading={list.isLoading}
        isError={list.isError}
        onRetry={() => queryClient.invalidateQueries({ queryKey: ['fiscal-report-confirmation'] })}
        onPrintDailyReport={printer.isConnected ? () => printDailyReport(printer) : undefined}
        isPrintingDailyReport={printer.isPrinting}
        onClose={leave}
        onSkip={leave}
        requirePhoto={requireFiscalPhoto}
      />
    </Suspense>
  )
}
