/*
 * Renders a KSeF invoice from its XML as a readable page with Polish labels. useKsefDocument
 * parses the XML once, and the resulting document is handed whole to small components, each taking
 * the part it shows. Several of them collect name and value pairs, let known drop the empty ones,
 * and render nothing when no pair is left. KsefLines and useKsefDocument are exported too, so the
 * table of lines can stand elsewhere, in the language of the page.
 */
import { Building2, User } from 'lucide-react'
import { type ReactNode, useMemo } from 'react'
import { inPolish, useTranslate } from '@/core/texts'
import { Badge, cx, Facts, formatAmount, formatNumber, Section, Table } from '@/core/ui'
import { formatBankAccount, formatKsefFlag, getKsefInvoiceTypeLabel, getKsefPaymentFormLabel } from '../reader/labels'
import type { ParsedKsefInvoice } from '../reader/parsedInvoice'
import { parseKsefInvoiceXml } from '../reader/parseKsefInvoiceXml'
import { eitherFlag, ratesOf, settledParts, taxed, totalOf, writeRate } from './content'
import { formatKsefDate, formatKsefMoney } from './formats'
import { KsefDescriptionValue } from './KsefDescriptionValue'
import { KsefSubjectCard } from './KsefSubjectCard'

type Part = { document: ParsedKsefInvoice }
type Fact = [name: string, value: ReactNode]

/**
 * Drops a pair whose value is empty, null, false or 0, which lets callers write `field && text`
 * without checking further.
 */
const known = (facts: Fact[]) => facts.filter(([, value]) => value)

function About({ document: { header, invoice }, ksefNumber }: Part & { ksefNumber?: string | null }) {
  // With code "A", version "2" and variant "3" this reads "A | v2 | wariant 3". It is shown only
  // if the code is there; a version or variant alone gives nothing.
  const form = [
    header.kodSystemowy,
    header.wersjaSchemy && `v${header.wersjaSchemy}`,
    ksefNumber !== undefined && header.variant && `wariant ${header.variant}`,
  ]
  const said = [
    ksefNumber && `KSeF: ${ksefNumber}`,
    header.systemInfo && `System: ${header.systemInfo}`,
    header.creationDate && `Utworzono: ${formatKsefDate(header.creationDate)}`,
    header.kodSystemowy && form.filter(Boolean).join(' | '),
  ].filter(Boolean)
  return (
    <div className="text-sm text-soft wrap-anywhere">
      <p>{getKsefInvoiceTypeLabel(invoice.invoiceType)}</p>
      <p>{said.join(', ')}</p>
    </div>
  )
}

/**
 * The issue date stands outside known, so its row is there even without a date, as "-". A period
 * with just one end shows that day without a dash.
 */
const Dates = ({ document: { invoice } }: Part) => (
  <Facts
    facts={[
      ['Data wystawienia', formatKsefDate(invoice.invoiceDate)],
      ...known([
        ['Data sprzedaży', invoice.saleDate && formatKsefDate(invoice.saleDate)],
        ['Okres fakturowania', [invoice.periodFrom, invoice.periodTo].filter(Boolean).map(formatKsefDate).join(' - ')],
        ['Miejsce wystawienia', invoice.placeOfIssue],
        ['Waluta', invoice.currency],
        [
          'Faktura korygowana',
          invoice.corrected
            .map(({ number, date }) => [number, date && formatKsefDate(date)].filter(Boolean).join(', '))
            .join('\n'),
        ],
        ['Przyczyna korekty', invoice.correctionReason],
        ['Faktury zaliczkowe', invoice.advances.join('\n')],
      ]),
    ]}
  />
)

/** `brief`: for a column beside a list, in the language of the page around it. */
export const KsefLines = ({ document: { lineItems }, brief = false }: Part & { brief?: boolean }) => {
  // Called even when Polish is used, because a hook must run on every render in the same order.
  const inLanguage = useTranslate()
  const t = brief ? inLanguage : inPolish
  return (
    <Table
      aria-label={t('ksefInvoices.line.lines')}
      rows={lineItems.map((line, index) => ({ ...line, id: index, number: line.lineNumber || index + 1 }))}
      empty={t('ksefInvoices.line.none')}
      columns={[
        ...(brief
          ? []
          : [{ key: 'number', head: 'Lp.', wide: true, cell: ({ number }: { number: number }) => number }]),
        {
          key: 'name',
          head: t('ksefInvoices.line.name'),
          phone: 'title',
          className: 'whitespace-normal! lg:w-full',
          cell: ({ description }) => description,
          second: ({ discount, isBefore }) =>
            [
              discount && `${t('ksefInvoices.line.discount')}: ${formatAmount(discount)}`,
              isBefore && t('ksefInvoices.line.before'),
            ]
              .filter(Boolean)
              .join(', '),
        },
        {
          key: 'quantity',
          head: t('ksefInvoices.line.quantity'),
          number: true,
          phone: 'meta',
          cell: ({ quantity, unit }) => `${formatNumber(quantity)} ${unit}`,
        },
        {
          key: 'price',
          head: t('ksefInvoices.line.price'),
          money: true,
          phone: 'meta',
          before: '×',
          cell: ({ unitPriceNet }) => unitPriceNet,
        },
        { key: 'rate', head: 'VAT', number: true, phone: 'state', cell: ({ vatRate }) => writeRate(vatRate) },
        { key: 'net', head: t('ksefInvoices.line.net'), money: true, cell: ({ lineNetAmount }) => lineNetAmount },
        {
          key: 'gross',
          head: t('ksefInvoices.line.gross'),
          money: true,
          phone: 'sum',
          // taxed prefers the gross amount that the line states, and reckons it from the net
          // amount and the rate only when that is null.
          cell: (line) => <b>{formatAmount(taxed(line).gross)}</b>,
        },
      ]}
    />
  )
}

function Rates({ document: { invoice } }: Part) {
  // One row for each net amount, with the VAT of the same rate beside it. A net of 100 without a
  // VAT entry gives VAT 0 and gross 100.
  const sums = ratesOf(invoice)
  const total = totalOf(sums)
  return (
    <Table
      aria-label="Podsumowanie VAT"
      rows={sums}
      rowKey={({ rate }) => rate}
      empty=""
      totalLabel="RAZEM"
      columns={[
        { key: 'rate', head: 'Stawka VAT', phone: 'title', className: 'lg:w-full', cell: ({ rate }) => rate },
        {
          key: 'net',
          head: 'Wartość netto',
          money: true,
          phone: 'meta',
          cell: ({ net }) => net,
          total: formatAmount(total.net),
        },
        {
          key: 'vat',
          head: 'Kwota VAT',
          money: true,
          phone: 'meta',
          before: '+',
          cell: ({ vat }) => vat,
          total: formatAmount(total.vat),
        },
        {
          key: 'gross',
          head: 'Wartość brutto',
          money: true,
          phone: 'sum',
          // The total below is the gross sum stated by the document, not this column added up, so
          // rounding can set the two apart.
          cell: ({ gross }) => gross,
          total: formatAmount(invoice.grossTotal),
        },
      ]}
    />
  )
}

function Settlement({ document }: Part) {
  // Deductions come back negated: a charge of 12 is 12 and gets a plus in front, a deduction of 5
  // is -5 and gets none.
  const parts = settledParts(document)
  const { currency } = document.invoice
  if (parts.length === 0) return null
  // The assertion holds only after the return above: without a settlement, settledParts is empty
  // and this line is not reached. The sums are listed just for a kind with more than one entry,
  // since a single entry is its own sum.
  const { charges, deductions, totalCharges, totalDeductions } = document.settlement!
  return (
    <Section title="Rozliczenie (kaucje / opłaty dodatkowe)">
      <Facts
        facts={[
          ...parts.map(({ reason, amount }): Fact => [
            reason,
            `${amount < 0 ? '' : '+'}${formatKsefMoney(amount, currency)}`,
          ]),
          charges.length > 1 && ['Suma obciążeń', `+${formatKsefMoney(totalCharges, currency)}`],
          deductions.length > 1 && ['Suma odliczeń', formatKsefMoney(-totalDeductions, currency)],
        ]}
      />
    </Section>
  )
}

/**
 * The gross amount is repeated only when it differs from what is due: gross 100 with 112 due shows
 * both, 100 with 100 due shows one figure.
 */
const Due = ({ document: { invoice } }: Part) => (
  <p className="my-4 flex flex-wrap items-baseline justify-end gap-x-6 border-t-2 border-ink pt-3 text-right">
    {invoice.amountDue !== invoice.grossTotal && (
      <span className="text-sm text-soft">Kwota brutto {formatKsefMoney(invoice.grossTotal, invoice.currency)}</span>
    )}
    <span>Do zapłaty</span>
    <b className="text-2xl">{formatKsefMoney(invoice.amountDue, invoice.currency)}</b>
  </p>
)

/** "Zapłacono" or "Niezapłacono", and by when. */
function Payment({ document: { payment } }: Part) {
  const { zaplacono, bankAccount, bankName, rachunekWlasnyBanku: own } = payment
  // Any value but '1' and '2' gives an empty string rather than null, because it is appended to
  // the account number as text.
  const isBanks = own === '1' ? ' — rachunek własny banku: Tak' : own === '2' ? ' — rachunek własny banku: Nie' : ''
  // An empty zaplacono leaves the status out; '1' reads as paid, and any other value as unpaid.
  // The bank's name and the note on its own account appear only together with an account number.
  const facts = known([
    ['Status płatności', zaplacono && (zaplacono === '1' ? 'Zapłacono' : <Badge tone="wait">Niezapłacono</Badge>)],
    ['Data zapłaty', payment.dataZaplaty && formatKsefDate(payment.dataZaplaty)],
    ['Forma płatności', payment.form && getKsefPaymentFormLabel(payment.form)],
    ['Termin płatności', payment.deadline && formatKsefDate(payment.deadline)],
    ['Rachunek bankowy', bankAccount && formatBankAccount(bankAccount) + (bankName && ` (${bankName})`) + isBanks],
    ['SWIFT/BIC', payment.swift],
    ['Opis płatności', payment.description],
  ])
  return (
    facts.length > 0 && (
      <Section title="Płatność">
        <Facts facts={facts} />
      </Section>
    )
  )
}

function Annotations({ document: { adnotacje: says } }: Part) {
  // Hands an empty flag back as it is, so that known leaves the row out.
  const flag = (value: string) => value && formatKsefFlag(value)
  // Where two opposite flags exist, '1' in the first gives "Tak", '1' in the second "Nie", and
  // neither drops the row. A named margin kind goes before its two flags.
  const facts = known([
    ['P_16 (metoda kasowa)', flag(says.p16)],
    ['P_17 (samofakturowanie)', flag(says.p17)],
    ['P_18 (odwrotne obciążenie)', flag(says.p18)],
    ['P_18A (podzielona płatność)', flag(says.p18a)],
    ['Zwolnienie z VAT (P_19)', eitherFlag(says.p19, says.p19n)],
    ['Podstawa zwolnienia', says.exemptionBasis],
    ['Nowe środki transportu (P_22)', eitherFlag(says.p22, says.p22n)],
    ['P_23 (WDT/usługi)', flag(says.p23)],
    ['Procedura marży (PMarży)', says.marginKind || eitherFlag(says.pMarzy, says.pMarzyN)],
  ])
  return (
    facts.length > 0 && (
      <Section title="Adnotacje">
        <Facts facts={facts} />
      </Section>
    )
  )
}

function Remarks({ document: { additionalDescriptions, footer } }: Part) {
  // The descriptions and the register data appear independently of each other; with neither,
  // nothing is rendered.
  const registers = known([
    ['Pełna nazwa', footer.pelnaNazwa],
    ['KRS', footer.krs],
    ['REGON', footer.regon],
    ['BDO', footer.bdo],
  ])
  return (
    <>
      {additionalDescriptions.length > 0 && (
        <Section title="Dodatkowy opis">
          {additionalDescriptions.map(({ key, value }, index) => (
            <div key={index} className="border-t border-line py-2">
              <p className="text-xs text-soft">Klucz: {key}</p>
              <KsefDescriptionValue value={value} />
            </div>
          ))}
        </Section>
      )}
      {registers.length > 0 && (
        <Section title="Dane rejestrowe">
          <Facts facts={registers} />
        </Section>
      )}
    </>
  )
}

/**
 * Parsing is repeated only when the XML string changes, so other renders get the same document
 * object back.
 */
export const useKsefDocument = (xml: string | null | undefined) => useMemo(() => parseKsefInvoiceXml(xml), [xml])

/** An invoice as its document in KSeF says it, in the document's own language. */
export function KsefInvoiceXmlView({
  rawXml,
  compact = false,
  ksefNumber,
  unreadable,
}: {
  rawXml: string | null
  /** for a narrow column */
  compact?: boolean
  /**
   * Leaving this out differs from null: About writes the form's variant when null is passed, but
   * not when the number is undefined.
   */
  ksefNumber?: string | null
  /** stands under the word that nothing could be read */
  unreadable?: ReactNode
}) {
  const document = useKsefDocument(rawXml)
  // Has to come before the parts below, which read the document without checking it.
  if (!document)
    return (
      <div className="py-8 text-center text-soft">
        <p>Nie udało się sparsować XML faktury.</p>
        {unreadable}
      </div>
    )
  // Marks the content as Polish for browsers and screen readers, whatever the language of the page
  // around it.
  return (
    <div lang="pl" className={cx('grid grid-cols-1', compact ? 'gap-3' : 'gap-5')}>
      <About document={document} ksefNumber={ksefNumber} />
      <div className={cx('grid gap-5', !compact && 'md:grid-cols-2')}>
        <KsefSubjectCard label="Sprzedawca" icon={Building2} subject={document.seller} />
        <KsefSubjectCard label="Nabywca" icon={User} subject={document.buyer} />
        {document.thirdParties.map((other, index) => (
          <KsefSubjectCard key={index} label={`Podmiot 3 (nr ${index + 1})`} icon={User} subject={other} />
        ))}
      </div>
      <Dates document={document} />
      <Section title={`Pozycje (${document.lineItems.length})`}>
        <KsefLines document={document} />
      </Section>
      <Rates document={document} />
      <Settlement document={document} />
      <Due document={document} />
      <Payment document={document} />
      <Annotations document={document} />
      <Remarks document={document} />
    </div>
  )
}
