/*
 * Draws critical and warning severities as toned badges and info as plain text; an unknown
 * severity appears just as it came.
 */
import { useLanguage } from '@/core/texts'
import { Badge } from '@/core/ui'

export function AlertSeverityBadge({ severity }: { severity: string }) {
  const { t } = useLanguage()
  if (severity === 'critical') return <Badge tone="wrong">{t('haccp.criticalSeverity')}</Badge>
  if (severity === 'warning') return <Badge tone="wait">{t('haccp.warningSeverity')}</Badge>
  return severity === 'info' ? t('haccp.infoSeverity') : severity
}
