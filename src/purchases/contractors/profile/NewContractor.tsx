/*
 * Takes the entries for a new contractor, saves them and moves on to the saved contractor's page.
 * The id is chosen here, before saving, so the page to open is known without reading it from the
 * answer.
 */
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { ActionBar, ButtonLink, Form, notify, PageHeader, SubmitButton, useForm } from '@/core/ui'
import { type ContractorEntries, contractorSchema, EMPTY_CONTRACTOR } from './contractor'
import { ContractorFields } from './ContractorFields'
import { list } from './list'
import { addContractor, useRenewContractors } from './useContractor'
import { useSaveFault } from './useSaveFault'

export function NewContractor({ organizationId }: { organizationId: string }) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  // Made once and kept across renders, so a second try after a lost answer sends the same id and
  // doesn't create a second contractor.
  const [id] = useState(() => crypto.randomUUID())
  const form = useForm(contractorSchema, { defaultValues: EMPTY_CONTRACTOR })
  const { loading, canCreate } = useModulePermissions('contractors')
  const renew = useRenewContractors()
  const faultOf = useSaveFault(t('contractors.addError'))

  const saveContractor = async (entries: ContractorEntries) => {
    // While the permissions are still loading nothing is saved and no message appears, since a
    // refusal might prove wrong a moment later.
    if (!canCreate) {
      if (!loading) notify.error(t('access.noPermission'))
      return false
    }
    try {
      await addContractor(organizationId, id, entries)
      renew()
      notify.success(t('contractors.contractorAdded'))
      // Replaces the history entry, so that going back doesn't lead to the form that has just been
      // sent.
      void navigate(`${list}/${id}`, { replace: true })
    } catch (error) {
      // Hands the fault back to the form as the result of the submit; a successful save returns
      // nothing.
      return faultOf(error)
    }
  }
  return (
    <>
      <PageHeader
        title={t('contractors.addNewContractor')}
        note={t('contractors.fillNewContractorData')}
        back={{ to: list, label: t('contractors.back') }}
      />
      <Form
        form={form}
        onSubmit={saveContractor}
        foot={
          <ActionBar>
            <ButtonLink to={list}>{t('contractors.cancel')}</ButtonLink>
            {canCreate && <SubmitButton>{t('contractors.addContractorButton')}</SubmitButton>}
          </ActionBar>
        }
      >
        <ContractorFields form={form} />
      </Form>
    </>
  )
}
