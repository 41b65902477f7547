/*
 * Reads confirmations for one or more branches and a span of days, and shows them in a table
 * grouped by day. The props become the filter of useConfirmations, whose rows pass through inOrder
 * before they reach the table. A single piece of state, opened, decides which of the dialogs
 * Preview, Correction and Removal is up and for which report. Once a correction or removal
 * succeeds, reload invalidates the shared query key and the list is read again. The page number
 * belongs to the parent: the buttons only ask for another one.
 */
import { useQueryClient } from '@tanstack/react-query'
import { Eye, Image, Images, Pencil, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { formatClock } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Button, type Column, EmptyState, formatMoney, IconButton, Table, useLast } from '@/core/ui'
import { dayTitle } from '../dayTitle'
import { CONFIRMATIONS_KEY, type FiscalConfirmationRow, useConfirmations } from './confirmations'
import { Correction } from './Correction'
import { Difference } from './Difference'
import { Preview } from './Preview'
import { Removal } from './Removal'

export interface FiscalConfirmationsListProps {
  branchId?: string
  /** several branches, in place of the one */
  branchIds?: readonly string[]
  /**
   * Read only when more than one branch is listed.
   */
  branchNameMap?: ReadonlyMap<string, string>
  dateFrom: string
  dateTo: string
  /** may correct and delete what others have confirmed */
  isManager: boolean
  /**
   * Matched against confirmed_by to find the reports whose photos this person may change.
   */
  currentUserId?: string
  /** counts from 1 */
  page?: number
  /** with `onPageChange`, cuts the list into pages */
  pageSize?: number
  onPageChange?: (page: number) => void
  /** only what this person has confirmed */
  cashierFilter?: string
}

/** Confirmed daily reports of fiscal printers, by day: beside each stands what the till has sold. */
export function FiscalConfirmationsList(props: FiscalConfirmationsListProps) {
  const { branchId, branchNameMap, dateFrom, dateTo, isManager, currentUserId, cashierFilter } = props
  const { page = 1, pageSize, onPageChange } = props
  const language = useLanguage()
  const { t, count } = language
  const queryClient = useQueryClient()
  // branchIds wins even when it is empty, since ?? falls back only on null or undefined. With
  // neither prop the list is empty and the query stays disabled.
  const branches = props.branchIds ?? (branchId ? [branchId] : [])
  // Both are needed; a pageSize of 0 counts as not set.
  const isPaged = Boolean(pageSize && onPageChange)
  // A null page makes the query read every matching report, and then the pageSize of 0 is not
  // used.
  const list = useConfirmations({
    branches,
    dateFrom,
    dateTo,
    cashier: cashierFilter,
    page: isPaged ? page : null,
    pageSize: pageSize ?? 0,
  })
  // While a new filter or page loads, the query still offers the former rows as a placeholder.
  // They are withheld here so that old reports do not stand under new dates; list.data itself
  // still feeds the page count, so the navigation does not vanish meanwhile.
  const found = list.isPlaceholderData ? undefined : list.data?.rows
  // Without branches the query never runs, so an empty array stands in for rows that would stay
  // undefined.
  const rows = branches.length === 0 ? [] : inOrder(found, branches.length > 1 ? branchNameMap : undefined)
  // 41 reports at 20 a page give ceil(2.05) = 3 pages. A total of 0 is raised to 1, which hides
  // the navigation.
  const pages = isPaged && list.data ? Math.max(1, Math.ceil(list.data.total / pageSize!)) : 1

  // One state for all three dialogs, so at most one is open: choosing edit in the preview replaces
  // the preview.
  const [opened, setOpened] = useState<{ as: 'preview' | 'edit' | 'remove'; report: FiscalConfirmationRow } | null>(
    null,
  )
  const open = (as: 'preview' | 'edit' | 'remove') => (report: FiscalConfirmationRow) => setOpened({ as, report })
  const close = () => setOpened(null)
  // The dialogs take their report from last but their open flag from opened, so a closing dialog
  // need not lose its content the moment opened turns null.
  const last = useLast(opened)
  // A missing confirmed_by becomes '', which does not equal an undefined currentUserId, so two
  // missing ids are not taken for a match.
  const canEdit = (report: FiscalConfirmationRow) => isManager || (report.confirmed_by ?? '') === currentUserId
  // The key is a prefix of every list's key, so this reaches all cached filters and pages, not
  // just the one on screen.
  const reload = () => queryClient.invalidateQueries({ queryKey: CONFIRMATIONS_KEY })

  const columns: Column<FiscalConfirmationRow>[] = [
    {
      key: 'cashier',
      head: t('fiscalConfirmations.cashier'),
      phone: 'title',
      cell: ({ confirmer_name }) => confirmer_name,
      second: ({ branch_name, register_name, photo_urls, confirmed_at }) => (
        <>
          {[branch_name, register_name].filter(Boolean).join(' · ')}
          {photo_urls.length > 0 && (
            <Image aria-label={t('fiscalConfirmations.hasPhotos')} className="mx-1 inline size-4 align-text-bottom" />
          )}{' '}
          {formatClock(confirmed_at)}
        </>
      ),
    },
    {
      key: 'pos',
      head: t('fiscalConfirmations.posAmount'),
      money: true,
      cell: ({ pos_calculated_amount }) => formatMoney(pos_calculated_amount),
    },
    {
      key: 'fiscal',
      head: t('fiscalConfirmations.fiscalAmount'),
      money: true,
      phone: 'sum',
      cell: ({ fiscal_amount }) => formatMoney(fiscal_amount),
    },
    {
      key: 'difference',
      head: t('fiscalConfirmations.difference'),
      money: true,
      phone: 'state',
      cell: (report) => <Difference report={report} agrees="OK" />,
    },
    {
      key: 'actions',
      head: t('fiscalConfirmations.actions'),
      tools: true,
      // Both edit buttons open the same Correction dialog; its photosOnly flag, set from
      // isManager, limits what a cashier finds there.
      cell: (report) => (
        <span className="flex justify-end">
          <IconButton icon={Eye} label={t('fiscalConfirmations.preview')} onClick={() => open('preview')(report)} />
          {isManager ? (
            <>
              <IconButton icon={Pencil} label={t('fiscalConfirmations.edit')} onClick={() => open('edit')(report)} />
              <IconButton
                icon={Trash2}
                label={t('fiscalConfirmations.remove')}
                className="text-red"
                onClick={() => open('remove')(report)}
              />
            </>
          ) : (
            canEdit(report) && (
              <IconButton
                icon={Images}
                label={t('fiscalConfirmations.editPhotos')}
                onClick={() => open('edit')(report)}
              />
            )
          )}
        </span>
      ),
    },
  ]

  // The count in a day's heading covers the loaded rows only: a day split between two pages shows
  // its share on each. The total in the navigation comes from the backend and spans all pages.
  return (
    <>
      <Table
        rows={rows}
        from={list}
        columns={columns}
        groupBy={({ report_date }) => ({
          key: report_date,
          title: dayTitle(report_date, language),
          count: count(
            rows!.filter((other) => other.report_date === report_date).length,
            'fiscalConfirmations.reports',
          ),
        })}
        onOpen={open('preview')}
        empty={<EmptyState title={t('fiscalConfirmations.empty')} />}
      />
      {pages > 1 && (
        <nav className="flex flex-wrap items-center justify-between gap-2 pt-4">
          <Button disabled={page <= 1} onClick={() => onPageChange!(page - 1)}>
            {t('fiscalConfirmations.previous')}
          </Button>
          <span aria-live="polite">
            {t('fiscalConfirmations.page', {
              page,
              pages,
              reports: count(list.data!.total, 'fiscalConfirmations.reports'),
            })}
          </span>
          <Button disabled={page >= pages} onClick={() => onPageChange!(page + 1)}>
            {t('fiscalConfirmations.next')}
          </Button>
        </nav>
      )}
      {last && (
        <>
          <Preview
            open={opened?.as === 'preview'}
            report={last.report}
            canEdit={canEdit(last.report)}
            onEdit={() => open('edit')(last.report)}
            onRemove={isManager ? () => open('remove')(last.report) : undefined}
            onClose={close}
          />
          <Correction
            open={opened?.as === 'edit'}
            report={last.report}
            photosOnly={!isManager}
            onClose={close}
            onSaved={reload}
          />
          <Removal open={opened?.as === 'remove'} report={last.report} onClose={close} onRemoved={reload} />
        </>
      )}
    </>
  )
}

/** Newest day first, as they were read; of several branches, each day's reports stand together by branch. */
function inOrder(
  rows: FiscalConfirmationRow[] | undefined,
  names: ReadonlyMap<string, string> | undefined,
): FiscalConfirmationRow[] | undefined {
  // Without names the backend's order is kept as it is.
  if (!names) return rows
  // The map builds new rows in a new array, so the sort does not touch the query cache. Sorting is
  // stable, so reports of the same day and branch keep their order, latest confirmation first. A
  // branch without a name sorts as '', ahead of the named ones. With pages, only the rows of the
  // current page are arranged.
  return rows
    ?.map((row) => ({ ...row, branch_name: names.get(row.branch_id) }))
    .sort(
      (one, other) =>
        other.report_date.localeCompare(one.report_date) ||
        (one.branch_name ?? '').localeCompare(other.branch_name ?? '', 'pl'),
    )
}
