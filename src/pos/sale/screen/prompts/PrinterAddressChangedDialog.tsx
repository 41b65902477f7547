/*
 * Lets the cashier pick among the printers that answered in the network, and passes the pick to
 * onChoose. The question stands as long as the printer device holds rediscoveryCandidates; closing
 * it or deciding to type the address clears them. A printer that another station prints on is
 * taken only after a confirmation. Taps in the first half second are held back, since the window
 * opens by itself.
 */
import { inBold, useLanguage } from '@/core/texts'
import {
  Button,
  confirm,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from '@/core/ui'
import type { DiscoveredPrinter } from '@/pos/fiscal'
import { useScreen } from '../state'
import { useDevices, useTill } from '../TillProvider'
import { useFirstTap } from './useFirstTap'

interface Choice {
  onChoose: (printer: DiscoveredPrinter) => unknown
}

function Question({ onChoose }: Choice) {
  const { t } = useLanguage()
  const { printer } = useDevices()
  const { terminals } = useTill().startData
  const stationId = useScreen((state) => state.selectedStation?.id)
  const { isTooSoon, holdBack } = useFirstTap()
  // The MAC decides when both sides have one, in upper or lower case alike, and an equal IP then
  // does not make up for different MACs. The IP counts only when one of the MACs is unknown. The
  // station selected on this device is left out, so its own printer needs no confirmation.
  const userOf = ({ ip, mac }: DiscoveredPrinter) =>
    terminals.find(
      (station) =>
        station.id !== stationId &&
        (mac && station.printer_mac
          ? station.printer_mac.toLowerCase() === mac.toLowerCase()
          : station.printer_ip === ip),
    )
  const choose = async (candidate: DiscoveredPrinter) => {
    const station = userOf(candidate)?.name
    // Without another station there is nothing to confirm. A refusal leaves the candidates as they
    // are, so a different printer can still be chosen.
    const isMeant =
      !station ||
      (await confirm({
        title: t('till.takeOthersPrinter', { station }),
        text: t('till.othersPrinterMeans', { station }),
        action: t('till.takePrinter'),
      }))
    if (isMeant) onChoose(candidate)
  }
  const candidates = printer.rediscoveryCandidates?.candidates ?? []
  return (
    <Dialog open onOpenChange={() => !isTooSoon() && printer.clearRediscoveryCandidates()}>
      <DialogContent onClickCapture={holdBack}>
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
            <Button key={candidate.ip} className="min-h-18 flex-col gap-0" onClick={() => choose(candidate)}>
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

/** The printer fell silent at its address, and several others answer: somebody knows which one it is. */
export function PrinterAddressChangedDialog({ onChoose }: Choice) {
  const { printer } = useDevices()
  // Question is mounted only with candidates, so its half second counts from the moment the window
  // appears and not from when the sale screen was opened.
  return printer.rediscoveryCandidates && <Question onChoose={onChoose} />
}
