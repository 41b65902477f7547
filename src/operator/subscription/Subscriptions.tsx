/*
 * Shows a company's administrator its billing data and its invoices on two tabs, and everybody
 * else a refusal. The organization and the role come from useOrganization; the open tab lives in
 * the address, so a link can lead straight to the invoices. Saving the billing form refreshes the
 * organizations.
 */
import { useSearchParams } from 'react-router'
import { useOrganization } from '@/core/organisation'
import { PageLink } from '@/core/routes/PageLink'
import { SupportLink } from '@/core/routes/SupportLink'
import { useLanguage } from '@/core/texts'
import { PageHeader, RefusedState, SkeletonLines, TabPanel, Tabs } from '@/core/ui'
import { BillingForm } from '@/organisation'
import { SaasInvoicesCard } from './SaasInvoicesCard'

/** What a company pays for Kelmora: its invoices, and whom they name as the buyer. */
export default function Subscriptions() {
  const { t } = useLanguage()
  const { currentOrganization, isAdministrator, loading, refreshOrganizations } = useOrganization()
  // Choosing the invoices writes ?tab=invoices, choosing the billing data clears the query. Both
  // replace the history entry, so the back button leaves the page.
  const [address, setAddress] = useSearchParams()
  // A missing or unknown tab opens the billing data.
  const open = address.get('tab') === 'invoices' ? 'invoices' : 'billing'
  // Must come before the role is judged, or an administrator could see the refusal while loading.
  if (loading) return <SkeletonLines />
  return (
    <>
      <PageHeader title={t('subscription.title')} />
      <p className="k-soft mb-5">
        {t('subscription.package')} <SupportLink>{t('common.contactForm')}</SupportLink>.{' '}
        <PageLink to="/#cennik" target="_blank" className="font-semibold underline">
          {t('subscription.prices')}
        </PageLink>
      </p>
      {isAdministrator && currentOrganization ? (
        <Tabs
          aria-label={t('subscription.title')}
          value={open}
          onValueChange={(tab) => setAddress(tab === 'billing' ? {} : { tab }, { replace: true })}
          tabs={(['billing', 'invoices'] as const).map((value) => ({ value, label: t(`subscription.tabs.${value}`) }))}
        >
          <TabPanel value="billing" className="pt-5">
            <p className="k-soft mb-5">{t('subscription.billing')}</p>
            <BillingForm organizationId={currentOrganization.id} onSaved={refreshOrganizations} />
          </TabPanel>
          <TabPanel value="invoices" className="pt-5">
            <SaasInvoicesCard organizationId={currentOrganization.id} />
          </TabPanel>
        </Tabs>
      ) : (
        <RefusedState title={t('access.noAccess')}>{t('subscription.onlyAdministrators')}</RefusedState>
      )}
    </>
  )
}
