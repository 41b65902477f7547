/*
 * Draws a short note for each settings tab from the hooks that hold the data behind it. The result
 * has an entry for all six tabs whatever the argument lists; the argument only tells the ksef and
 * work time hooks whether their tab is offered.
 */
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import type { RecordPart } from '@/core/ui'
import { useKsefNote } from '@/ksef'
import { useAppVersion } from './apps/useAppVersion'
import { useProfileName } from './general/useProfileName'
import { usePasswordAge } from './security/useOwnAccount'
import type { SettingsTab } from './tabs'
import { useWorkTimeRules } from './worktime/useWorkTimeRules'

type Note = Pick<RecordPart, 'note' | 'tone'>

/** What is set under each of the tabs, so that most questions end before it is opened. */
export function useTabNotes(tabs: readonly SettingsTab[]): Record<SettingsTab, Note> {
  const { t, count } = useLanguage()
  const { currentOrganization } = useOrganization()
  const name = useProfileName()
  const { newer } = useAppVersion()
  const ksef = useKsefNote(tabs.includes('ksef'))
  const password = usePasswordAge()
  // Hooks cannot be called conditionally, so the flag keeps the query from running instead;
  // without cached rules the salaries note then stays undefined.
  const { data: rules } = useWorkTimeRules(tabs.includes('salaries')).rules
  const isBlocked = rules?.includes('block_past_schedule_changes')
  const isActive = currentOrganization?.status === 'active'
  // A required password change outranks the count of days. Until an answer is there, and for
  // Google accounts, which are not asked about, the security note is undefined.
  return {
    general: { note: [name, t('settings.inLanguage')].filter(Boolean).join(', ') },
    apps:
      newer === null
        ? { note: t('settings.version.noteNewest') }
        : { note: t('settings.version.noteOlder'), tone: 'wait' },
    security: password?.password_change_required
      ? { note: t('settings.passwordExpired'), tone: 'wrong' }
      : { note: password && count(password.days_until_expiry, 'settings.passwordDue') },
    salaries: { note: rules && t(isBlocked ? 'settings.workTime.isBlocked' : 'settings.workTime.isOpen') },
    ksef,
    organization: { note: t(isActive ? 'settings.statusActive' : 'settings.statusInactive') },
  }
}
