import { useState } from 'react'
import { getPolishToday, toPolishDay } from '@/core/dates'
import {
  AlertDialog,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
  Button,
  Checkbox,
  writeDay,
} from '@/core/ui'
import { usePosDailyReportConfirmation } from '@/pos/fiscal'
import { type Station, useScreen } from '../screen/state'
import { useDevices, useTill } from '../screen/TillProvider'
import { printDailyReport } from './printDailyReport'

const isOlderThanToday = (station: Station | null) =>
  station !== null && toPolishDay(station.created_at) < getPolishToday()

/** The first thing of the day: somebody says that yesterday's reports of this station were printed. */
export function DailyReportGate() {
  const { branchId, cashierReports, hasSettings } = useTill()
  const { printer } = useDevices()
  const station = useScreen((state) => state.selectedStation)
  const [dailyConfirmChecked, setDailyConfirmChecked] = useState(false)
  const { needsConfirmation, confirmationDate, confirmReport, isConfirming, isFailed } = usePosDailyReportConfirmation({
    terminalId: station?.id,
    branchId,
    // a station that is new today has no report of yesterday
    enabled: hasSettings && !cashierReports && isOlderThanToday(station),
  })
  const day = writeDay(confirmationDate, 'pl-PL')
  return (
    <AlertDialog open={needsConfirmation}>
      <AlertDialogContent>
        <AlertDialogHeader>
          <AlertDialogTitle>Potwierdzenie raportu dobowego</AlertDialogTitle>
          <AlertDialogDescription>
            Przed rozpoczęciem sprzedaży na terminalu <strong>{station?.name}</strong> musisz potwierdzić, że raporty za
            dzień <strong>{day}</strong> zostały wydrukowane.
          </AlertDialogDescription>
        </AlertDialogHeader>
        <div className="mb-2 rounded-md bg-paper p-4">
          <strong>Wymagane raporty:</strong>
          <ul className="list-disc pl-5">
            <li>Raport dobowy z kasy fiskalnej</li>
            <li>Raport z terminala płatniczego</li>
          </ul>
        </div>
        {printer.isConnected && (
          <Button busy={printer.isPrinting} onClick={() => printDailyReport(printer)}>
            {printer.isPrinting ? 'Drukuję raport...' : 'Drukuj raport dobowy'}
          </Button>
        )}
        <Checkbox
          value={dailyConfirmChecked}
          onValueChange={setDailyConfirmChecked}
          label={`Potwierdzam, że wszystkie wymagane raporty za dzień ${day} zostały wydrukowane.`}
        />
        {isFailed && (
          <p role="alert" className="text-red">
            Nie udało się zapisać potwierdzenia. Spróbuj ponownie.
          </p>
        )}
        <AlertDialogFooter>
          <Button
            variant="primary"
            disabled={!dailyConfirmChecked}
            busy={isConfirming}
            onClick={() => {
              confirmReport()
              setDailyConfirmChecked(false)
            }}
          >
            Potwierdzam
          </Button>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  )
}
