/*
 * Draws the purchase invoices: filters that can't be used, a table of invoices and a line of sums
 * below it. The rows come from the invoice data, while the sums come ready from the money module,
 * which the sales screen must agree with. Nothing is filtered or added up here.
 */
import { BookOpen, Check, CircleCheck, CircleDashed, FileDown, Paperclip, Plus, SlidersHorizontal } from 'lucide-react'
import { Button } from '@/core/ui/buttons/Button'
import { counted } from '@/core/ui/counted'
import { Badge } from '@/core/ui/messages/Messages'
import { formatMoney } from '@/core/ui/numbers'
import { Table } from '@/core/ui/tables/Table'
import { MockupShell } from '../MockupShell'
import { ChoiceBox, ScreenHead, SearchBox } from '../parts'
import { purchaseInvoices } from '../world/invoices'
import { purchases } from '../world/money'
import { MONTH_AND_YEAR, writtenDay } from '../world/time'

/**
 * The tests find each number by the label before it, so the labels and their colons matter. Net
 * and VAT must make gross, as 100,00 and 23,00 make 123,00, and gross and count must equal the
 * costs figure on the sales invoices screen.
 */
const Sums = () => (
  <p className="s-mockup__sums">
    <span>Wszystkie wyniki ({counted(purchases.count, 'pozycja|pozycje|pozycji')})</span>
    <span>
      Netto: <b>{formatMoney(purchases.net)}</b>
    </span>
    <span>
      VAT: <b>{formatMoney(purchases.vat)}</b>
    </span>
    <span>
      Brutto: <b>{formatMoney(purchases.gross)}</b>
    </span>
  </p>
)

/**
 * The invoice number alone is the row key, so it must be unique even between contractors. The
 * filters show "all" because the sums below are for the whole month; choosing a narrower one for
 * the picture would make the two disagree.
 */
export const ExpensesMockup = () => (
  <MockupShell active="Faktury zakupowe">
    <ScreenHead
      title="Wydatki"
      note={
        <Button variant="plain" icon={BookOpen}>
          Dokumentacja modułu Wydatki
        </Button>
      }
    >
      <Button variant="plain" icon={FileDown}>
        Import z KSEF
      </Button>
      <Button variant="primary" icon={Plus}>
        Dodaj wydatek
      </Button>
    </ScreenHead>
    <div className="s-mockup__filters">
      <SearchBox>Szukaj po kontrahencie, numerze faktury lub kwocie…</SearchBox>
      <Button icon={SlidersHorizontal}>Filtry</Button>
    </div>
    <div className="s-mockup__filters">
      <ChoiceBox>{MONTH_AND_YEAR}</ChoiceBox>
      <ChoiceBox>Lokal: wszystkie</ChoiceBox>
      <ChoiceBox>Kategoria: wszystkie</ChoiceBox>
      <ChoiceBox>Status: wszystkie</ChoiceBox>
    </div>
    <Table
      rows={[...purchaseInvoices]}
      rowKey={({ invoice }) => invoice}
      columns={[
        { key: 'date', head: 'Data', cell: ({ date }) => writtenDay(date), phone: 'meta' },
        { key: 'branch', head: 'Lokal', cell: ({ branch }) => branch },
        { key: 'contractor', head: 'Kontrahent', cell: ({ contractor }) => <b>{contractor}</b>, phone: 'title' },
        {
          key: 'invoice',
          head: 'Numer faktury',
          cell: ({ invoice }) => invoice,
          // A second line under the number, present only for invoices that came through KSeF.
          second: ({ ksef }) => ksef && 'KSeF',
          phone: 'meta',
        },
        { key: 'category', head: 'Kategoria', cell: ({ category }) => category },
        { key: 'amount', head: 'Kwota', cell: ({ amount }) => formatMoney(amount), money: true, phone: 'sum' },
        {
          key: 'paid',
          head: 'Status płatności',
          // Two outcomes only: any value other than 'paid' is shown as unpaid.
          cell: ({ paid }) =>
            paid === 'paid' ? <Badge icon={Check}>Zapłacone</Badge> : <Badge tone="wait">Niezapłacone</Badge>,
          phone: 'state',
        },
        {
          key: 'attachments',
          head: 'Załączniki',
          // Zero attachments give null, so the cell stays empty instead of showing a badge with 0.
          cell: ({ attachments }) => (attachments ? <Badge icon={Paperclip}>{attachments}</Badge> : null),
        },
        {
          key: 'verified',
          head: 'Weryfikacja',
          // The icons stand without text, so their labels are the only way a screen reader can
          // tell a verified invoice from a waiting one.
          cell: ({ verified }) =>
            verified ? (
              <CircleCheck aria-label="Zweryfikowana" data-good="" />
            ) : (
              <CircleDashed aria-label="Do weryfikacji" data-waits="" />
            ),
        },
      ]}
    />
    <Sums />
  </MockupShell>
)
