import { Button, Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/core/ui'
import { selectStation } from '../effects/useStation'
import { screen, type Station, useScreen } from '../screen/state'
import { useTill } from '../screen/TillProvider'

const addressOf = ({ printer_ip, printer_port }: Station) => printer_ip && [printer_ip, printer_port].join(':')

const close = () => screen.set({ stationDialogOpen: false })

/** Which of the branch's stations this device is, and its printer. */
export function StationDialog() {
  const { startData } = useTill()
  const isOpen = useScreen((state) => state.stationDialogOpen)
  const selected = useScreen((state) => state.selectedStation)
  const stations = startData.terminals
  return (
    <Dialog open={isOpen} onOpenChange={close}>
      <DialogContent hideCloseButton>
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
        <DialogFooter>
          <Button onClick={close}>Zamknij</Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
