/*
 * Renders the page that lists sales invoices: the rows, filters and page number come from
 * useInvoiceList, the selection and its sending to KSeF from useSendToKsef. Changes of search,
 * type and page go through change, so the hook decides what is fetched and the component holds no
 * state itself. paymentOf turns the amounts and due date of a row into a payment state, which the
 * state column sets beside the KSeF status. Permissions and KSeF credentials decide whether rows
 * can be selected and which buttons appear.
 */
import { Check, Circle, Download, FileText, Plus, Repeat, Send } from 'lucide-react'
import { getPolishToday, shortDay } from '@/core/dates'
import { useActionPermissions } from '@/core/permissions'
import { documentationLink } from '@/core/routes/documentationLink'
import { useLanguage } from '@/core/texts'
import {
  Badge,
  Banner,
  Button,
  ButtonLink,
  type Column,
  confirm,
  EmptyState,
  formatAmount,
  PageHeader,
  Pages,
  PageTools,
  SearchInput,
  Select,
  Table,
} from '@/core/ui'
import { KsefStatusBadge, useCredentials } from '@/ksef'
import { amountDue } from '../shared/amounts'
import { INVOICE_TYPES, type InvoiceType } from '../shared/codes'
import { invoicePage, newInvoice, RECURRING_INVOICES } from '../shared/paths'
import { paymentOf } from './paymentOf'
import { type ListedInvoice, PAGE_SIZE, useInvoiceList } from './useInvoiceList'
import { useSendToKsef } from './useSendToKsef'

const ksefImport = '/dashboard/ksef-import'

/**
 * Decides which badge leads in the state column. canBeSent excludes neither status, so a refused
 * invoice can be chosen and sent again unless it is a PRO.
 */
const isRefused = ({ ksef_status }: ListedInvoice) => ksef_status === 'rejected' || ksef_status === 'error'

/** KSeF has neither got it nor is it on its way there. */
const canBeSent = ({ ksef_status, invoice_type }: ListedInvoice) =>
  invoice_type !== 'PRO' && !['sending', 'sent', 'confirmed'].includes(ksef_status)

/** An amount of a list: only another currency is named. */
const money = (amount: number, currency: string) =>
  currency === 'PLN' ? formatAmount(amount) : `${formatAmount(amount)} ${currency}`

function Payment({ invoice }: { invoice: ListedInvoice }) {
  const { t, count } = useLanguage()
  const { state, lateDays } = paymentOf(invoice, getPolishToday())
  // Late has to be handled before the lookup below: it needs the number of days, and
  // invoices.states has no entry for it. An invoice due on 10 January shows 3 days on 13 January.
  if (state === 'late') return <Badge tone="wrong">{count(lateDays, 'invoices.late')}</Badge>
  return (
    <Badge icon={state === 'paid' ? Check : state === 'nothing' ? null : Circle}>{t(`invoices.states.${state}`)}</Badge>
  )
}

function Author({ invoice }: { invoice: ListedInvoice }) {
  const { t } = useLanguage()
  const { created_by, creator_name, updated_by, updater_name } = invoice
  // Without a name, the first eight characters of the creator's id still tell records apart; a
  // question mark stands in when the id is null too.
  const name = creator_name || `${t('common.noData')} (${created_by?.slice(0, 8) ?? '?'})`
  // Ids are compared rather than names, so an edit by the creator adds nothing and one by a
  // namesake is still shown.
  return (
    <>
      {t('invoices.added', { name })}
      {updater_name && updated_by !== created_by && `, ${t('invoices.edited', { name: updater_name })}`}
    </>
  )
}

/** Sales invoices, the newest first, with what is left to pay. */
export default function Invoices() {
  const { t } = useLanguage()
  const { canPerformAction } = useActionPermissions()
  const { found, total, filters, change, limit } = useInvoiceList()
  // Stays false until the credentials have loaded, so the import link and the selection appear
  // only after that.
  const reachesKsef = Boolean(useCredentials().data?.length)
  const maySend = canPerformAction('invoices', 'create') || canPerformAction('invoices', 'edit')
  const { chosen, choose, isSending, send } = useSendToKsef()
  const isNarrowed = Boolean(filters.search || filters.type)
  // While the first answer is awaited, data is undefined and this is false, so nobody is told too
  // early that the list is empty. A limit of 0 also gives an empty list, but that says nothing
  // about whether invoices exist.
  const isFirst = found.data?.length === 0 && !isNarrowed && limit !== 0

  const columns: Column<ListedInvoice>[] = [
    {
      key: 'number',
      head: `${t('invoices.number')}, ${t('invoices.issueDate').toLowerCase()}`,
      phone: 'meta',
      cell: ({ invoice_number }) => invoice_number,
      second: ({ invoice_date }) => shortDay(invoice_date),
    },
    {
      key: 'buyer',
      head: t('invoices.contractor'),
      phone: 'title',
      className: 'k-grows',
      // The buyer is the title of a row on a phone, so an invoice without a buyer's name falls
      // back to its number.
      cell: ({ contractor_name, invoice_number }) => contractor_name || invoice_number,
    },
    {
      key: 'branch',
      head: t('invoices.branch'),
      wide: true,
      cell: ({ branch_name }) => branch_name,
      second: (invoice) => <Author invoice={invoice} />,
    },
    {
      key: 'due',
      head: t('invoices.dueDate'),
      phone: 'meta',
      before: t('invoices.until'),
      cell: ({ due_date }) => due_date && shortDay(due_date, { year: false }),
    },
    {
      key: 'state',
      head: t('invoices.status') + (reachesKsef ? ', KSeF' : ''),
      phone: 'state',
      // what KSeF has refused waits for somebody, whoever has paid
      cell: (invoice) =>
        isRefused(invoice) ? <KsefStatusBadge status={invoice.ksef_status} /> : <Payment invoice={invoice} />,
      // Holds the badge that the first line left out. For an invoice that was not refused, the
      // KSeF status appears only if there are credentials and it is not a PRO.
      second: (invoice) =>
        isRefused(invoice) ? (
          <Payment invoice={invoice} />
        ) : (
          reachesKsef &&
          invoice.invoice_type !== 'PRO' && <KsefStatusBadge status={invoice.ksef_status} size="sm" showIcon={false} />
        ),
    },
    {
      key: 'gross',
      head: t('invoices.grossAmount'),
      money: true,
      phone: 'sum',
      cell: (invoice) => <b>{money(amountDue(invoice), invoice.currency_code)}</b>,
      second: (invoice) => {
        // An overpayment takes precedence over the remaining amount. With 100 gross, a deposit of
        // 10 and 120 paid, 110 was owed and the line names 10.
        const { overpaid } = paymentOf(invoice, getPolishToday())
        if (overpaid > 0)
          return (
            <span className="text-red">
              {t('invoices.overpaid', { amount: money(overpaid, invoice.currency_code) })}
            </span>
          )
        // Only a partly settled invoice gets this line: when nothing has been paid, the remaining
        // amount would repeat the figure above it, and at 0 nothing is left to name.
        return (
          invoice.amount_remaining > 0 &&
          invoice.amount_remaining < amountDue(invoice) &&
          t('invoices.remaining', { amount: money(invoice.amount_remaining, invoice.currency_code) })
        )
      },
    },
  ]
  // Sending waits for the confirmation, and a refusal leaves the selection as it is. send takes no
  // argument: it works on the selection held by useSendToKsef, the same one that is counted here.
  const sendChosen = async () => {
    const isMeant = await confirm({
      title: t('invoices.sendToKsef', { count: chosen.length }),
      text: t('invoices.sentStays'),
      action: t('common.send'),
      danger: false,
    })
    if (isMeant) await send()
  }
  // Becomes false without the right to create. isFirst then places the link either in the page
  // header or in the empty state, so it is not shown twice.
  const add = canPerformAction('invoices', 'create') && (
    <ButtonLink variant="primary" icon={Plus} to={newInvoice()}>
      {t('invoices.newInvoice')}
    </ButtonLink>
  )
  // A limit of 0 shows the blocked banner, a positive one the number of days, and a missing one
  // neither. Passing undefined as selected, instead of an empty array, marks the table as having
  // no selection.
  return (
    <>
      <PageHeader
        title={t('invoices.title')}
        documentation={documentationLink('/dokumentacja/faktury-przeglad', t('invoices.documentation'))}
      />
      <PageTools
        search={
          <SearchInput
            aria-label={t('invoices.searchPlaceholder')}
            placeholder={t('invoices.searchPlaceholder')}
            delay={300}
            value={filters.search}
            onValueChange={(search) => change({ search })}
          />
        }
        filters={
          <Select<InvoiceType | null>
            aria-label={t('invoices.type')}
            value={filters.type}
            onValueChange={(type) => change({ type })}
            options={[
              { value: null, label: t('invoices.allTypes') },
              ...INVOICE_TYPES.map((value) => ({ value, label: t(`invoiceCodes.types.${value}`) })),
            ]}
          />
        }
        // what is done with the chosen ones takes the place of these, so that the search keeps its width
        tools={
          chosen.length === 0 && (
            <>
              {reachesKsef && (
                <ButtonLink variant="plain" icon={Download} to={ksefImport}>
                  {t('invoices.fetchFromKsef')}
                </ButtonLink>
              )}
              <ButtonLink variant="plain" icon={Repeat} to={RECURRING_INVOICES}>
                {t('invoices.recurring')}
              </ButtonLink>
            </>
          )
        }
        second={
          chosen.length > 0 && (
            <Button icon={Send} disabled={isSending} onClick={sendChosen}>
              {isSending ? t('invoices.sendingToKsef') : t('invoices.sendToKsef', { count: chosen.length })}
            </Button>
          )
        }
        action={!isFirst && add}
      />
      {limit === 0 && <Banner tone="wrong">{t('invoices.accessBlocked')}</Banner>}
      {Boolean(limit) && <Banner tone="wait">{t('invoices.dateRangeLimitInfo', { days: limit! })}</Banner>}
      <Table
        aria-label={t('invoices.title')}
        rows={found.data}
        from={found}
        columns={columns}
        rowKey={({ invoice_id }) => invoice_id}
        to={({ invoice_id }) => invoicePage(invoice_id)}
        selected={reachesKsef && maySend ? chosen : undefined}
        onSelectedChange={choose}
        canSelect={canBeSent}
        empty={
          <EmptyState icon={FileText} title={t('invoices.noInvoices')} action={isFirst && add}>
            {t(isNarrowed ? 'invoices.noneFound' : 'invoices.noInvoicesNote')}
          </EmptyState>
        }
      />
      <Pages
        from={found}
        page={filters.page}
        pageSize={PAGE_SIZE}
        total={total}
        label={t('invoices.shown')}
        onPageChange={(page) => change({ page })}
      />
    </>
  )
}
