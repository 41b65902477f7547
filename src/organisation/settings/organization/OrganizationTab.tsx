import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Facts, RecordHead } from '@/core/ui'
import { BillingSection } from './BillingForm'
import { DeletionSection } from './DeletionSection'

export function OrganizationTab() {
  const { t } = useLanguage()
  const { currentOrganization } = useOrganization()
  const isActive = currentOrganization?.status === 'active'
  return (
    <>
      <RecordHead title={t('settings.organizationInfo')}>{t('settings.organizationInfoDesc')}</RecordHead>
      <Facts
        facts={[
          [t('settings.organizationName'), currentOrganization?.name],
          [t('settings.organizationToken'), <code key="token">{currentOrganization?.slug}</code>],
          [t('settings.organizationStatus'), t(isActive ? 'settings.statusActive' : 'settings.statusInactive')],
        ]}
      />
      <BillingSection key={currentOrganization?.id} />
      <DeletionSection />
    </>
  )
}
