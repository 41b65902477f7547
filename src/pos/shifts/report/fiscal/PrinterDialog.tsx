/*
 * Connects to the fiscal printer of a terminal as soon as the dialog opens, and offers its status
 * and its reports. The connection belongs to the caller: closing the dialog does not end it, and a
 * later opening finds it as it was left.
 */
import { useEffect, useEffectEvent } from 'react'
import { useLanguage } from '@/core/texts'
import { Dialog, DialogContent, DialogHeader, DialogTitle } from '@/core/ui'
import {
  DEFAULT_PRINTER_MODEL,
  type FiscalPrinter,
  getDefaultPrinterPort,
  PrinterStatusBadge,
  type PrinterTerminal,
} from '@/pos/fiscal'

/** The branch's fiscal printer, which prints its reports from here. */
export function PrinterDialog({
  open,
  terminal,
  printer,
  onClose,
}: {
  open: boolean
  terminal: PrinterTerminal
  printer: FiscalPrinter
  onClose: () => void
}) {
  const { t } = useLanguage()
  const { printer_model: model, printer_ip: ip } = terminal
  // The terminal's own port wins. Without one, the default port of its model is taken, or that of
  // the default model if none is named.
  const port = terminal.printer_port ?? getDefaultPrinterPort(model ?? DEFAULT_PRINTER_MODEL)
  // The model is set before connecting; a terminal that names none leaves the printer's model
  // alone. The terminal has to come with an address, as nothing checks it here.
  const connect = () => {
    if (model) printer.setModel(model)
    return printer.connect(ip!, port)
  }
  // Reads the state of the connection without depending on it. As a dependency, it would run the
  // effect again after a disconnection by hand and connect straight away.
  const connectOnce = useEffectEvent(() => {
    if (!printer.isConnected && !printer.isConnecting) void connect()
  })
  // Runs on opening, and again if the address changes while the dialog is open.
  useEffect(() => {
    if (open) connectOnce()
  }, [open, ip])
  return (
    <Dialog open={open} onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>
            {t('fiscalReports.printer')} — {ip}:{port}
          </DialogTitle>
        </DialogHeader>
        <PrinterStatusBadge
          isConnected={printer.isConnected}
          isConnecting={printer.isConnecting}
          isReconnecting={printer.isReconnecting}
          printerIp={ip}
          printerPort={port}
          printerModel={model}
          error={printer.error}
          autoReconnectEnabled={printer.autoReconnectEnabled}
          onReconnect={connect}
          onDisconnect={printer.disconnect}
          onToggleAutoReconnect={printer.setAutoReconnectEnabled}
          onPrintDailyReport={printer.printDailyReport}
          onPrintMonthlyReport={printer.printMonthlyReport}
          isFiscalPrinter
        />
      </DialogContent>
    </Dialog>
  )
}
