/*
 * Holds the drawer in which an integration is entered or edited. Without an integration it carries
 * the "add" title and shows the form alone; with one it takes the integration's name as title and
 * puts form and supplier mappings on two tabs. Closing goes through the caller's onClose, whether
 * the drawer reports that it is no longer open or the form reports that it is done.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Drawer, DrawerContent, TabPanel, Tabs } from '@/core/ui'
import { Mappings } from '../mappings/Mappings'
import { IntegrationForm } from './IntegrationForm'
import type { AssignedBranch, Integration } from './useIntegrations'

/** A new integration, or one with what is remembered of its suppliers. */
export function IntegrationSheet({
  organizationId,
  integration,
  branches,
  open,
  onClose,
}: {
  organizationId: string
  integration: Integration | undefined
  branches: AssignedBranch[]
  open: boolean
  onClose: () => void
}) {
  const { t } = useLanguage()
  return (
    <Drawer open={open} onOpenChange={(isOpen) => !isOpen && onClose()} closeOnOutsideClick={false}>
      <DrawerContent size="large" title={integration?.name ?? t('ksefSettings.add')}>
        <Parts organizationId={organizationId} integration={integration} branches={branches} onClose={onClose} />
      </DrawerContent>
    </Drawer>
  )
}

function Parts({
  organizationId,
  integration,
  branches,
  onClose,
}: {
  organizationId: string
  integration: Integration | undefined
  branches: AssignedBranch[]
  onClose: () => void
}) {
  const { t } = useLanguage()
  const [part, setPart] = useState<'integration' | 'mappings'>('integration')
  // Built once for both layouts below, so a new and a stored integration run through the same
  // form, told apart by whether stored is set.
  const form = (
    <IntegrationForm organizationId={organizationId} stored={integration} branches={branches} onDone={onClose} />
  )
  // Mappings are looked up by integration id, which a new entry has not got yet.
  if (!integration) return form
  return (
    <Tabs
      value={part}
      onValueChange={setPart}
      tabs={[
        { value: 'integration', label: t('ksefSettings.connection') },
        { value: 'mappings', label: t('ksefMappings.title') },
      ]}
    >
      <TabPanel value="integration" keep className="pt-4">
        {form}
      </TabPanel>
      <TabPanel value="mappings">
        <Mappings organizationId={organizationId} integrationId={integration.id} />
      </TabPanel>
    </Tabs>
  )
}
