import { Button, Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/core/ui'
import type { DiscoveredPrinter } from '@/pos/fiscal'
import { useDevices } from '../TillProvider'

/** The printer fell silent at its address, and several others answer: somebody knows which one it is. */
export function PrinterAddressChangedDialog({ onChoose }: { onChoose: (printer: DiscoveredPrinter) => unknown }) {
  const { printer } = useDevices()
  const candidates = printer.rediscoveryCandidates?.candidates ?? []
  return (
    <Dialog open={printer.rediscoveryCandidates !== null} onOpenChange={printer.clearRediscoveryCandidates}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>Drukarka zmieniła adres</DialogTitle>
          <DialogDescription>
            Twoja drukarka fiskalna nie odpowiada pod dotychczasowym adresem.
            <br />
            <br />
            {candidates.length === 1 ? (
              <>
                Znalazłem w sieci <strong>inną drukarkę</strong>. Może należeć do sąsiedniej kasy.
              </>
            ) : (
              <>
                Znalazłem w sieci <strong>{candidates.length} urządzeń</strong>, które mogą być Twoją drukarką.
              </>
            )}
            <br />
            <strong>Naciśnij tę, którą rozpoznajesz jako Twoja drukarkę fiskalna:</strong>
          </DialogDescription>
        </DialogHeader>
        <div className="grid gap-2">
          {candidates.map((candidate) => (
            <Button key={candidate.ip} className="min-h-18 flex-col gap-0" onClick={() => onChoose(candidate)}>
              <b className="text-lg">{candidate.ip}</b>
              <small className="font-normal">
                {candidate.name} · odpowiedziała w {candidate.responseTime}ms
              </small>
            </Button>
          ))}
        </div>
        <DialogFooter>
          <Button onClick={printer.clearRediscoveryCandidates}>Anuluj — sam wpiszę adres</Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
