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
import { type IssuedInvoice, screen } from '../screen/state'

const Toned = ({ children }: { children: React.ReactNode }) => <p className="rounded-md bg-paper p-4">{children}</p>

/** The sale made an invoice: its number, and what to tell the guest. */
export function InvoiceIssuedDialog({
  invoice,
  onSendByEmail,
}: {
  invoice: IssuedInvoice
  onSendByEmail: (invoiceId: string) => void
}) {
  const showTables = useShowTables()
  const { invoiceId, invoiceNumber, orderNumber, totalAmount } = invoice
  const isToReceipt = invoice.mode === 'do-paragonu'
  const close = () => {
    const { navigateAfterInvoice } = screen.get()
    screen.set({ issuedInvoice: null, navigateAfterInvoice: false })
    if (navigateAfterInvoice) showTables()
  }
  return (
    <AlertDialog open>
      <AlertDialogContent>
        <AlertDialogHeader>
          <AlertDialogTitle>{isToReceipt ? 'Faktura do paragonu wystawiona' : 'Faktura wystawiona'}</AlertDialogTitle>
        </AlertDialogHeader>
        <div>
          <p className="k-soft">Numer faktury</p>
          <p className="text-2xl font-bold">{invoiceNumber}</p>
          <p className="k-soft">
            Zamówienie #{orderNumber} · {formatAmount(totalAmount)} zł
          </p>
        </div>
        {isToReceipt ? (
          <Toned>
            {invoice.hasKsef ? (
              <>
                Faktura dla osoby fizycznej wystawiona <strong>do paragonu</strong> (znacznik FP w KSeF). Wydaj
                klientowi paragon. Fakturę otrzyma z <strong>KSeF</strong> — możesz też wysłać ją na e-mail poniżej.
              </>
            ) : (
              <>
                Faktura dla osoby fizycznej wystawiona <strong>do paragonu</strong>. Wydaj klientowi paragon. Ten lokal
                nie ma połączenia z KSeF, więc klient nie znajdzie tam faktury.
              </>
            )}
          </Toned>
        ) : (
          <>
            <Toned>
              Zakup powyżej <strong>450 zł</strong> z numerem NIP — zgodnie z przepisami (ustawa o VAT, obowiązek od
              2025) wystawiamy <strong>fakturę VAT</strong>, a nie paragon z NIP.
            </Toned>
            <Toned>
              <strong className="block">Poinformuj klienta</strong>
              Fakturę może pobrać z <strong>KSeF</strong> (Krajowy System e-Faktur). Nie wydajemy wydruku papierowego
              ani paragonu — faktura zostanie dostarczona elektronicznie.
            </Toned>
          </>
        )}
        <AlertDialogFooter>
          {invoiceId && <Button onClick={() => onSendByEmail(invoiceId)}>Wyślij fakturę e-mailem</Button>}
          <Button variant="primary" onClick={close}>
            Gotowe
          </Button>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  )
}
