/*
 * Shows the current organisation's name, token and status, then its billing form and its deletion.
 * Each value is read with `?.`, so the tab also renders while there is no organisation. The form
 * gets refreshOrganizations as onSaved, which keeps the shared organisation data in step with what
 * was saved.
 */
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Facts, RecordHead, Section } from '@/core/ui'
import { BillingForm } from './BillingForm'
import { DeletionSection } from './DeletionSection'

export function OrganizationTab() {
  const { t } = useLanguage()
  const { currentOrganization, refreshOrganizations } = useOrganization()
  // Whatever is not 'active', a missing organisation included, is shown as inactive.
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
      <Section title={t('settings.billing.title')} note={t('settings.billing.text')}>
        <BillingForm organizationId={currentOrganization?.id} onSaved={refreshOrganizations} />
      </Section>
      <DeletionSection />
    </>
  )
}
