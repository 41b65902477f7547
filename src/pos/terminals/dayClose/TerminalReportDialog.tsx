/*
 * Shows a terminal's report in a dialog and prints it on the branch's receipt printer when asked.
 * The dialog hands its lines to a printing hook, which cleans them, connects if needed, prints,
 * and disconnects again. The hook reports success or failure as a notification and keeps the
 * button busy meanwhile.
 */
import { Printer } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, Dialog, DialogContent, DialogFooter, DialogHeader, DialogTitle, notify, useLast } from '@/core/ui'
import { textOf } from '@/core/waiting'
import { DEFAULT_PRINTER_MODEL, getDefaultPrinterPort, useFiscalPrinter, usePrinterTerminal } from '@/pos/fiscal'
import { sanitizePrintoutLines } from '../plugins/gptomApp2App'

export interface TerminalReport {
  title: string
  lines: string[]
}

/** Prints on the receipt printer of the branch, outside its fiscal memory. */
function useReportPrinting(branchId: string) {
  const { t } = useLanguage()
  const printer = useFiscalPrinter()
  const station = usePrinterTerminal(branchId)
  const [isPrinting, setPrinting] = useState(false)
  const print = async (lines: readonly string[]) => {
    // Cleaning may leave nothing to print; then no connection is made and nothing is said.
    const paper = sanitizePrintoutLines(lines)
    if (paper.length === 0) return
    setPrinting(true)
    try {
      // An open connection is used as it is. Otherwise the model is set before connecting, and it
      // also decides the port when the station has none of its own.
      if (!printer.isConnected && station?.printer_ip) {
        const model = station.printer_model ?? DEFAULT_PRINTER_MODEL
        printer.setModel(model)
        await printer.connect(station.printer_ip, station.printer_port ?? getDefaultPrinterPort(model))
      }
      if (await printer.printNonFiscal(paper.map((text) => ({ text })))) notify.success(t('terminalDay.printed'))
      else notify.error(t('terminalDay.notPrinted', { reason: printer.error ?? '' }))
    } catch (failure) {
      notify.error(t('terminalDay.notPrinted', { reason: textOf(failure) }))
    } finally {
      // Runs after a failure as well. An error while disconnecting is swallowed, so that the
      // button is always released on the next line.
      await printer.disconnect().catch(() => undefined)
      setPrinting(false)
    }
  }
  return { print, isPrinting }
}

/** What a terminal has said, as it would stand on paper. */
export function TerminalReportDialog({
  branchId,
  report,
  onClose,
}: {
  branchId: string
  report: TerminalReport | null
  onClose: () => void
}) {
  const { t } = useLanguage()
  const { print, isPrinting } = useReportPrinting(branchId)
  // Whether the dialog is open follows report itself, while the title and the lines come from this
  // value. It can be empty before there was a report, hence the optional access below.
  const shown = useLast(report)
  return (
    <Dialog open={report !== null} onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{shown?.title}</DialogTitle>
        </DialogHeader>
        <pre className="max-h-[60vh] overflow-auto font-mono text-[0.7rem] sm:text-sm">{shown?.lines.join('\n')}</pre>
        <DialogFooter>
          <Button icon={Printer} busy={isPrinting} onClick={() => print(shown?.lines ?? [])}>
            {t('terminalDay.print')}
          </Button>
          <Button variant="primary" onClick={onClose}>
            {t('terminalDay.close')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
