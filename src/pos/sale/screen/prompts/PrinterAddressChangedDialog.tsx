import { inBold, useLanguage } from '@/core/texts'
import { Button, Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/core/ui'
import type { DiscoveredPrinter } from '@/pos/fiscal'
import { useScreen } from '../state'
import { useDevices, useTill } from '../TillProvider'

/** The printer fell silent at its address, and several others answer: somebody knows which one it is. */
export function PrinterAddressChangedDialog({ onChoose }: { onChoose: (printer: DiscoveredPrinter) => unknown }) {
  const { t } = useLanguage()
  const { printer } = useDevices()
  const { terminals } = useTill().startData
  const stationId = useScreen((state) => state.selectedStation?.id)
  const userOf = ({ ip, mac }: DiscoveredPrinter) =>
    terminals.find(
      (station) =>
        station.id !== stationId &&
        (mac && station.printer_mac
          ? station.printer_mac.toLowerCase() === mac.toLowerCase()
          : station.printer_ip === ip),
    )
  const candidates = printer.rediscoveryCandidates?.candidates ?? []
  return (
    <Dialog open={printer.rediscoveryCandidates !== null} onOpenChange={printer.clearRediscoveryCandidates}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('till.printerMoved')}</DialogTitle>
          <DialogDescription>
            {t('till.printerSilent')}
            <br />
            <br />
            {inBold(
              candidates.length === 1 ? t('till.otherPrinter') : t('till.printersFound', { count: candidates.length }),
            )}
            <br />
            <strong>{t('till.choosePrinter')}</strong>
          </DialogDescription>
        </DialogHeader>
        <div className="grid gap-2">
          {candidates.map((candidate) => (
            <Button key={candidate.ip} className="min-h-18 flex-col gap-0" onClick={() => onChoose(candidate)}>
              <b className="text-lg">{candidate.ip}</b>
              <small className="font-normal">
                {t('till.answeredIn', { name: candidate.name, time: candidate.responseTime })}
              </small>
              {userOf(candidate) && (
                <small className="text-amber">{t('till.printerOf', { station: userOf(candidate)!.name })}</small>
              )}
            </Button>
          ))}
        </div>
        <DialogFooter>
          <Button onClick={printer.clearRediscoveryCandidates}>{t('till.typeAddress')}</Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
