/*
 * Lets the cashier choose which station this device is and look after that station's printer.
 * Choosing goes through selectStation, which stores the station in the screen state, remembers it
 * for the next start and closes the dialog. The list of stations comes from the start data, while
 * the printer part works on the selected station and is drawn only when that has a printer
 * address.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useLanguage } from '@/core/texts'
import { Button, Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/core/ui'
import { DEFAULT_PRINTER_MODEL, isEscPosModel, PrinterStatusBadge } from '@/pos/fiscal'
import { connectPrinter, printerPortOf } from '../effects/usePrinterLink'
import { selectStation } from '../effects/useStation'
import { applyFoundPrinter } from '../recovery/printerAddress'
import { screen, type Station, useScreen } from '../screen/state'
import { useDevices, useTill } from '../screen/TillProvider'

/**
 * A station without a printer address yields an empty value instead of a lone port. The heading
 * filters it out, so a station called Bar without a printer reads just "Bar", with no dash after
 * it.
 */
const addressOf = (station: Station) => station.printer_ip && `${station.printer_ip}:${printerPortOf(station)}`

/**
 * Closing chooses nothing. If no station is selected yet, it stays that way, and useStation asks
 * again only when the branch, the start data or the selection changes.
 */
const close = () => screen.set({ stationDialogOpen: false })

/** Which of the branch's stations this device is, and its printer. */
export function StationDialog() {
  const { t } = useLanguage()
  const { organizationId, branchId, startData } = useTill()
  const { printer } = useDevices()
  const queryClient = useQueryClient()
  const isOpen = useScreen((state) => state.stationDialogOpen)
  // This is the copy that useStation keeps up to date and passes through withPracticePrinter, so
  // it can differ from the entry with the same id in the list. Connecting uses this copy.
  const selected = useScreen((state) => state.selectedStation)
  // The choice is drawn for two stations or more. A branch's only station is selected by
  // useStation without asking.
  const stations = startData.terminals
  return (
    <Dialog open={isOpen} onOpenChange={close}>
      <DialogContent hideCloseButton closeOnEscape={false}>
        <DialogHeader>
          <DialogTitle>{t('till.thisStation')}</DialogTitle>
          {selected && (
            <DialogDescription>{[selected.name, addressOf(selected)].filter(Boolean).join(' — ')}</DialogDescription>
          )}
        </DialogHeader>
        {stations.length > 1 && (
          <div className="grid gap-2">
            <h3>{t('till.pickStation')}</h3>
            {stations.map((station) => (
              <Button
                key={station.id}
                aria-pressed={station.id === selected?.id}
                className="justify-between text-lg aria-pressed:bg-ink aria-pressed:text-sheet"
                onClick={() => selectStation(station)}
              >
                {station.name}
                <small className="font-normal">{addressOf(station)}</small>
              </Button>
            ))}
          </div>
        )}
        {selected?.printer_ip && (
          <div className="mt-6 grid gap-2">
            <h3>{t('till.fiscalPrinter')}</h3>
            <PrinterStatusBadge
              isConnected={printer.isConnected}
              isConnecting={printer.isConnecting}
              isReconnecting={printer.isReconnecting}
              printerIp={selected.printer_ip}
              printerPort={printerPortOf(selected)}
              printerModel={selected.printer_model}
              error={printer.error}
              autoReconnectEnabled={printer.autoReconnectEnabled}
              onReconnect={() => connectPrinter(printer, selected)}
              onDisconnect={printer.disconnect}
              onToggleAutoReconnect={printer.setAutoReconnectEnabled}
              onPrintDailyReport={printer.printDailyReport}
              onPrintMonthlyReport={printer.printMonthlyReport}
              isFiscalPrinter={!isEscPosModel(selected.printer_model ?? DEFAULT_PRINTER_MODEL)}
              isScanning={printer.isScanning}
              scanProgress={printer.scanProgress}
              onScan={() => printer.scanForPrinters()}
              onApplyFoundPrinter={(ip, port, mac) =>
                applyFoundPrinter({ organizationId, branchId, printer, queryClient }, ip, port, mac)
              }
            />
          </div>
        )}
        <DialogFooter>
          <Button onClick={close}>{t('common.close')}</Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
