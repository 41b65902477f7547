import { useQuery, useQueryClient } from '@tanstack/react-query'
import { Eye, Image, Pencil, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { formatClock } from '@/core/dates'
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  AlertDialog,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
  Badge,
  Button,
  type Column,
  EmptyState,
  ErrorState,
  formatAmount,
  formatMoney,
  IconButton,
  Live,
  Spinner,
  Table,
  toast,
} from '@/core/ui'
import { dayTitle } from '../dayTitle'
import { deleteShift } from './corrections'
import { ShiftDifferenceBadge } from './ShiftDifferenceBadge'
import { ClosedShiftDialog } from './review/ClosedShiftDialog'
import { type ActiveShiftRow, type ClosedShiftRow, inOrder, openRows, type OwnStats, type ShiftRow } from './rows'

interface ClosedShiftsListProps {
  shifts: readonly ClosedShiftRow[]
  loading: boolean
  isManager: boolean
  onRefresh: () => void
  activeShifts?: readonly ActiveShiftRow[]
  currentUserId?: string
  onPreviewActiveShift?: (shiftId: string) => void
  onPreviewOwnShift?: () => void
  ownActiveShift?: { id: string; opened_at: string; opening_cash?: number } | null
  ownShiftStats?: OwnStats | null
}

/** Shifts by day: those still open under today, then what each closed one came to and where it does not agree. */
export function ClosedShiftsList({
  shifts,
  loading,
  isManager,
  onRefresh,
  activeShifts = [],
  currentUserId,
  onPreviewActiveShift,
  onPreviewOwnShift,
  ownActiveShift,
  ownShiftStats,
}: ClosedShiftsListProps) {
  const language = useLanguage()
  const { t, count } = language
  const queryClient = useQueryClient()
  const [opened, setOpened] = useState<{ id: string; mode: 'view' | 'edit' } | null>(null)
  const [doomed, setDoomed] = useState<string | null>(null)

  const detailKey = ['closed-shift-detail', opened?.id]
  const detail = useQuery({
    queryKey: detailKey,
    queryFn: () => newestRow('pos_cashier_shifts', opened!.id),
    enabled: Boolean(opened),
  })

  const own = ownActiveShift && {
    id: ownActiveShift.id,
    opened_at: ownActiveShift.opened_at,
    opening_cash: ownActiveShift.opening_cash,
    user_id: currentUserId ?? '',
    user_name: t('closedShifts.own'),
  }
  const rows = inOrder(shifts, openRows(activeShifts, own ?? null, ownShiftStats ?? null))
  const open = (row: ShiftRow) => {
    if (!row.isOpen) return setOpened({ id: row.id, mode: 'view' })
    if (row.user_id === currentUserId && onPreviewOwnShift) onPreviewOwnShift()
    else onPreviewActiveShift?.(row.id)
  }
  const inDay = (day: string) => rows.filter((row) => row.day === day).length

  if (loading) return <Spinner />
  return (
    <>
      {opened && detail.isError && !detail.data && <ErrorState onRetry={() => void detail.refetch()} />}
      <Table
        aria-label={t('closedShifts.list')}
        rows={rows}
        columns={[
          ...columns(t),
          {
            key: 'actions',
            head: t('closedShifts.actions'),
            tools: true,
            cell: (row) =>
              opened?.id === row.id && detail.isFetching ? (
                <Spinner />
              ) : (
                <span className="flex justify-end">
                  <IconButton icon={Eye} label={t('closedShifts.preview')} onClick={() => open(row)} />
                  {isManager && !row.isOpen && (
                    <>
                      <IconButton
                        icon={Pencil}
                        label={t('closedShifts.edit')}
                        onClick={() => setOpened({ id: row.id, mode: 'edit' })}
                      />
                      <IconButton
                        icon={Trash2}
                        label={t('closedShifts.remove')}
                        className="text-red"
                        onClick={() => setDoomed(row.id)}
                      />
                    </>
                  )}
                </span>
              ),
          },
        ]}
        onOpen={open}
        current={opened?.id}
        groupBy={({ day }) => ({
          key: day,
          title: dayTitle(day, language),
          count: count(inDay(day), 'closedShifts.shifts'),
        })}
        empty={<EmptyState title={t('closedShifts.none')} />}
      />
      {opened && detail.data && (
        <ClosedShiftDialog
          key={opened.id}
          open
          onOpenChange={(isOpen) => {
            if (!isOpen) setOpened(null)
          }}
          shift={detail.data}
          userName={shifts.find(({ id }) => id === opened.id)?.user_name}
          mode={opened.mode}
          isManager={isManager}
          onEdit={() => setOpened({ ...opened, mode: 'edit' })}
          onDelete={() => setDoomed(opened.id)}
          onUpdated={async () => {
            onRefresh()
            await queryClient.invalidateQueries({ queryKey: detailKey })
          }}
        />
      )}
      <DeleteQuestion
        shiftId={doomed}
        onClose={() => setDoomed(null)}
        onDeleted={() => {
          if (opened?.id === doomed) setOpened(null)
          onRefresh()
        }}
      />
    </>
  )
}

const columns = (t: ReturnType<typeof useLanguage>['t']): Column<ShiftRow & { day: string }>[] => {
  const orders = (number: unknown) => (Number(number) > 0 ? t('closedShifts.orders', { count: Number(number) }) : null)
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
      {[row.branch_name, time, row.isOpen && row.cash_register_name].filter(Boolean).join(', ')}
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

function DeleteQuestion({
  shiftId,
  onClose,
  onDeleted,
}: {
  shiftId: string | null
  onClose: () => void
  onDeleted: () => void
}) {
  const { t } = useLanguage()
  const [isDeleting, setDeleting] = useState(false)
  const remove = async () => {
    setDeleting(true)
    const problem = await deleteShift(shiftId!)
    setDeleting(false)
    if (problem !== null)
      return toast({
        title: t('closedShifts.error'),
        description: problem || t('closedShifts.notRemoved'),
        variant: 'destructive',
      })
    toast({ title: t('closedShifts.removed'), description: t('closedShifts.removedText') })
    onClose()
    onDeleted()
  }
  return (
    <AlertDialog open={Boolean(shiftId)} onOpenChange={(isOpen) => !isOpen && !isDeleting && onClose()}>
      <AlertDialogContent>
        <AlertDialogHeader>
          <AlertDialogTitle>{t('closedShifts.removeTitle')}</AlertDialogTitle>
          <AlertDialogDescription>{t('closedShifts.removeText')}</AlertDialogDescription>
        </AlertDialogHeader>
        <AlertDialogFooter>
          <Button disabled={isDeleting} onClick={onClose}>
            {t('closedShifts.cancel')}
          </Button>
          <Button variant="danger" busy={isDeleting} onClick={remove}>
            {t('closedShifts.removeShift')}
          </Button>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  )
}
