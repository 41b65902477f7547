/*
 * Shows the KSeF settings of the current organisation in two tabs, one to set up the connection
 * and one to watch the synchronisation. The chosen tab is local state that starts at the settings,
 * and both panels get the same organisation id.
 */
import { useState } from 'react'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { RecordHead, TabPanel, Tabs } from '@/core/ui'
import { KsefSettingsPanel } from './integrations/KsefSettingsPanel'
import { KsefSyncMonitor } from './monitor/KsefSyncMonitor'

/** The organisation's way into KSeF, and how it goes there. */
export default function KsefTab() {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const [part, setPart] = useState<'settings' | 'monitoring'>('settings')
  // Stays below the hooks, which React needs in the same order on every render. Past this line the
  // panels can count on an id.
  if (!organizationId) return null
  return (
    <>
      <RecordHead title="KSeF">{t('ksefSettings.description')}</RecordHead>
      <Tabs
        value={part}
        onValueChange={setPart}
        tabs={[
          { value: 'settings', label: t('ksefSettings.settings') },
          { value: 'monitoring', label: t('ksefSettings.monitoring') },
        ]}
      >
        <TabPanel value="settings" className="pt-4">
          <KsefSettingsPanel organizationId={organizationId} />
        </TabPanel>
        <TabPanel value="monitoring" className="pt-4">
          <KsefSyncMonitor organizationId={organizationId} />
        </TabPanel>
      </Tabs>
    </>
  )
}
