/*
 * Shows the invoice that a sale has just produced and, once the cashier is finished, clears it
 * from the screen state. The mode of the invoice decides the title and what the guest is told.
 * Going on to the tables is put off until this dialog closes, by way of navigateAfterInvoice in
 * the same screen state.
 */
import { inBold, useLanguage } from '@/core/texts'
import {
  AlertDialog,
  AlertDialogContent,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
  Button,
  formatAmount,
} from '@/core/ui'
import { useShowTables } from '@/pos/floor'
import { isReceiptAnInvoice } from '../checkout/completion/companyInvoice'
import { type IssuedInvoice, screen, showTablesSoon } from '../screen/state'

const Toned = ({ children }: { children: React.ReactNode }) => (
  <p className="mt-3 rounded-md bg-paper p-4">{children}</p>
)

/** The sale made an invoice: its number, and what to tell the guest. */
export function InvoiceIssuedDialog({
  invoice,
  onSendByEmail,
}: {
  invoice: IssuedInvoice
  onSendByEmail: (invoiceId: string) => void
}) {
  const { t } = useLanguage()
  const showTables = useShowTables()
  const { invoiceId, invoiceNumber, orderNumber, totalAmount } = invoice
  // This one mode has its own title and note, where hasKsef picks the wording. Every other mode
  // gets the company texts, and there isReceiptAnInvoice chooses between two notes.
  const isToReceipt = invoice.mode === 'do-paragonu'
  // The flag is read before the reset, since the same set that removes the invoice also turns it
  // off. Read afterwards it would be false each time, and the tables would never be shown.
  const close = () => {
    const { navigateAfterInvoice } = screen.get()
    screen.set({ issuedInvoice: null, navigateAfterInvoice: false })
    if (navigateAfterInvoice) showTablesSoon(showTables)
  }
  return (
    <AlertDialog open>
      <AlertDialogContent>
        <AlertDialogHeader>
          <AlertDialogTitle>{isToReceipt ? t('till.receiptInvoiceIssued') : t('till.invoiceIssued')}</AlertDialogTitle>
        </AlertDialogHeader>
        <div>
          <p className="k-soft">{t('till.invoiceNumber')}</p>
          <p className="text-2xl font-bold">{invoiceNumber}</p>
          <p className="k-soft">{t('till.orderSum', { number: orderNumber, amount: formatAmount(totalAmount) })}</p>
        </div>
        {isToReceipt ? (
          <Toned>
            {invoice.hasKsef ? <>{inBold(t('till.privateInvoiceKsef'))}</> : <>{inBold(t('till.privateInvoice'))}</>}
          </Toned>
        ) : (
          <>
            <Toned>{inBold(t(isReceiptAnInvoice() ? 'till.over450' : 'till.companyInvoice'))}</Toned>
            <Toned>
              <strong className="block">{t('till.tellGuest')}</strong>
              {inBold(t('till.invoiceInKsef'))}
            </Toned>
          </>
        )}
        <AlertDialogFooter>
          {invoiceId && <Button onClick={() => onSendByEmail(invoiceId)}>{t('till.mailInvoice')}</Button>}
          <Button variant="primary" onClick={close}>
            {t('till.finished')}
          </Button>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  )
}
