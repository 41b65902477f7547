/*
 * Runs the two steps of filling a branch's month. Planning turns the rules into a preview that
 * stays in the mutation's state, and saving sends whatever preview the caller hands over to the
 * backend, so nothing is written until someone applies it. A successful save then refreshes the
 * schedule queries.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { usePastScheduleLock } from '../schedule/usePastScheduleLock'
import { buildGeneratorPreview, type Preview, type Rules } from './buildGeneratorPreview'
import type { PlannedShift } from './planning/generateSchedule'

declare module '@/core/client/schema' {
  interface Shapes {
    'regenerate_branch_schedule.p_rows': PlannedShift[]
  }
}

/** Plans a branch's month and, once it pleases, puts it into the schedule. */
export function useGenerator() {
  const { t } = useLanguage()
  const client = useQueryClient()
  const organizationId = useOrganization().currentOrganization?.id
  const { blockPastSchedule } = usePastScheduleLock()
  const fail = (error: Error) => void notify.error(`${t('autoGenerator.generationError')}: ${failureText(error)}`)

  const planning = useMutation({
    mutationFn: (rules: Rules) => buildGeneratorPreview(organizationId!, rules, blockPastSchedule),
  })
  const saving = useMutation({
    mutationFn: (preview: Preview) =>
      fetchData(
        backendClient.call('regenerate_branch_schedule', {
          p_org: organizationId!,
          p_branch: preview.branchId,
          p_month_start: preview.effectiveStart,
          p_month_end: preview.effectiveEnd,
          p_notes: preview.generatedNotes,
          p_rows: preview.shifts,
        }),
      ),
    onError: fail,
    // `deleted` is the backend's answer and goes into the message beside the number of shifts
    // sent. The invalidations are awaited, so `isSaving` stays true until active queries under
    // both keys have fetched again.
    onSuccess: async (deleted, preview) => {
      notify.success(`✅ ${t('autoGenerator.successMessage', { count: preview.shifts.length, deleted })}`)
      await Promise.all(
        ['schedules', 'today-schedule-branches'].map((key) => client.invalidateQueries({ queryKey: [key] })),
      )
    },
  })

  // A plan can also end in something other than an object. Then `preview` is null while `outcome`
  // still carries the result.
  const { data } = planning
  return {
    preview: typeof data === 'object' ? data : null,
    outcome: data ?? null,
    isPlanning: planning.isPending,
    isSaving: saving.isPending,
    plan: (rules: Rules | null) => {
      if (!rules) return void notify.error(t('autoGenerator.selectBranchError'))
      // This check is what lets `planning` use `organizationId!`.
      if (!organizationId) return void notify.error(t('autoGenerator.noOrganization'))
      // what was dropped meanwhile says nothing any more
      planning.mutate(rules, { onError: fail })
    },
    /** Also ends a plan that is still being made. */
    drop: planning.reset,
    applyGeneratedSchedule: saving.mutate,
  }
}
