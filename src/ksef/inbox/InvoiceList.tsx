/*
 * Draws one page of invoices as sections by day of issue, each with a heading and its rows. A
 * section far from view is only an empty box of about the right height, so a long page stays quick
 * to draw and keeps its scroll length. The row whose id is openId is marked, and a press on a row
 * only reports its id to the parent, which decides what opens.
 */
import { useRef } from 'react'
import { getPolishToday, writeDay } from '@/core/dates'
import { groupBy } from '@/core/groupBy'
import { useLanguage } from '@/core/texts'
import { Badge, formatAmount, Row, Rows, useNear } from '@/core/ui'
import type { InvoicePage, PurchaseInvoice } from './useKsefInvoices'

/** In złoty; an invoice whose rate nobody knows shows its own currency. */
export const sumOf = ({ gross_amount, gross_in_currency, currency_code }: PurchaseInvoice): string =>
  gross_amount !== null
    ? formatAmount(gross_amount)
    : gross_in_currency === null
      ? '-'
      : `${formatAmount(gross_in_currency)} ${currency_code}`

/** The invoices of a page under their days. */
export function InvoiceList({
  found: { invoices, following },
  isFirstPage,
  openId,
  onOpen,
}: {
  found: InvoicePage
  isFirstPage: boolean
  openId: string | undefined
  onOpen: (id: string) => void
}) {
  // Invoices without a date form a group of their own under null. If page 2 begins with 5 March,
  // that day may have begun on page 1, so its count is left out; a later day on the page gets its
  // count unless the following invoice shares its date.
  return [...groupBy(invoices, ({ issue_date }) => issue_date)].map(([day, ofDay], index) => (
    <Day
      key={day}
      day={day}
      invoices={ofDay}
      // a day at the edge of the page may have more of them on the next one
      isWhole={(index > 0 || isFirstPage) && following?.issue_date !== day}
      openId={openId}
      onOpen={onOpen}
      isFirst={index < 6}
    />
  ))
}

function Day({
  day,
  invoices,
  isWhole,
  openId,
  onOpen,
  isFirst,
}: {
  day: string | null
  invoices: readonly PurchaseInvoice[]
  isWhole: boolean
  openId: string | undefined
  onOpen: (id: string) => void
  isFirst: boolean
}) {
  const { t, locale } = useLanguage()
  const place = useRef<HTMLElement>(null)
  // The height allows 3.5rem for each row and 2rem for the heading, so 4 invoices hold 16rem. If
  // the rows or the heading change in size, these numbers must follow, or the list jumps while
  // scrolling.
  const isNear = useNear(place, isFirst)
  // The year is written only where it is not the current one in Poland.
  const year = day?.slice(0, 4) !== getPolishToday().slice(0, 4)
  return (
    <section
      ref={place}
      className="mt-5 first:mt-0"
      style={isNear ? undefined : { height: `${3.5 * invoices.length + 2}rem` }}
    >
      {isNear && (
        <>
          <h2 className="mb-1.5 flex items-baseline justify-between text-base">
            {day ? writeDay(day, locale, { weekday: true, year, begins: true }) : t('ksefInvoices.noDate')}
            {isWhole && <span className="text-xs font-normal text-soft">{invoices.length}</span>}
          </h2>
          <Rows>
            {invoices.map((invoice) => (
              <Row
                key={invoice.id}
                title={invoice.seller_name || invoice.seller_nip}
                note={
                  <>
                    {invoice.invoice_number || invoice.ksef_reference_number}{' '}
                    {invoice.processing_status === 'error' && (
                      <Badge tone="wrong">{t('ksefInvoices.statuses.error')}</Badge>
                    )}
                  </>
                }
                value={sumOf(invoice)}
                heavy
                selected={invoice.id === openId}
                onOpen={() => onOpen(invoice.id)}
              />
            ))}
          </Rows>
        </>
      )}
    </section>
  )
}
