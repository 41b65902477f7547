/*
 * Shows the signed-in user's own facts and offers the language choice and the cookie settings
 * below them. The facts are read-only: the email comes from useAuth, the name from a query of its
 * own, and a link to the user's employee page joins them if the permission allows it. A language
 * is applied as soon as it is chosen, since there is no form around it and no button that saves.
 */
import { ArrowUpRight } from 'lucide-react'
import { Link } from 'react-router'
import { useAuth } from '@/auth'
import { openCookieSettings } from '@/core/consent'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, Facts, RecordHead, Rule, Rules, Select } from '@/core/ui'
import { withFlag } from '../flags'
import { useProfileName } from './useProfileName'

export function GeneralTab() {
  const { t, currentLanguage, setLanguage, supportedLanguages } = useLanguage()
  const { user } = useAuth()
  const name = useProfileName()
  // Without this permission the third entry of the facts is `false` instead of a pair, so Facts
  // has to go on accepting such entries.
  const { canView } = useModulePermissions('employees')
  return (
    <>
      <RecordHead title={t('settings.profileInfo')}>{t('settings.profileInfoDescription')}</RecordHead>
      <Facts
        facts={[
          [t('common.email'), user?.email],
          [t('settings.fullName'), name],
          canView && [
            t('settings.employeeFieldTabs.personalData'),
            <Link key="own" to={`/dashboard/employees/${user?.id}`}>
              {t('nav.employees')} <ArrowUpRight aria-hidden className="inline size-4" />
            </Link>,
          ],
        ]}
      />
      <div className="mt-8">
        <Rules>
          <Rule title={t('settings.language')} note={t('settings.languageDescription')}>
            <Select
              aria-label={t('settings.language')}
              options={supportedLanguages.map(({ code, flag, nativeName }) => ({
                value: code,
                label: withFlag(flag, nativeName),
              }))}
              value={currentLanguage}
              onValueChange={(code) => void setLanguage(code)}
            />
          </Rule>
          <Rule title={t('consent.settings')} note={t('consent.settingsText')}>
            <Button onClick={openCookieSettings}>{t('consent.change')}</Button>
          </Rule>
        </Rules>
      </div>
    </>
  )
}
