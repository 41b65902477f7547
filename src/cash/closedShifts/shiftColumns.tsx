import { Image } from 'lucide-react'
import { formatClock } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, type Column, formatAmount, formatMoney, Live } from '@/core/ui'
import type { ClosedShiftRow, ShiftRow } from './rows'
import { ShiftDifferenceBadge } from './ShiftDifferenceBadge'

/** What the list says of each shift. */
export const shiftColumns = ({
  t,
  count,
}: Pick<ReturnType<typeof useLanguage>, 't' | 'count'>): Column<ShiftRow & { day: string }>[] => {
  const orders = (number: unknown) => (Number(number) > 0 ? count(Number(number), 'closedShifts.orders') : null)
  /** Sales of one kind, whatever kind of row has them. */
  const taken = (row: ShiftRow, kind: 'cash' | 'card' | 'delivery') =>
    row.isOpen ? row.stats && (Number(row.stats[`${kind}_sales`]) || 0) : row[`total_${kind}_sales`]
  const paid = (kind: 'cash' | 'card' | 'delivery', photo?: string): Column<ShiftRow & { day: string }> => ({
    key: kind,
    head: t(`closedShifts.${kind === 'card' ? 'terminal' : kind}`),
    money: true,
    cell: (row) => {
      const amount = taken(row, kind)
      if (amount === null || amount === undefined) return '—'
      const hasPhoto = photo && !row.isOpen && Object.keys(row.attachments ?? {}).some((key) => key.startsWith(photo))
      return (
        <>
          {hasPhoto && (
            <Image className="mr-2 inline size-4 align-text-bottom text-soft" aria-label={t('closedShifts.hasPhoto')} />
          )}
          {formatAmount(amount)}
        </>
      )
    },
    second: (row) => (
      <span className="inline-flex items-center gap-2">
        {orders(row.isOpen ? row.stats?.[`${kind}_orders_count`] : row[`${kind}_orders_count`])}
        {!row.isOpen && <ShiftDifferenceBadge value={row[`${kind}_difference`]} />}
      </span>
    ),
  })
  return [
    {
      key: 'cashier',
      head: t('closedShifts.cashier'),
      phone: 'title',
      cell: (row) => (
        <>
          {row.user_name}
          {row.isOpen && (
            <span className="ml-3">
              <Live good>{t('closedShifts.open')}</Live>
            </span>
          )}
        </>
      ),
      second: (row) => <About row={row} />,
    },
    {
      key: 'sales',
      head: t('closedShifts.sales'),
      phone: 'sum',
      money: true,
      cell: (row) => {
        const total = row.isOpen ? row.stats && Number(row.stats.total_sales) : row.total_sales
        return total === null || total === undefined ? '—' : <b>{formatAmount(total)}</b>
      },
      second: (row) => orders(row.isOpen ? row.stats?.orders_count : row.orders_count),
    },
    paid('cash'),
    paid('card', 'terminal'),
    paid('delivery', 'delivery_'),
    {
      key: 'drawer',
      head: t('closedShifts.drawer'),
      money: true,
      wide: true,
      cell: (row) => (row.isOpen ? row.opening_cash : row.expected_cash === null ? '—' : (row.closing_cash ?? '—')),
      second: (row) => {
        if (row.isOpen) return t('closedShifts.opening')
        return row.expected_cash === null ? null : `${t('closedShifts.expected')} ${formatMoney(row.expected_cash)}`
      },
    },
    {
      key: 'differences',
      head: '',
      phone: 'state',
      className: 'lg:hidden',
      cell: (row) => !row.isOpen && <Differences row={row} />,
    },
  ]
}

/** When, where, and what was voided. */
function About({ row }: { row: ShiftRow }) {
  const { t } = useLanguage()
  const voided = Number(row.isOpen ? row.stats?.voided_count : row.voided_count) || 0
  const amount = Number(row.isOpen ? row.stats?.voided_amount : row.voided_amount) || 0
  const time = row.isOpen
    ? `${t('closedShifts.since')} ${formatClock(row.opened_at)}`
    : [row.opened_at, row.closed_at].flatMap((instant) => (instant ? formatClock(instant) : [])).join('–')
  return (
    <>
      {[time, row.isOpen && row.cash_register_name, row.branch_name].filter(Boolean).join(', ')}
      {voided > 0 && (
        <span className="ml-2 text-red">
          {t('closedShifts.voided', { count: voided, amount: formatMoney(amount) })}
        </span>
      )}
      {!row.isOpen && row.corrected_at && (
        <Badge tone="wait" className="ml-2">
          {t('closedShifts.corrected')}
        </Badge>
      )}
    </>
  )
}

/** On a phone, only what does not agree, each with its word. */
function Differences({ row }: { row: ClosedShiftRow }) {
  const { t } = useLanguage()
  return (
    <span className="flex flex-wrap gap-1">
      {(['cash', 'card', 'delivery'] as const).map((kind) => {
        const value = row[`${kind}_difference`]
        const label = t(`closedShifts.${kind === 'card' ? 'terminal' : kind}`).toLowerCase()
        return value ? <ShiftDifferenceBadge key={kind} value={value} label={label} /> : null
      })}
    </span>
  )
}
