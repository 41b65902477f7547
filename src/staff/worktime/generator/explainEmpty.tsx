/*
 * Shows a warning that lists what the plan had to work with, so that the user can see which input
 * to look at.
 */
import type { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { Preview } from './buildGeneratorPreview'

const LONG_ENOUGH_TO_READ = 12_000

/** Says why there may be nothing to plan. */
export function explainEmpty({ stats }: Preview, t: ReturnType<typeof useLanguage>['t']): void {
  const { requirements, withPrefs, total, isOpen, usePositions } = stats
  // Requirements and preferences give a line either way, with a count or saying that there are
  // none; the last two give false when they do not apply and are filtered out.
  const reasons = [
    requirements
      ? t('autoGenerator.staffingRequirementsCount', { count: requirements })
      : t('autoGenerator.noStaffingRequirements'),
    withPrefs
      ? t('autoGenerator.employeesWithPreferences', { with: withPrefs, total })
      : t('autoGenerator.noEmployeePreferences'),
    !isOpen && t('autoGenerator.branchClosedAllDays'),
    usePositions && t('autoGenerator.checkPositions'),
  ].filter((reason) => reason !== false)
  notify.warning(`⚠️ ${t('autoGenerator.noEntriesWarning')}:`, {
    description: reasons.map((reason) => <span key={reason} className="block">{`• ${reason}`}</span>),
    duration: LONG_ENOUGH_TO_READ,
  })
}
