/*
 * Gathers the dialogs that can come up over the till in one component, the default export that the
 * sale screen loads on demand. Most take no props here, so whether they show is left to them. Only
 * the two invoice dialogs are steered from this place, by the screen's state and one local id.
 */
import { useState } from 'react'
import { DailyReportGate } from '../gates/DailyReportGate'
import { FiscalReportGate } from '../gates/FiscalReportGate'
import { InvoiceIssuedDialog } from '../gates/InvoiceIssuedDialog'
import { ShiftGate } from '../gates/ShiftGate'
import { StationDialog } from '../gates/StationDialog'
import { SendInvoiceEmailDialog } from '../invoice/SendInvoiceEmailDialog'
import { PrinterRecovery } from '../recovery/PrinterRecovery'
import { BlikCodeDialog } from './prompts/BlikCodeDialog'
import { TerminalPayment } from './prompts/TerminalPayment'
import { TipCashbackDialog } from './prompts/TipCashbackDialog'
import { useScreen } from './state'

/** What comes up over the till by itself: gates, questions of a running checkout, and how sales ended. */
export default function Dialogs() {
  const issuedInvoice = useScreen((state) => state.issuedInvoice)
  // While a receipt is missing or failed to print, the issued invoice waits; its dialog comes once
  // both are null.
  const isReceiptOpen = useScreen((state) => state.missingReceipt !== null || state.receiptPrintError !== null)
  // Null means no email is being written. A set id takes PrinterRecovery away meanwhile, and as
  // the key it gives another invoice a fresh dialog.
  const [invoiceEmailInvoiceId, setInvoiceEmailInvoiceId] = useState<string | null>(null)
  return (
    <>
      <StationDialog />
      <ShiftGate />
      <DailyReportGate />
      <FiscalReportGate />
      <TipCashbackDialog />
      <BlikCodeDialog />
      <TerminalPayment />
      {!invoiceEmailInvoiceId && <PrinterRecovery />}
      {issuedInvoice && !isReceiptOpen && (
        <InvoiceIssuedDialog invoice={issuedInvoice} onSendByEmail={setInvoiceEmailInvoiceId} />
      )}
      {invoiceEmailInvoiceId && (
        <SendInvoiceEmailDialog
          key={invoiceEmailInvoiceId}
          open
          invoiceId={invoiceEmailInvoiceId}
          onClose={() => setInvoiceEmailInvoiceId(null)}
        />
      )}
    </>
  )
}
