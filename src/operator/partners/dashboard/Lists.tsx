/*
 * Draws the three tables of a partner's dashboard: referred customers, commissions and payouts.
 * Each export supplies texts, rows and columns to the shared `List`, which adds the section, the
 * page size and the empty state. Rows come from the caller; nothing is fetched here. Cells turn
 * instants into days and statuses into texts, and leave sums as bare numbers in `money` columns.
 */
import { toPolishDay, writeDay, writeMonth } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { type Column, EmptyState, formatNumber, Section, Table } from '@/core/ui'
import type { PartnerLists } from './usePartnerLists'

/**
 * Applies to each of the three tables. `List` passes no page handler, so paging is left to `Table`
 * itself.
 */
const PAGE_SIZE = 50

/**
 * Generic over the row, so that columns are checked against the rows they read. What is not
 * destructured, `rows` and `columns`, passes through to `Table`. The title doubles as the table's
 * accessible name.
 */
function List<Row extends { id: string }>({
  title,
  note,
  empty: [emptyTitle, emptyText],
  ...table
}: {
  title: string
  note: string
  empty: [title: string, text: string]
  rows: Row[]
  columns: Column<Row>[]
}) {
  return (
    <Section title={title} note={note}>
      <Table
        {...table}
        aria-label={title}
        pageSize={PAGE_SIZE}
        empty={<EmptyState title={emptyTitle}>{emptyText}</EmptyState>}
      />
    </Section>
  )
}

/** Day, brief month and year. */
function useDay() {
  const { locale } = useLanguage()
  // Works in two steps: the instant becomes a calendar day, and only that day is written for the
  // locale.
  return (instant: string) => writeDay(toPolishDay(instant), locale, { brief: true })
}

export function Customers({ rows }: { rows: PartnerLists['referrals'] }) {
  const { t } = useLanguage()
  const day = useDay()
  return (
    <List
      title={t('partnerProgram.dashboard.customers')}
      note={t('partnerProgram.dashboard.customersNote')}
      empty={[t('partnerProgram.dashboard.noCustomers'), t('partnerProgram.dashboard.noCustomersText')]}
      rows={rows}
      columns={[
        {
          key: 'email',
          head: 'Email',
          // An empty or missing email counts as an erased customer; the row stays, with a text in
          // place of the address.
          cell: ({ customer_email }) => <b>{customer_email || t('partnerProgram.dashboard.erasedCustomer')}</b>,
          phone: 'title',
        },
        {
          key: 'name',
          head: t('partnerProgram.dashboard.name'),
          cell: ({ customer_name }) => customer_name,
          phone: 'meta',
        },
        {
          key: 'status',
          head: t('partnerProgram.dashboard.status'),
          // The status is part of the text key, so a new status needs its own entry under
          // `partnerProgram.status`.
          cell: ({ status }) => t(`partnerProgram.status.${status}`),
          phone: 'state',
        },
        {
          key: 'day',
          head: t('partnerProgram.dashboard.referredOn'),
          cell: ({ referred_at }) => day(referred_at),
          phone: 'meta',
        },
      ]}
    />
  )
}

export function Commissions({ rows }: { rows: PartnerLists['commissions'] }) {
  const { t, locale } = useLanguage()
  return (
    <List
      title={t('partnerProgram.dashboard.commissions')}
      note={t('partnerProgram.dashboard.commissionsNote')}
      empty={[t('partnerProgram.dashboard.noCommissions'), t('partnerProgram.dashboard.noCommissionsText')]}
      rows={rows}
      columns={[
        {
          key: 'period',
          head: t('partnerProgram.dashboard.period'),
          // Keeps the first seven characters, since `writeMonth` is given a month and not a day:
          // YYYY-MM-DD becomes YYYY-MM.
          cell: ({ period_start }) => writeMonth(period_start.slice(0, 7), locale, { brief: true }),
          phone: 'title',
        },
        {
          key: 'subscription',
          head: t('partnerProgram.dashboard.subscription'),
          money: true,
          cell: ({ subscription_amount }) => subscription_amount,
        },
        {
          key: 'percent',
          head: t('partnerProgram.dashboard.percent'),
          number: true,
          // Adds the sign without any scaling, so the value has to be in percent already: 12.5
          // stands for 12.5%, not 0.125.
          cell: ({ commission_percent }) => `${formatNumber(commission_percent)}%`,
          phone: 'meta',
        },
        {
          key: 'commission',
          head: t('partnerProgram.dashboard.commission'),
          money: true,
          // Read from the row, not worked out here from the subscription and the percent beside
          // it.
          cell: ({ commission_amount }) => commission_amount,
          phone: 'sum',
        },
        {
          key: 'status',
          head: t('partnerProgram.dashboard.status'),
          cell: ({ status }) => t(`partnerProgram.status.${status}`),
          phone: 'state',
        },
      ]}
    />
  )
}

export function Payouts({ rows }: { rows: PartnerLists['payouts'] }) {
  const { t } = useLanguage()
  const day = useDay()
  return (
    <List
      title={t('partnerProgram.dashboard.history')}
      note={t('partnerProgram.dashboard.historyNote')}
      empty={[t('partnerProgram.dashboard.noPayouts'), t('partnerProgram.dashboard.noPayoutsText')]}
      rows={rows}
      columns={[
        {
          key: 'day',
          head: t('partnerProgram.dashboard.paidOn'),
          cell: ({ paid_at }) => day(paid_at),
          phone: 'title',
        },
        {
          key: 'amount',
          head: t('partnerProgram.dashboard.amount'),
          money: true,
          cell: ({ amount }) => amount,
          phone: 'sum',
        },
        {
          key: 'method',
          head: t('partnerProgram.dashboard.method'),
          // Falls back to the transfer text for null and for an empty string alike.
          cell: ({ payout_method }) => payout_method || t('partnerProgram.dashboard.transfer'),
          phone: 'meta',
        },
        {
          key: 'notes',
          head: t('partnerProgram.dashboard.notes'),
          cell: ({ notes }) => notes,
          phone: 'meta',
        },
      ]}
    />
  )
}
