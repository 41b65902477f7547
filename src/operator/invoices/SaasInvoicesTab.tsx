/*
 * Shows the operator's invoices with their totals, filters and row actions, or the invoice
 * settings in their place. The tab holds the filters and passes them to the list, which uses them
 * for the page, the rows and the totals alike. A filter change therefore goes up to the tab and
 * comes back down as new props.
 */
import { ArrowLeft, FileText, Settings } from 'lucide-react'
import { useState } from 'react'
import { shortDay } from '@/core/dates'
import { lazyWithReload } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import {
  Badge,
  Button,
  type Column,
  EmptyState,
  formatAmount,
  formatMoney,
  Pages,
  PageTools,
  SearchInput,
  Select,
  Stat,
  Table,
  usePageOf,
} from '@/core/ui'
import { InvoiceActions } from './InvoiceActions'
import { INVOICE_STATUSES, KSEF_STATUSES } from './states'
import {
  type InvoiceFilters,
  INVOICES_PAGE_SIZE,
  type ListedInvoice,
  useInvoiceActions,
  useInvoices,
  useInvoiceTotals,
} from './useInvoices'
import { useInvoiceFile } from './useInvoiceFile'

/**
 * Loaded on first use, so the settings form and its code don't weigh on opening the list.
 */
const SaasInvoiceSettings = lazyWithReload(() => import('./SaasInvoiceSettings'))

/** What the operator has charged his customers. */
export default function SaasInvoicesTab() {
  const { t } = useLanguage()
  const [isSetting, setSetting] = useState(false)
  // Kept here and not in the list, because the list is unmounted while the settings are open; this
  // way the filters are still set on coming back.
  const [filters, setFilters] = useState<InvoiceFilters>({ search: '', status: null, ksef: null })
  if (isSetting)
    return (
      <>
        <Button variant="plain" icon={ArrowLeft} className="mb-4" onClick={() => setSetting(false)}>
          {t('operator.invoices.back')}
        </Button>
        <SaasInvoiceSettings />
      </>
    )
  return <InvoiceList filters={filters} onFilter={setFilters} onSettings={() => setSetting(true)} />
}

/**
 * Wires one set of filters to the totals, the table and the pager, and sends each filter change
 * upwards as a copy with one field replaced.
 */
function InvoiceList({
  filters,
  onFilter,
  onSettings,
}: {
  filters: InvoiceFilters
  onFilter: (filters: InvoiceFilters) => void
  onSettings: () => void
}) {
  const { t } = useLanguage()
  // Each change makes a new filters object, so the page is tied to its content as a string: equal
  // filters give the same string, and a change in search, status or KSeF state gives another.
  const listed = JSON.stringify(filters)
  const [page, turnTo] = usePageOf(listed)
  const found = useInvoices(filters, page)
  // One set for the whole table, so the rows share the same busy state.
  const actions = useInvoiceActions()
  const { fetchFile } = useInvoiceFile()

  const columns: Column<ListedInvoice>[] = [
    { key: 'number', head: t('operator.invoices.number'), phone: 'meta', cell: ({ invoice_number }) => invoice_number },
    {
      key: 'buyer',
      head: t('operator.invoices.buyer'),
      phone: 'title',
      className: 'k-grows',
      cell: ({ buyer_name }) => <b>{buyer_name}</b>,
      // A buyer without a NIP gives a falsy value here, so no bare "NIP:" label appears.
      second: ({ buyer_nip }) => buyer_nip && `NIP: ${buyer_nip}`,
    },
    { key: 'date', head: t('operator.invoices.date'), cell: ({ invoice_date }) => shortDay(invoice_date) },
    {
      key: 'status',
      head: t('operator.invoices.statusHead'),
      // A correction is shown as such whatever its own status is, since a filled corrects field
      // wins.
      cell: ({ status, corrects }) => <Badge>{t('operator.invoices.status', corrects ? 'correction' : status)}</Badge>,
    },
    {
      key: 'ksef',
      head: 'KSeF',
      phone: 'state',
      // The tooltip holds the KSeF number once confirmed and the note, such as the reason of an
      // error, in other states. A null becomes undefined, which leaves the title attribute out.
      cell: ({ ksef_status, ksef_note, ksef_number }) => (
        <span title={(ksef_status === 'confirmed' ? ksef_number : ksef_note) ?? undefined}>
          <Badge tone={ksef_status === 'error' ? 'wrong' : undefined}>{t('operator.invoices.ksef', ksef_status)}</Badge>
        </span>
      ),
    },
    {
      key: 'amount',
      head: t('operator.invoices.amount'),
      money: true,
      phone: 'sum',
      // PLN is returned as a bare number and left to the money column; another currency is turned
      // into text here so that its code stands beside the amount.
      cell: ({ amount_gross, currency }) =>
        currency === 'PLN' ? amount_gross : `${formatAmount(amount_gross)} ${currency}`,
    },
    {
      key: 'actions',
      head: t('operator.members.actions'),
      tools: true,
      cell: (invoice) => <InvoiceActions invoice={invoice} actions={actions} onFile={fetchFile} />,
    },
  ]
  // The total for the pager is read from the first row, as rows carry total_count; with no rows it
  // is 0.
  return (
    <>
      <Totals filters={filters} />
      <PageTools
        search={
          <SearchInput
            aria-label={t('operator.invoices.search')}
            placeholder={t('operator.invoices.search')}
            delay={300}
            value={filters.search}
            onValueChange={(search) => onFilter({ ...filters, search })}
          />
        }
        filters={
          <>
            <Select
              aria-label={t('operator.invoices.statusHead')}
              value={filters.status}
              onValueChange={(status) => onFilter({ ...filters, status })}
              options={[
                { value: null, label: t('operator.invoices.anyStatus') },
                ...INVOICE_STATUSES.map((value) => ({ value, label: t(`operator.invoices.statuses.${value}`) })),
              ]}
            />
            <Select
              aria-label={t('operator.invoices.ksefHead')}
              value={filters.ksef}
              onValueChange={(ksef) => onFilter({ ...filters, ksef })}
              options={[
                { value: null, label: t('operator.invoices.anyKsef') },
                ...KSEF_STATUSES.map((value) => ({ value, label: t(`operator.invoices.ksefs.${value}`) })),
              ]}
            />
          </>
        }
        tools={
          <Button variant="plain" icon={Settings} onClick={onSettings}>
            {t('operator.invoices.settings.open')}
          </Button>
        }
      />
      <Table
        aria-label={t('operator.invoices.title')}
        rows={found.data}
        from={found}
        columns={columns}
        isWrong={({ ksef_status }) => ksef_status === 'error'}
        empty={<EmptyState icon={FileText} title={t('operator.invoices.none')} />}
      />
      <Pages
        from={found}
        page={page}
        pageSize={INVOICES_PAGE_SIZE}
        total={found.data?.[0]?.total_count ?? 0}
        onPageChange={turnTo}
      />
    </>
  )
}

/** What came in, each currency apart, and what of it KSeF has not got. */
function Totals({ filters }: { filters: InvoiceFilters }) {
  // Takes one row per currency. Before the totals have loaded the list is empty, and the headline
  // shows zero.
  const { t, count } = useLanguage()
  const totals = useInvoiceTotals(filters).data ?? []
  // Adds up counts of invoices, which may be summed across currencies; amounts may not, and stay
  // apart. With 2 unsent in PLN and 1 in EUR the note says 3.
  const sum = (of: 'invoices' | 'unsent' | 'failed') => totals.reduce((all, row) => all + row[of], 0)
  // The first row becomes the headline and the others move to the note, so the order in which the
  // totals arrive decides which currency stands out.
  const [first, ...others] = totals.map(({ currency, amount_gross }) =>
    currency === 'PLN' ? formatMoney(amount_gross) : `${formatAmount(amount_gross)} ${currency}`,
  )
  // A count of zero leaves false in the array, which the filter drops together with empty texts,
  // so the joined note has no stray separators.
  const note = [
    ...others,
    count(sum('invoices'), 'operator.invoices.counted'),
    sum('unsent') > 0 && t('operator.invoices.unsent', { count: sum('unsent') }),
    sum('failed') > 0 && t('operator.invoices.failures', { count: sum('failed') }),
  ].filter(Boolean)
  // With no totals there is no first amount, and zero is formatted as money in its place.
  return (
    <div className="mb-6">
      <Stat hero label={t('operator.invoices.revenue')} value={first ?? formatMoney(0)} note={note.join(' · ')} />
    </div>
  )
}
