/*
 * Shows a paged table of daily reports, grouped by day, with filters, a delete button for drafts
 * and a way to start a new one. useDailyReports holds the page, the filters and the query; this
 * screen passes its setters to the header, the filters and the pager, and each change there leads
 * to another query. Permissions decide which buttons appear. After a deletion the cached lists are
 * invalidated, which makes the table load again.
 */
import { useQueryClient } from '@tanstack/react-query'
import { CalendarDays, Plus, Trash2 } from 'lucide-react'
import { usePermissions } from '@/core/permissions'
import { failureOf } from '@/core/queries'
import { documentationLink } from '@/core/routes/documentationLink'
import { useLanguage } from '@/core/texts'
import {
  Banner,
  ButtonLink,
  type Column,
  confirm,
  EmptyState,
  formatAmount,
  IconButton,
  notify,
  PageHeader,
  Pages,
  Table,
} from '@/core/ui'
import { dayTitle } from '../../dayTitle'
import { deleteReport } from '../deleteReport'
import { CashCell, DeliveryShare, Remarks, ReportTitle } from './cells'
import { Stations } from '../stations/Stations'
import { Filters } from './Filters'
import { type DailyReportListItem, REPORTS_PAGE_SIZE, useDailyReports } from './useDailyReports'

/**
 * Used by the header button and by the one in the empty list, which both appear only to somebody
 * who may create reports.
 */
const newReport = '/dashboard/daily-reports/new'

/** The close-of-day reports by day, newest first. */
export default function DailyReports() {
  // Kept whole as well as taken apart, because dayTitle needs the language object itself.
  const language = useLanguage()
  const { t, count } = language
  const { hasModulePermission } = usePermissions()
  // limit is read in three ways below: 0 shows that access is blocked, another number shows how
  // many days back one may look, and no value shows no banner.
  const { list, page, setPage, limit, earliest, filters, narrow, branches } = useDailyReports()
  const queryClient = useQueryClient()
  const mayCreate = hasModulePermission('daily_reports', 'create')
  const mayDelete = hasModulePermission('daily_reports', 'delete')
  // Undefined until the first answer is there. groupBy may assert it, as the rows it is given come
  // from this very array.
  const reports = list.data?.reports

  // Asks first, then deletes, then has the list loaded anew. Nothing is taken out of the table by
  // hand, so the row stays until the fresh answer arrives.
  const remove = async (report: DailyReportListItem) => {
    const isSure = await confirm({
      title: t('dailyReports.deleteConfirmTitle'),
      text: t('dailyReports.deleteConfirmDescription'),
      action: t('dailyReports.deleteReportButton'),
    })
    // Leaves before the try, so that a refusal neither notifies nor reloads.
    if (!isSure) return
    try {
      await deleteReport(report.id)
      notify.success(t('dailyReports.reportDeleted'))
    } catch (error) {
      // The console gets the raw error, the user the text that failureOf makes of it.
      console.error('Delete draft error:', error)
      notify.error(failureOf(error))
    }
    // Runs after a failure too, when the list on screen may no longer match what is stored. The
    // key is only the first part of the one in useDailyReports, and so matches every cached page
    // and combination of filters.
    await queryClient.invalidateQueries({ queryKey: ['daily-reports-paginated'] })
  }

  // Built anew on each render, because the cells depend on the language and on mayDelete. cell
  // gives the main content of a column and second what accompanies it.
  const columns: Column<DailyReportListItem>[] = [
    {
      key: 'branch',
      head: t('common.branch'),
      phone: 'title',
      cell: (report) => <ReportTitle report={report} />,
      second: (report) => <Remarks report={report} />,
    },
    {
      key: 'fiscal',
      head: t('dailyReports.fiscalReport'),
      money: true,
      phone: 'sum',
      cell: ({ fiscal_report_amount }) => fiscal_report_amount,
    },
    {
      key: 'card',
      head: t('dailyReports.cardTerminal'),
      money: true,
      cell: ({ card_terminal_amount }) => card_terminal_amount,
    },
    {
      key: 'delivery',
      head: t('dailyReports.deliveryPlatforms'),
      money: true,
      cell: ({ total_delivery_sales }) => total_delivery_sales,
      // The share refers to the fiscal amount of the same report, not to the sum of the page.
      second: (report) => <DeliveryShare report={report} />,
    },
    {
      key: 'expenses',
      head: t('dailyReports.expenses'),
      money: true,
      cell: ({ cash_register_expenses }) => cash_register_expenses,
      // Gives false where nothing went to a safe, so that no "0" is written under the expenses.
      second: ({ safe_transfer_amount: safe }) => safe > 0 && `${t('dailyReports.safeShort')} ${formatAmount(safe)}`,
    },
    {
      key: 'cash',
      head: t('dailyReports.register'),
      money: true,
      phone: 'state',
      // A draft whose count is missing or 0 leaves the cell empty, since counting may still be to
      // come. With any other status CashCell is shown, and says so if nothing was counted.
      cell: (report) => (report.status === 'draft' && !report.counted_cash ? null : <CashCell report={report} />),
    },
    {
      key: 'tools',
      head: t('common.delete'),
      tools: true,
      // Both conditions are needed: the permission to delete, and a report that is still a draft.
      // Any other status gets no button, whatever the permission.
      cell: (report) =>
        mayDelete &&
        report.status === 'draft' && (
          <IconButton icon={Trash2} label={t('dailyReports.deleteReportButton')} onClick={() => remove(report)} />
        ),
    },
  ]
  return (
    <>
      <PageHeader
        title={t('dailyReports.title')}
        documentation={documentationLink('/dokumentacja/raporty-dzienne-przeglad', t('dailyReports.documentation'))}
        branch={{
          branches,
          value: filters.branch,
          any: true,
          // A station belongs to one branch, so it is cleared along with it; a kept one would go
          // on filtering for a place that the new branch does not have.
          onValueChange: (branch) => narrow({ branch, station: null }),
        }}
        period={{
          value: filters.from && filters.to ? { from: filters.from, to: filters.to } : null,
          clearable: true,
          min: earliest ?? undefined,
          // Clearing the period hands over null, which becomes two open ends. Where a limit
          // applies, useDailyReports puts the earliest permitted day back as the start.
          onValueChange: (days) => narrow(days ?? { from: null, to: null }),
        }}
        filters={<Filters {...{ filters, narrow, branches }} />}
        tools={hasModulePermission('branches', 'edit') && <Stations branches={branches} />}
        action={
          mayCreate && (
            <ButtonLink variant="primary" icon={Plus} to={newReport}>
              {t('dailyReports.addReport')}
            </ButtonLink>
          )
        }
      />
      {limit === 0 && <Banner tone="wrong">{t('dailyReports.accessBlocked')}</Banner>}
      {Boolean(limit) && <Banner tone="wait">{t('dailyReports.dateRangeLimitInfo', { days: limit! })}</Banner>}
      <Table
        aria-label={t('dailyReports.title')}
        rows={reports}
        from={list}
        columns={columns}
        to={({ id }) => `/dashboard/daily-reports/${id}/edit`}
        groupBy={({ report_date }) => ({
          key: report_date,
          title: dayTitle(report_date, language),
          count: count(reports!.filter((other) => other.report_date === report_date).length, 'dailyReports.reports'),
        })}
        empty={
          <EmptyState
            icon={CalendarDays}
            title={t('dailyReports.noReports')}
            action={mayCreate && <ButtonLink to={newReport}>{t('dailyReports.addReport')}</ButtonLink>}
          >
            {t('dailyReports.noReportsDescription')}
          </EmptyState>
        }
      />
      <Pages
        from={list}
        page={page}
        pageSize={REPORTS_PAGE_SIZE}
        total={list.data?.total ?? 0}
        onPageChange={setPage}
      />
    </>
  )
}
