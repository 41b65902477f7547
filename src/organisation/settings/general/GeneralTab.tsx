import { ArrowUpRight } from 'lucide-react'
import { useAuth } from '@/auth'
import { isOffered } from '@/core/routes/rooms'
import { useLanguage } from '@/core/texts'
import { ButtonLink, Facts, RecordHead, Rule, Rules, Select } from '@/core/ui'
import { useProfileName } from './useProfileName'

export function GeneralTab() {
  const { t, currentLanguage, setLanguage, supportedLanguages } = useLanguage()
  const { user } = useAuth()
  const name = useProfileName()
  const ownPage = `/dashboard/employees/${user?.id}`
  return (
    <>
      <RecordHead title={t('settings.profileInfo')}>{t('settings.profileInfoDescription')}</RecordHead>
      <Facts
        facts={[
          [t('common.email'), user?.email],
          [t('settings.fullName'), name],
          isOffered(ownPage) && [
            t('employees.personalData'),
            <ButtonLink key="own" variant="plain" icon={ArrowUpRight} to={ownPage}>
              {t('nav.employees')}
            </ButtonLink>,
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
                label: `${flag} ${nativeName}`,
              }))}
              value={currentLanguage}
              onValueChange={(code) => void setLanguage(code)}
            />
          </Rule>
        </Rules>
      </div>
    </>
  )
}
