/*
 * Shows open and closed shifts in one table and leads from a row to a closed shift's dialog, an
 * open shift's preview or the question before a deletion. The rows come from props, while the full
 * record of a picked shift is queried by its id, and the dialog is mounted only once that record
 * is there. `opened` and `doomed` are separate states, so the question can be asked while the
 * dialog is still open. After an edit or a deletion the parent is told through `onRefresh`,
 * because the lists belong to it.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { Pencil, ReceiptText, Trash2 } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { newestRow } from '@/core/queries'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { ActionMenu, DropdownMenuItem, EmptyState, ErrorState, Spinner, Table } from '@/core/ui'
import { dayTitle } from '../dayTitle'
import { type ActiveShiftRow, type ClosedShiftRow, inOrder, openRows, type OwnStats, type ShiftRow } from './rows'
import { DeleteQuestion } from './DeleteQuestion'
import { shiftColumns } from './shiftColumns'

/**
 * The dynamic import keeps the dialog's code out of what the list itself has to load.
 */
const ClosedShiftDialog = afterPage(async () => (await import('./review/ClosedShiftDialog')).ClosedShiftDialog)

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
  /** What one does where there are no shifts. */
  wayOn?: ReactNode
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
  wayOn,
}: ClosedShiftsListProps) {
  const language = useLanguage()
  const { t, count } = language
  const queryClient = useQueryClient()
  // Holds closed shifts only, since open ones go to the preview callbacks. Switching from view to
  // edit keeps the id, so the same query and the same mounted dialog carry on.
  const [opened, setOpened] = useState<{ id: string; mode: 'view' | 'edit' } | null>(null)
  const [doomed, setDoomed] = useState<string | null>(null)

  // The id is part of the key, so each shift has its own cache entry and a late answer for one
  // cannot appear under another.
  const detailKey = ['closed-shift-detail', opened?.id]
  const detail = useQuery({
    queryKey: detailKey,
    // `opened!` holds because the query is disabled while nothing is opened, and the retry button,
    // whose `refetch` ignores `enabled`, is rendered only with `opened` set.
    queryFn: () => newestRow('pos_cashier_shifts', opened!.id),
    enabled: Boolean(opened),
  })

  // The own shift comes without a user, so the current user's id and a translated label are filled
  // in here.
  const own = ownActiveShift && {
    id: ownActiveShift.id,
    opened_at: ownActiveShift.opened_at,
    opening_cash: ownActiveShift.opening_cash,
    user_id: currentUserId ?? '',
    user_name: t('closedShifts.own'),
  }
  const rows = inOrder(shifts, openRows(activeShifts, own ?? null, ownShiftStats ?? null))
  // A closed row opens in view mode. An open row of the current user goes to `onPreviewOwnShift`
  // if that was given; any other open row hands its id to `onPreviewActiveShift`, and without that
  // callback nothing happens.
  const open = (row: ShiftRow) => {
    if (!row.isOpen) return setOpened({ id: row.id, mode: 'view' })
    if (row.user_id === currentUserId && onPreviewOwnShift) onPreviewOwnShift()
    else onPreviewActiveShift?.(row.id)
  }
  const inDay = (day: string) => rows.filter((row) => row.day === day).length

  // Has to stay below the hooks: returning before them would change their number between renders,
  // which React does not allow.
  if (loading) return <Spinner />
  // The error gives way to data already held, so a failed refetch leaves the dialog in place.
  // `isPaused` is checked too, because a query waiting for the network has not failed and would
  // otherwise show nothing.
  return (
    <>
      {opened && (detail.isError || detail.isPaused) && !detail.data && (
        <ErrorState onRetry={() => void detail.refetch()} />
      )}
      <Table
        aria-label={t('closedShifts.list')}
        rows={rows}
        columns={[
          ...shiftColumns(language),
          {
            key: 'actions',
            head: t('closedShifts.actions'),
            tools: true,
            // The spinner replaces the menu of the opened row during the first fetch and also
            // during later refetches.
            cell: (row) =>
              opened?.id === row.id && detail.isFetching ? (
                <Spinner />
              ) : (
                isManager &&
                !row.isOpen && (
                  <ActionMenu>
                    <DropdownMenuItem icon={Pencil} onClick={() => setOpened({ id: row.id, mode: 'edit' })}>
                      {t('closedShifts.edit')}
                    </DropdownMenuItem>
                    <DropdownMenuItem icon={Trash2} danger onClick={() => setDoomed(row.id)}>
                      {t('closedShifts.remove')}
                    </DropdownMenuItem>
                  </ActionMenu>
                )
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
        empty={
          <EmptyState icon={ReceiptText} title={t('closedShifts.none')} action={wayOn}>
            {t('closedShifts.noneText')}
          </EmptyState>
        }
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
            // The list and the detail record are separate copies, so both are renewed; awaiting
            // the second keeps the caller waiting until the dialog's record has been refetched.
            onRefresh()
            await queryClient.invalidateQueries({ queryKey: detailKey })
          }}
        />
      )}
      <DeleteQuestion
        shiftId={doomed}
        onClose={() => setDoomed(null)}
        onDeleted={() => {
          // `DeleteQuestion` calls `onClose` first, but this closure still holds the `doomed` of
          // its own render, so the comparison works. Without it the dialog would stay open on a
          // deleted shift.
          if (opened?.id === doomed) setOpened(null)
          onRefresh()
        }}
      />
    </>
  )
}
