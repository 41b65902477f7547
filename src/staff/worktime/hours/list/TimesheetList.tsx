/*
 * Shows one page of timesheets as a table with a pager, from the query result and page number that
 * the parent holds. Each row links to the form and takes the parent's `parameters` along in the
 * address. Pay is not read from the row as a sum: the base and the total both come from `payOf`,
 * so the two columns agree. The column with the link to a profile is added only for users who may
 * view employees.
 */
import { shortDay } from '@/core/dates'
import { SmartphoneNfc, TriangleAlert, UserRound } from 'lucide-react'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Badge, ButtonLink, type Column, EmptyState, formatAmount, Pages, Table } from '@/core/ui'
import { paidBy, payOf } from '../../hoursOf'
import { type Timesheet, type useTimesheets, WORK_HOURS_PAGE_SIZE } from '../useTimesheets'

/**
 * Cuts the hour and minute out of the text without any conversion of time zones:
 * "2026-06-18T08:00:41" gives "08:00".
 */
const timeOf = (at: string) => at.slice(11, 16)

/** What somebody must know before he believes an entry. */
function Marks({ entry }: { entry: Timesheet }) {
  const { t } = useLanguage()
  // One NFC badge stands for the whole entry, whether the arrival, the departure or both were
  // scanned. The note is cut to the width of the cell and hidden on narrow screens; its title
  // keeps the full text.
  return (
    <span className="inline-flex flex-wrap items-center gap-x-4 gap-y-0.5 lg:py-1 max-lg:justify-end lg:max-w-48">
      {(entry.clock_in_method === 'nfc' || entry.clock_out_method === 'nfc') && <Badge icon={SmartphoneNfc}>NFC</Badge>}
      {entry.device_changed && (
        <Badge tone="wait" icon={TriangleAlert}>
          {t('workHoursPage.deviceChanged')}
        </Badge>
      )}
      {entry.manually_edited && <Badge tone="wrong">{t('workHoursPage.manuallyEdited')}</Badge>}
      {entry.notes && (
        <span className="max-w-full truncate text-sm text-soft max-lg:hidden" title={entry.notes}>
          {entry.notes}
        </span>
      )}
    </span>
  )
}

/** Stretches of work, each opening its form. */
export function TimesheetList({
  from,
  page,
  onPageChange,
  parameters,
}: {
  from: ReturnType<typeof useTimesheets>
  page: number
  onPageChange: (page: number) => void
  /** What the page shows, for the form's way back. */
  parameters: string
}) {
  const { t } = useLanguage()
  const seesEmployees = usePermissions().hasModulePermission('employees', 'view')
  const columns: Column<Timesheet>[] = [
    {
      key: 'employee',
      head: t('workHoursPage.employee'),
      phone: 'title',
      cell: ({ user_name }) => user_name,
    },
    {
      key: 'date',
      head: t('workHoursPage.date'),
      phone: 'meta',
      // The day of arrival counts: a night from 12 June 22:00 to 13 June 06:00 is listed under the
      // 12th.
      cell: ({ clock_in }) => shortDay(clock_in.slice(0, 10)),
    },
    { key: 'arrival', head: t('workHoursPage.arrival'), phone: 'meta', cell: ({ clock_in }) => timeOf(clock_in) },
    {
      key: 'departure',
      head: t('workHoursPage.departure'),
      phone: 'meta',
      before: '–',
      // An entry that is still open has no departure, and `timeOf` cannot slice null.
      cell: ({ clock_out }) => clock_out && timeOf(clock_out),
    },
    {
      key: 'hours',
      head: t('workHoursPage.hours'),
      number: true,
      phone: 'meta',
      // Compared with null and not by truth, so that an entry of 0 hours shows its zero while one
      // without hours stays blank.
      cell: ({ total_hours }) => (total_hours !== null ? `${formatAmount(total_hours)} h` : null),
    },
    {
      key: 'rate',
      head: t('workHoursPage.rate'),
      wide: true,
      cell: ({ rate_name }) => rate_name,
      second: ({ hourly_rate }) => hourly_rate !== null && `${formatAmount(hourly_rate)} zł/h`,
    },
    {
      key: 'base',
      head: t('workHoursPage.baseEarnings'),
      money: true,
      wide: true,
      // A base of 0, as with pay by the month, leaves the cell empty instead of showing a zero.
      cell: (entry) => payOf(entry).base || null,
      second: ({ bonus_amount }) =>
        bonus_amount !== null &&
        bonus_amount > 0 && (
          <span title={t('workHoursPage.bonusAmount')}>
            <span className="k-sr">{t('workHoursPage.bonusAmount')}</span> +{formatAmount(bonus_amount)}
          </span>
        ),
    },
    {
      key: 'total',
      head: t('workHoursPage.totalEarnings'),
      money: true,
      phone: 'sum',
      cell: (entry) => <b>{formatAmount(payOf(entry).total)}</b>,
      // Without a payment method nothing is shown; one that `paidBy` does not recognise is
      // labelled as a transfer.
      second: ({ payment_method }) => payment_method && t(`workHoursPage.${paidBy(payment_method) ?? 'transfer'}`),
    },
    {
      key: 'notes',
      head: t('workHoursPage.notes'),
      phone: 'state',
      className: 'text-left',
      cell: (entry) => <Marks entry={entry} />,
    },
  ]
  // Pushed after the others are listed, so it stands last.
  if (seesEmployees)
    columns.push({
      key: 'profile',
      head: t('workHoursPage.profile'),
      tools: true,
      cell: ({ user_id }) => (
        <ButtonLink
          variant="plain"
          className="k-btn--icon"
          aria-label={t('workHoursPage.profile')}
          title={t('workHoursPage.profile')}
          to={`/dashboard/employees/${user_id}`}
        >
          <UserRound aria-hidden />
        </ButtonLink>
      ),
    })
  return (
    <>
      <Table
        aria-label={t('workHoursPage.workEntries')}
        rows={from.data?.rows}
        from={from}
        columns={columns}
        rowKey={({ timesheet_id }) => timesheet_id}
        to={({ timesheet_id }) => `/dashboard/work-hours/form?edit=${timesheet_id}&${parameters}`}
        empty={<EmptyState title={t('workHoursPage.noEntries')}>{t('workHoursPage.noEntriesText')}</EmptyState>}
      />
      <Pages
        from={from}
        page={page}
        pageSize={WORK_HOURS_PAGE_SIZE}
        total={from.data?.total ?? 0}
        onPageChange={onPageChange}
      />
    </>
  )
}
