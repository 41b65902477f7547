/*
 * Lays out the trainings page according to the user's rights. Somebody who may neither create,
 * edit nor delete gets just the own trainings; anybody else gets two tabs, with the open one kept
 * in the address. The create button in the header and the one in the empty table both open the
 * same dialog.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { useSearchParams } from 'react-router'
import { useModulePermissions } from '@/core/permissions'
import { afterPage } from '@/core/routes'
import { documentationLink } from '@/core/routes/documentationLink'
import { useLanguage } from '@/core/texts'
import { Button, PageHeader, TabPanel, Tabs } from '@/core/ui'
import { ManagedTrainings } from './ManagedTrainings'
import { MyTrainings } from './MyTrainings'

/**
 * Fetched by its own dynamic import, so the form is not part of the page's first load.
 */
const NewTrainingDialog = afterPage(
  async () => (await import('./NewTrainingDialog')).NewTrainingDialog,
  ({ open }) => open,
)

/** What one has to learn and, for whoever manages them, all trainings of the company. */
export default function Trainings() {
  const { t } = useLanguage()
  const [address, setAddress] = useSearchParams()
  const { canCreate, canEdit, canDelete } = useModulePermissions('trainings')
  const [isAdding, setAdding] = useState(false)
  const add = () => setAdding(true)
  // Any one of the three rights is enough to see the tabs; creating is checked separately further
  // down.
  if (!canCreate && !canEdit && !canDelete)
    return (
      <>
        <PageHeader
          title={t('trainings.title')}
          documentation={documentationLink('/dokumentacja', t('trainings.documentation'))}
        />
        <MyTrainings />
      </>
    )
  // Management is the default: a missing or unknown tab in the address leads there too.
  const isManaging = address.get('tab') !== 'my-trainings'
  // Becomes false without the right to create, so the header then gets no button.
  const create = canCreate && (
    <Button variant={isManaging ? 'primary' : 'quiet'} icon={Plus} onClick={add}>
      {t('trainings.newTraining')}
    </Button>
  )
  // The button is the header's main action while managing and a quiet second one beside the own
  // trainings. Changing tabs replaces the history entry, so going back leaves the page instead of
  // walking through tabs, and the default tab is written as an address without parameters.
  return (
    <>
      <PageHeader
        title={t('trainings.title')}
        documentation={documentationLink('/dokumentacja', t('trainings.documentation'))}
        {...(isManaging ? { action: create } : { second: create })}
      />
      <Tabs
        aria-label={t('trainings.title')}
        value={isManaging ? 'manage' : 'my-trainings'}
        onValueChange={(tab) => setAddress(tab === 'manage' ? {} : { tab }, { replace: true })}
        tabs={[
          { value: 'my-trainings', label: t('trainings.myTrainings') },
          { value: 'manage', label: t('trainings.management') },
        ]}
      >
        <TabPanel value="my-trainings">
          <MyTrainings />
        </TabPanel>
        <TabPanel value="manage">
          <ManagedTrainings onAdd={canCreate ? add : undefined} />
        </TabPanel>
      </Tabs>
      <NewTrainingDialog open={isAdding} onOpenChange={setAdding} />
    </>
  )
}
