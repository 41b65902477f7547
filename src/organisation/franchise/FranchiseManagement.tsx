/*
 * Puts sales, own networks and memberships under three tabs. Both queries are made here and passed
 * down, so the sales and networks tabs work from one and the same list, and the membership tab's
 * badge can be counted while that tab is closed.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { PageHeader, TabPanel, Tabs } from '@/core/ui'
import { MembershipTab } from './membership/MembershipTab'
import { NetworksTab } from './networks/NetworksTab'
import { SalesTab } from './SalesTab'
import { useFranchiseInvitations, useFranchiseNetworks } from './useFranchise'

/** Both sides of a franchise: networks that the organisation owns, and those of others that it belongs to. */
export default function FranchiseManagement() {
  const { t } = useLanguage()
  const [tab, setTab] = useState<'dashboard' | 'networks' | 'membership'>('dashboard')
  const networks = useFranchiseNetworks()
  const memberships = useFranchiseInvitations()
  // Only invitations still waiting for an answer are counted. Before the data arrives this is
  // undefined, not 0.
  const invitations = memberships.data?.filter(({ status }) => status === 'pending').length
  return (
    <>
      <PageHeader title={t('franchise.title')} />
      <p className="k-soft mb-4">{t('franchise.about')}</p>
      <Tabs
        aria-label={t('franchise.title')}
        value={tab}
        onValueChange={setTab}
        tabs={[
          { value: 'dashboard', label: t('franchise.dashboard') },
          { value: 'networks', label: t('franchise.myNetworks') },
          { value: 'membership', label: t('franchise.membership'), count: invitations, wrong: true },
        ]}
      >
        <TabPanel value="dashboard" className="pt-6">
          <SalesTab networks={networks} />
        </TabPanel>
        <TabPanel value="networks" className="pt-6">
          <NetworksTab networks={networks} />
        </TabPanel>
        <TabPanel value="membership" className="pt-6">
          <MembershipTab memberships={memberships} />
        </TabPanel>
      </Tabs>
    </>
  )
}
