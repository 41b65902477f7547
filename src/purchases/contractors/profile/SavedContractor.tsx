/*
 * Shows a saved contractor in tabs: the form with its details, the documents exchanged with it,
 * and its deletion. Rights and the contractor's own data decide which tabs are offered. Saving
 * goes through changeContractor with the entries from before and after the edit, and then renews
 * what has been fetched.
 */
import { useState } from 'react'
import { useActionPermissions, useModulePermissions } from '@/core/permissions'
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Alert, Form, notify, TabPanel, Tabs, useForm } from '@/core/ui'
import { ExpensesTab } from './activity/ExpensesTab'
import { ReceiptsTab } from './activity/ReceiptsTab'
import { SalesTab } from './activity/SalesTab'
import { useActivity } from './activity/useActivity'
import { type Contractor, type ContractorEntries, contractorSchema, entriesOf } from './contractor'
import { ContractorFields } from './ContractorFields'
import { DangerZone } from './DangerZone'
import { ContractorKsefTab } from './ksef/ContractorKsefTab'
import { changeContractor, useRenewContractors } from './useContractor'
import { useSaveFault } from './useSaveFault'

/**
 * The order of the keys is the order of the tabs.
 */
const tabs = {
  details: 'contractors.tabDetails',
  sales: 'contractors.tabSales',
  expenses: 'contractors.tabExpenses',
  receipts: 'contractors.tabReceipts',
  ksef: 'contractors.tabKsef',
  danger: 'contractors.tabDanger',
} as const
type Tab = keyof typeof tabs

export function SavedContractor({ contractor }: { contractor: Contractor }) {
  const { t } = useLanguage()
  const [tab, openTab] = useState<Tab>('details')
  // Held above the tabs and passed to three of them, so they work on the same filters and pages.
  const activity = useActivity()
  const { hasModuleAccess } = useActionPermissions()
  // Tabs that aren't named here, details and danger, are shown to everyone who gets this far.
  // Without a NIP the ksef tab is hidden even from those who may see expenses.
  const hidden: Partial<Record<Tab, boolean>> = {
    sales: !hasModuleAccess('invoices'),
    expenses: !hasModuleAccess('expenses'),
    receipts: !hasModuleAccess('pos'),
    ksef: !hasModuleAccess('expenses') || !contractor.nip,
  }
  const form = useForm(contractorSchema, {
    values: entriesOf(contractor),
    // Reads the row again and passes it through entriesOf, so that it has the same shape as the
    // values above.
    newest: async () => entriesOf(await newestRow('contractors', contractor.id)),
  })
  const { loading, canEdit } = useModulePermissions('contractors')
  const renew = useRenewContractors()
  const faultOf = useSaveFault(t('contractors.updateError'))

  // With before at hand, changeContractor can tell what this user has altered. A field left alone
  // doesn't overwrite a newer value: if somebody else has meanwhile set the phone to 600, saving a
  // new city leaves the 600 in place.
  const saveContractor = async (entries: ContractorEntries, _changes: unknown, before: ContractorEntries) => {
    // The fieldset below is disabled without the right to edit, and this check stops a submit that
    // comes about all the same. It stays silent while the permissions are loading.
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
  // A disabled fieldset disables the native controls inside it, so the fields need no flag of
  // their own. The notice about viewing only waits until the permissions have loaded; otherwise it
  // would flash up for people who may edit.
  return (
    <Tabs
      tabs={(Object.keys(tabs) as Tab[])
        .filter((value) => !hidden[value])
        .map((value) => ({ value, label: t(tabs[value]) }))}
      value={tab}
      onValueChange={openTab}
    >
      <TabPanel value="details" keep>
        {!loading && !canEdit && <Alert className="mt-4 max-w-160">{t('access.viewOnlyMode')}</Alert>}
        <fieldset disabled={!canEdit} className="contents">
          <Form form={form} onSubmit={saveContractor} saveBar={canEdit} saveLabel={t('contractors.saveChanges')}>
            <ContractorFields form={form} />
          </Form>
        </fieldset>
      </TabPanel>
      <TabPanel value="sales">
        <SalesTab contractor={contractor} activity={activity} />
      </TabPanel>
      <TabPanel value="expenses">
        <ExpensesTab contractor={contractor} activity={activity} />
      </TabPanel>
      <TabPanel value="receipts">
        <ReceiptsTab contractor={contractor} activity={activity} />
      </TabPanel>
      <TabPanel value="ksef">
        <ContractorKsefTab contractor={contractor} />
      </TabPanel>
      <TabPanel value="danger">
        <DangerZone contractor={contractor} />
      </TabPanel>
    </Tabs>
  )
}
