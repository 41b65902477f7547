/*
 * Keeps the work time rules as rows of employee_field_config, one for each organisation and rule,
 * with is_visible as the switch. The query turns the rows into a list of the names that are on,
 * and set writes one row and then has the list fetched again. WorkTimeTab and useTabNotes share
 * one cache entry through the same key, so a change reaches both.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

/** By the names under which schedule and timesheets look them up. */
export const WORK_TIME_RULES = [
  'allow_timesheet_without_schedule',
  'block_past_schedule_changes',
  'block_past_timesheet_24h',
] as const
export type WorkTimeRule = (typeof WORK_TIME_RULES)[number]

/** What schedule and timesheets allow in the current organisation; a rule that nobody has set is off. */
export function useWorkTimeRules(enabled = true) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const organizationId = useOrganization().currentOrganization?.id
  const queryKey = ['work-time-rules', organizationId]
  const rules = useQuery({
    queryKey,
    queryFn: async () => {
      const rows = await fetchRows(
        backendClient
          .from('employee_field_config')
          .select(['field_name', 'is_visible'])
          .eq('organization_id', organizationId!)
          .in('field_name', WORK_TIME_RULES),
      )
      // A rule switched off keeps its row with is_visible false, so it is dropped here just like
      // one without a row.
      return rows.filter(({ is_visible }) => is_visible).map(({ field_name }) => field_name)
    },
    enabled: enabled && organizationId !== undefined,
  })

  async function set(rule: WorkTimeRule, isOn: boolean): Promise<void> {
    // Needs a current organisation, which set does not check itself.
    const row = { organization_id: organizationId!, field_name: rule, is_required: false, is_visible: isOn }
    // The conflict columns make a second save of the same rule change its row instead of adding
    // another.
    const { error } = await backendClient
      .from('employee_field_config')
      .upsert(row, { onConflict: ['organization_id', 'field_name'] })
    if (error) notify.error(`${t('settings.settingSaveError')}: ${failureText(error)}`)
    else notify.success(t('settings.settingSaved'))
    // Runs after a failed save as well, so that the switches return to what is stored. The second
    // key belongs to another cached query about past schedules.
    await Promise.all([
      queryClient.invalidateQueries({ queryKey }),
      queryClient.invalidateQueries({ queryKey: ['block-past-schedule', organizationId] }),
    ])
  }
  return { rules, set }
}
