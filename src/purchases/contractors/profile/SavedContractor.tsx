import { useState } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Alert, Form, notify, TabPanel, Tabs, useForm } from '@/core/ui'
import { type Contractor, type ContractorEntries, contractorSchema, entriesOf } from './contractor'
import { ContractorFields } from './ContractorFields'
import { DangerZone } from './DangerZone'
import { changeContractor, useRenewContractors } from './useContractor'
import { useSaveFault } from './useSaveFault'

const tabs = { details: 'contractors.tabDetails', danger: 'contractors.tabDanger' } as const
type Tab = keyof typeof tabs

export function SavedContractor({ contractor }: { contractor: Contractor }) {
  const { t } = useLanguage()
  const [tab, openTab] = useState<Tab>('details')
  const form = useForm(contractorSchema, {
    values: entriesOf(contractor),
    newest: async () => entriesOf(await newestRow('contractors', contractor.id)),
  })
  const { loading, canEdit } = useModulePermissions('contractors')
  const renew = useRenewContractors()
  const faultOf = useSaveFault(t('contractors.updateError'))

  const saveContractor = async (entries: ContractorEntries, _changes: unknown, before: ContractorEntries) => {
    if (!canEdit) {
      if (!loading) notify.error(t('access.noPermission'))
      return false
    }
    try {
      await changeContractor(contractor, before, entries)
      renew(contractor.id)
      notify.success(t('contractors.contractorUpdated'))
    } catch (error) {
      return faultOf(error)
    }
  }
  return (
    <Tabs
      tabs={Object.entries(tabs).map(([value, key]) => ({ value: value as Tab, label: t(key) }))}
      value={tab}
      onValueChange={openTab}
    >
      <TabPanel value="details" keep>
        {!loading && !canEdit && <Alert className="mt-4 max-w-160">{t('access.viewOnlyMode')}</Alert>}
        <Form form={form} onSubmit={saveContractor} saveBar={canEdit} saveLabel={t('contractors.saveChanges')}>
          <ContractorFields form={form} />
        </Form>
      </TabPanel>
      <TabPanel value="danger">
        <DangerZone contractor={contractor} />
      </TabPanel>
    </Tabs>
  )
}
