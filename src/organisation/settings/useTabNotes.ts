import { useLanguage } from '@/core/texts'
import type { RecordPart } from '@/core/ui'
import { useAppVersion } from './apps/useAppVersion'
import { useProfileName } from './general/useProfileName'
import { usePasswordAge } from './security/useOwnAccount'
import type { SettingsTab } from './tabs'

type Note = Pick<RecordPart, 'note' | 'tone'>

/** What is set under each tab, so that most questions end before it is opened. */
export function useTabNotes(): Partial<Record<SettingsTab, Note>> {
  const { t, count } = useLanguage()
  const name = useProfileName()
  const { newer } = useAppVersion()
  const password = usePasswordAge()
  return {
    general: { note: [name, t('settings.inLanguage')].filter(Boolean).join(', ') },
    apps:
      newer === null
        ? { note: t('settings.version.noteNewest') }
        : { note: t('settings.version.noteOlder'), tone: 'wait' },
    security: password?.password_change_required
      ? { note: t('settings.passwordExpired'), tone: 'wrong' }
      : { note: password && count(password.days_until_expiry, 'settings.passwordDue') },
  }
}
