/*
 * Lists unread HACCP alerts with their message, branch, time and severity, and links them to the
 * alerts of their branch. The foot below tells how many more there are and leads to the module,
 * for users who may open it.
 */
import { Link } from 'react-router'
import { formatDayAndClock } from '@/core/dates'
import { useUserBranches } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Matter, Matters } from '@/core/ui'
import { useMayOpen } from '../../useMayOpen'
import type { UnreadAlerts } from './widget'

const HACCP = '/dashboard/haccp'

export function HaccpAlertsWidget({ data: { alerts, total } }: { data: UnreadAlerts }) {
  const { t } = useLanguage()
  const mayOpen = useMayOpen()(HACCP)
  const { accessibleBranches } = useUserBranches({ moduleName: 'haccp', includeInactive: false })
  // An alert gets a link only if the module may be opened and its branch is among those the user
  // can access. A null branch matches none, so that alert stays without a link.
  const placeOf = (branch: string | null) =>
    mayOpen && accessibleBranches.some(({ id }) => id === branch) ? `${HACCP}?tab=alerts&branch=${branch}` : undefined
  // Any severity but 'critical' is shown as a warning. With 5 alerts out of 12 the foot tells of 7
  // more, and it is left out when it would have neither a number nor a link.
  return (
    <>
      <Matters aria-label={t('haccp.alertsWidgetTitle')}>
        {alerts.map(({ id, title, message, severity, created_at, branch_id, branches }) => (
          <Matter key={id} tone={severity === 'critical' ? 'wrong' : 'wait'} title={title} to={placeOf(branch_id)}>
            <span className="k-widget__line">{message}</span>
            <small>
              {branches && `${branches.name} · `}
              {formatDayAndClock(created_at)} · {t(severity === 'critical' ? 'haccp.isCritical' : 'haccp.isWarning')}
            </small>
          </Matter>
        ))}
      </Matters>
      {(mayOpen || total > alerts.length) && (
        <div className="k-widget__foot">
          {total > alerts.length && <span>{t('haccp.moreAlerts', { count: total - alerts.length })}</span>}
          {mayOpen && <Link to={HACCP}>{t('haccp.goToModule')}</Link>}
        </div>
      )}
    </>
  )
}
