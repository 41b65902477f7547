import { Button, Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/core/ui'
import { PrinterStatusBadge } from '@/pos/fiscal'
import { connectPrinter, printerPortOf } from '../effects/usePrinterLink'
import { selectStation } from '../effects/useStation'
import { screen, type Station, useScreen } from '../screen/state'
import { useDevices, useTill } from '../screen/TillProvider'

const addressOf = (station: Station) => station.printer_ip && `${station.printer_ip}:${printerPortOf(station)}`

const close = () => screen.set({ stationDialogOpen: false })

/** Which of the branch's stations this device is, and its printer. */
export function StationDialog() {
  const { startData } = useTill()
  const { printer } = useDevices()
  const isOpen = useScreen((state) => state.stationDialogOpen)
  const selected = useScreen((state) => state.selectedStation)
  const stations = startData.terminals
  return (
    <Dialog open={isOpen} onOpenChange={close}>
      <DialogContent hideCloseButton closeOnEscape={false}>
        <DialogHeader>
          <DialogTitle>Kasa</DialogTitle>
          {selected && (
            <DialogDescription>{[selected.name, addressOf(selected)].filter(Boolean).join(' — ')}</DialogDescription>
          )}
        </DialogHeader>
        {stations.length > 1 && (
          <div className="grid gap-2">
            <h3>Wybierz kasę</h3>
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
            <h3>Drukarka fiskalna</h3>
            <PrinterStatusBadge
              isConnected={printer.isConnected}
              isConnecting={printer.isConnecting}
              isReconnecting={printer.isReconnecting}
              printerIp={selected.printer_ip}
              printerPort={printerPortOf(selected)}
              printerModel={selected.printer_model}
              error={printer.error}
              onReconnect={() => connectPrinter(printer, selected)}
            />
          </div>
        )}
        <DialogFooter>
          <Button onClick={close}>Zamknij</Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
