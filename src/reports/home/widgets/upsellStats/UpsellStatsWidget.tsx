/*
 * Draws a section for each configuration, with the team's table, the user's own figures or both,
 * depending on which of them the data carries. A single configuration has its threshold in the
 * header; several have their name and threshold in their own sections, divided by a line.
 */
import { useLanguage } from '@/core/texts'
import { formatNumber } from '@/core/ui'
import { WidgetSection } from '../../grid/WidgetSection'
import { MyUpsellStats } from './MyUpsellStats'
import type { ConfigurationUpselling } from './upselling'
import { UpsellTeamTable } from './UpsellTeamTable'

/** How often each of the company's rules was followed: by everybody for managers, by himself for anybody else. */
export function UpsellStatsWidget({ data: configurations }: { data: ConfigurationUpselling[] }) {
  const { t } = useLanguage()
  const [first] = configurations
  // Only the first configuration is looked at, so the title and link rely on all of them agreeing
  // about team. An empty array still counts as a team; null, or no configuration at all, does not.
  const isManager = Boolean(first?.team)
  const threshold = (percent: number) => `${t('dashboard.upsell.threshold')} ${formatNumber(percent)}%`
  return (
    <WidgetSection
      title={t(isManager ? 'dashboard.upsell.team' : 'dashboard.upsell.own')}
      note={
        configurations.length === 1 && first && <span className="k-soft text-sm">{threshold(first.threshold_pct)}</span>
      }
      link={isManager ? { to: '/dashboard/reports', text: t('dashboard.upsell.report') } : undefined}
    >
      {configurations.map(({ config_id, name, threshold_pct, is_counted, team, own }, place) => (
        <section key={config_id} className={place > 0 ? 'mt-3 border-t border-line pt-3' : undefined}>
          {configurations.length > 1 && (
            <p className="flex justify-between gap-4 text-sm">
              <b>{name}</b>
              <span className="whitespace-nowrap text-soft">{threshold(threshold_pct)}</span>
            </p>
          )}
          {team && <UpsellTeamTable team={team} threshold={threshold_pct} isCounted={is_counted} />}
          {own && <MyUpsellStats own={own} threshold={threshold_pct} />}
        </section>
      ))}
    </WidgetSection>
  )
}
