/*
 * Holds a station's sales behind a dialog until somebody confirms that an earlier day's reports
 * were printed. The gate hands the station and branch to usePosDailyReportConfirmation, which
 * answers whether a confirmation is due and for which date, and the dialog opens when one is due
 * and the cart is empty. Its content can also print the daily report, but printing confirms
 * nothing by itself: the cashier still has to tick the box, which frees the confirm button.
 */
import { useState } from 'react'
import { getPolishToday, toPolishDay, writeDay } from '@/core/dates'
import { inBold, useLanguage } from '@/core/texts'
import {
  AlertDialog,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
  Button,
  Checkbox,
} from '@/core/ui'
import { usePosDailyReportConfirmation } from '@/pos/fiscal'
import { useSale } from '../cart/state'
import { type Station, useScreen } from '../screen/state'
import { useDevices, useTill } from '../screen/TillProvider'
import { printDailyReport } from './printDailyReport'

/**
 * Days are compared, not times: a station created on 3 March at any hour gives false all through 3
 * March and true from 4 March on. Without a station it is false, so nothing is asked before one is
 * selected.
 */
const isOlderThanToday = (station: Station | null) =>
  station !== null && toPolishDay(station.created_at) < getPolishToday()

/** Drawn only while the gate is closed to sales: writing a date takes a weak till as long as drawing a line of the bill. */
function DailyReports({
  station,
  date,
  isConfirming,
  isFailed,
  onConfirm,
}: {
  station: string | undefined
  date: string
  isConfirming: boolean
  isFailed: boolean
  onConfirm: () => void
}) {
  const { t } = useLanguage()
  const { printer } = useDevices()
  const [dailyConfirmChecked, setDailyConfirmChecked] = useState(false)
  const day = writeDay(date, 'pl-PL')
  return (
    <>
      <AlertDialogHeader>
        <AlertDialogTitle>{t('till.reportConfirmation')}</AlertDialogTitle>
        <AlertDialogDescription>{inBold(t('till.reportsNeeded', { station, day }))}</AlertDialogDescription>
      </AlertDialogHeader>
      <div className="mb-2 rounded-md bg-paper p-4">
        <strong>{t('till.whichReports')}</strong>
        <ul className="list-disc pl-5">
          <li>{t('till.dailyReport')}</li>
          <li>{t('till.terminalReport')}</li>
        </ul>
      </div>
      {printer.isConnected && (
        <Button busy={printer.isPrinting} onClick={() => printDailyReport(printer)}>
          {printer.isPrinting ? t('till.printingReport') : t('till.printReport')}
        </Button>
      )}
      <Checkbox
        value={dailyConfirmChecked}
        onValueChange={setDailyConfirmChecked}
        label={t('till.reportsPrinted', { day })}
      />
      {isFailed && (
        <p role="alert" className="text-red">
          {t('till.notConfirmed')}
        </p>
      )}
      <AlertDialogFooter>
        <Button
          variant="primary"
          disabled={!dailyConfirmChecked}
          busy={isConfirming}
          onClick={() => {
            // The confirmation is not awaited. The tick is taken back at once, so after a failure
            // the box has to be ticked again before a second try.
            onConfirm()
            setDailyConfirmChecked(false)
          }}
        >
          {t('till.iConfirm')}
        </Button>
      </AlertDialogFooter>
    </>
  )
}

/** The first thing of the day: somebody says that yesterday's reports of this station were printed. */
export function DailyReportGate() {
  const { branchId, cashierReports, hasSettings } = useTill()
  const station = useScreen((state) => state.selectedStation)
  // Branches with cashierReports are left to FiscalReportGate, which is enabled by the same flag,
  // so a branch is not asked by both gates.
  const { needsConfirmation, confirmationDate, confirmReport, isConfirming, isFailed } = usePosDailyReportConfirmation({
    terminalId: station?.id,
    branchId,
    // a station that is new today has no report of yesterday
    enabled: hasSettings && !cashierReports && isOlderThanToday(station),
  })
  // a guest who is being served comes first
  const isFree = useSale(({ cart }) => cart.length === 0)
  return (
    <AlertDialog open={needsConfirmation && isFree}>
      <AlertDialogContent>
        <DailyReports
          station={station?.name}
          date={confirmationDate}
          isConfirming={isConfirming}
          isFailed={isFailed}
          onConfirm={confirmReport}
        />
      </AlertDialogContent>
    </AlertDialog>
  )
}
