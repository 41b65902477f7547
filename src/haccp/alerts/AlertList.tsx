/*
 * Lists the company's alerts page by page, with a filter, counts and the ways to mark alerts read
 * or resolve them. The filter and page live in the view from useAlerts, which also gives the rows;
 * the writes come from useAlertWrites. Marking as read is written straight from the row, while
 * resolving first opens the drawer, where a note can be added. The tools that write are drawn only
 * for those who may edit.
 */
import { Check, CheckCheck } from 'lucide-react'
import { useState } from 'react'
import { formatMoment } from '@/core/dates'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  Button,
  type Column,
  EmptyState,
  Figures,
  IconButton,
  Pages,
  PageTools,
  Select,
  Stat,
  Table,
  useSettledPress,
} from '@/core/ui'
import { REGISTER_PAGE_SIZE } from '../registers/period'
import { AlertDrawer } from './AlertDrawer'
import { AlertSeverityBadge } from './AlertSeverityBadge'
import { alertIcon, alertTypes } from './kinds'
import { type HaccpAlert, useAlerts, useAlertWrites } from './useAlerts'

/** What needs somebody's attention in any branch of the company. */
export function AlertList() {
  const { t } = useLanguage()
  const { canEdit } = useModulePermissions('haccp')
  const { view, alerts } = useAlerts()
  const { markAlertRead, markAllAlertsRead } = useAlertWrites()
  // Holds the row itself and not its id, so the drawer keeps its alert even when a fresh list no
  // longer contains it, as happens once a resolved alert leaves the unresolved filter.
  const [opened, open] = useState<HaccpAlert | null>(null)
  // Empty until the rows arrive. On an empty list every() is true, so the button that marks all as
  // read stays disabled, and the total given to the pages falls back to 0. Otherwise the total is
  // read from the first row, as total_count comes with the rows.
  const shown = alerts.data ?? []
  // Gets the ids in the order they stand on screen. Its handler sits on the capture phase around
  // the table, so it sees a click before the buttons and rows inside do.
  const { dropMistaken } = useSettledPress(shown.map(({ id }) => id))

  const columns: Column<HaccpAlert>[] = [
    {
      key: 'icon',
      head: '',
      cell: ({ alert_type }) => {
        const Icon = alertIcon(alert_type)
        return <Icon className="size-5 text-soft" aria-hidden />
      },
    },
    {
      key: 'date',
      head: t('common.date'),
      phone: 'meta',
      // Below the lg width the branch follows the date on the same line; from there on that copy
      // is hidden, and the second entry names the branch.
      cell: ({ created_at, branch_name }) => (
        <>
          {formatMoment(created_at)}
          {branch_name && <span className="lg:hidden"> · {branch_name}</span>}
        </>
      ),
      second: ({ branch_name }) => branch_name,
    },
    {
      key: 'title',
      head: t('common.title'),
      phone: 'title',
      // An unread title keeps the weight of its cell; a read one is set back to normal, so the two
      // can be told apart in the list.
      cell: ({ title, is_read }) => (is_read ? <span className="font-normal">{title}</span> : title),
      second: ({ message }) => message,
    },
    {
      key: 'type',
      head: t('haccp.alertType'),
      wide: true,
      cell: ({ alert_type }) => t(alertTypes, alert_type),
    },
    {
      key: 'priority',
      head: t('haccp.priority'),
      phone: 'state',
      cell: ({ severity }) => <AlertSeverityBadge severity={severity} />,
    },
    {
      key: 'status',
      head: t('haccp.statusCol'),
      wide: true,
      phone: 'meta',
      cell: ({ is_resolved }) => t(is_resolved ? 'haccp.resolved' : 'haccp.activeAlert'),
    },
    {
      key: 'tools',
      head: t('common.actions'),
      tools: true,
      // Read and resolved are separate states, so the two buttons come and go independently: an
      // alert that is read but unresolved still offers the second one.
      cell: (alert) =>
        canEdit && (
          <span className="flex justify-end gap-1">
            {!alert.is_read && (
              <IconButton icon={Check} label={t('haccp.read')} onClick={() => markAlertRead(alert.id)} />
            )}
            {!alert.is_resolved && <Button onClick={() => open(alert)}>{t('haccp.resolve')}</Button>}
          </span>
        ),
    },
  ]
  return (
    <>
      <PageTools
        filters={
          <Select
            aria-label={t('haccp.filter')}
            value={view.filter}
            onValueChange={view.setFilter}
            options={[
              { value: 'unresolved', label: t('haccp.unresolvedFilter') },
              { value: 'unread', label: t('haccp.unreadFilter') },
              { value: 'all', label: t('haccp.all') },
            ]}
          />
        }
        second={
          canEdit && (
            <Button icon={CheckCheck} disabled={shown.every(({ is_read }) => is_read)} onClick={markAllAlertsRead}>
              {t('haccp.markAllAsRead')}
            </Button>
          )
        }
      />
      <div className="max-md:hidden">
        <Counts alerts={alerts.data} />
      </div>
      <div onClickCapture={dropMistaken}>
        <Table
          aria-label={t('haccp.alertsList')}
          rows={alerts.data}
          from={alerts}
          columns={columns}
          onOpen={open}
          empty={<EmptyState title={t('haccp.noAlerts')}>{t('haccp.alertsMonitoring')}</EmptyState>}
        />
      </div>
      <Pages
        from={alerts}
        page={view.page}
        pageSize={REGISTER_PAGE_SIZE}
        total={shown[0]?.total_count ?? 0}
        onPageChange={view.setPage}
      />
      <AlertDrawer alert={opened} onClose={() => open(null)} />
    </>
  )
}

/** Of the alerts in sight; they keep their place while these are on their way. */
function Counts({ alerts }: { alerts: HaccpAlert[] | undefined }) {
  const { t } = useLanguage()
  // Gives a dash while there is no data and a number afterwards. A loaded but empty list gives 0,
  // which ?? lets through where || would turn it into the dash.
  const number = (is: (alert: HaccpAlert) => boolean) => alerts?.filter(is).length ?? '—'
  // Counts only what is still unresolved: of three critical alerts in the list with one resolved,
  // it gives 2. The figures cover the rows handed in, not the total over the pages.
  const waiting = (severity: string) => number((alert) => alert.severity === severity && !alert.is_resolved)
  // May be the dash. Number('—') is NaN and NaN > 0 is false, so the figure gets no warning tone
  // before the data is there.
  const critical = waiting('critical')
  return (
    <Figures lead>
      <Stat label={t('haccp.critical')} value={critical} tone={Number(critical) > 0 ? 'wrong' : undefined} hero />
      <Stat label={t('haccp.warnings')} value={waiting('warning')} />
      <Stat label={t('haccp.unreadAlerts')} value={number(({ is_read }) => !is_read)} />
      <Stat label={t('haccp.total')} value={number(() => true)} />
    </Figures>
  )
}
