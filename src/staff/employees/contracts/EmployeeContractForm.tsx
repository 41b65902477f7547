/*
 * Serves as the page for adding a contract and for changing one, told apart by whether the address
 * holds a contractId. A new contract is saved under an id made in the browser; hourly pay then
 * leads on to its edit page, monthly pay back to the employee. A stored one is read after the
 * access check and shown as a form or, without the right to change it, as plain facts. Both forms
 * save through the same helper, which decides on messages and navigation.
 */
import { useState } from 'react'
import { useNavigate, useParams, useSearchParams } from 'react-router'
import { useOrganization } from '@/core/organisation'
import { useOrganizationAccessCheck } from '@/core/permissions'
import { type TextKey, useLanguage } from '@/core/texts'
import { ActionBar, ButtonLink, Form, Loaded, notify, PageHeader, Section, SubmitButton, useForm } from '@/core/ui'
import { ContractAttachmentsPopover } from '@/purchases'
import type { EmployeeHere } from '../documents/kinds'
import { ContractHourlyRatesEditor } from '../rates/ContractHourlyRatesEditor'
import { ContractAttachmentsUpload } from './ContractAttachmentsUpload'
import { ContractFacts } from './ContractFacts'
import { ContractFields } from './ContractFields'
import { type ContractEntries, contractSchema } from './contractForm'
import { useContract, useContractRecord } from './useContract'
import { useContractRight } from './useContractRight'
import type { Contract } from './useContracts'
import { contractTypes } from './words'

/** The employee's contracts, from which this page was opened. */
function useWayBack(employeeId: string): string {
  const [address] = useSearchParams()
  // Works on a copy, so the router's own parameters stay as they are. Other parameters survive and
  // tab is replaced: ?q=a&tab=x leads back with ?q=a&tab=employment.
  const back = new URLSearchParams(address)
  back.set('tab', 'employment')
  return `/dashboard/employees/${employeeId}?${back}`
}

/**
 * The key on the stored contract makes React start afresh when the address changes to another
 * contract, so entries from one form cannot turn up in the next.
 */
export default function EmployeeContractForm() {
  const { t } = useLanguage()
  const { employeeId: userId = '', contractId } = useParams()
  const organizationId = useOrganization().currentOrganization?.id
  const back = useWayBack(userId)
  // Has to stay below the hooks, which React needs to run in the same order on each drawing.
  if (!organizationId) return null
  return (
    <>
      <PageHeader
        title={t(contractId ? 'contractForm.editContract' : 'contractForm.addNewContract')}
        back={{ to: back, label: t('contractForm.backToEmployeeProfile') }}
      />
      <div className="max-w-160">
        {contractId ? (
          <StoredContract key={contractId} id={contractId} userId={userId} organizationId={organizationId} />
        ) : (
          <NewContract userId={userId} organizationId={organizationId} />
        )}
      </div>
    </>
  )
}

/** Saves, tells how it went and leads back; what could not be saved stays in the form. */
function useSaving(userId: string) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const back = useWayBack(userId)
  // The work has already begun when it is passed in; here it is awaited. Leaving next out or
  // passing undefined both mean the way back, and NewContract relies on that for monthly pay. The
  // result false marks a failed save.
  return async (work: Promise<void>, done: TextKey, next = back): Promise<void | false> => {
    try {
      await work
    } catch (error) {
      console.error('Error saving contract:', error)
      notify.error(t('contractForm.errorSavingContract'))
      return false
    }
    notify.success(t(done))
    void navigate(next)
  }
}

/**
 * Cancelling is open to everybody, the submit button appears only with the right to change. Both
 * hooks inside the markup run on each drawing, because neither stands behind a condition.
 */
function Foot({ userId, save }: { userId: string; save: TextKey }) {
  const { t } = useLanguage()
  return (
    <ActionBar>
      <ButtonLink to={useWayBack(userId)}>{t('contractForm.cancel')}</ButtonLink>
      {useContractRight(userId) && <SubmitButton>{t(save)}</SubmitButton>}
    </ActionBar>
  )
}

function NewContract(employee: EmployeeHere) {
  const { t } = useLanguage()
  const form = useForm(contractSchema)
  // Made once for the life of the form, so a second try after a failure sends the same id and
  // record.add can aim at the same row. The address of the edit page is also built from it before
  // anything is saved.
  const [id] = useState(() => crypto.randomUUID())
  const record = useContractRecord(employee)
  const saving = useSaving(employee.userId)
  // The parameters travel on to the edit page, so its own way back still has them.
  const [address] = useSearchParams()
  // hourly pay needs its rates next, and only a saved contract takes them
  const rates = `/dashboard/employees/${employee.userId}/contract/${id}/edit?${address}`
  return (
    <Form
      form={form}
      onSubmit={(entries: ContractEntries) =>
        saving(
          record.add(id, entries),
          'contractForm.contractAdded',
          entries.payment_type === 'hourly' ? rates : undefined,
        )
      }
      foot={<Foot userId={employee.userId} save="contractForm.add" />}
    >
      <ContractFields form={form} isNew />
      <p className="text-soft">{t('contractForm.saveContractToAddAttachments')}</p>
    </Form>
  )
}

function StoredContract({ id, ...employee }: EmployeeHere & { id: string }) {
  const { t } = useLanguage()
  const mayChange = useContractRight(employee.userId)
  const { hasAccess } = useOrganizationAccessCheck({
    recordId: id,
    tableName: 'employee_contracts',
    moduleName: 'employees',
    redirectPath: `/dashboard/employees/${employee.userId}`,
  })
  // Waits for hasAccess from the check above; until that is granted the query stays disabled and
  // nothing is fetched.
  const contract = useContract(id, employee.organizationId, hasAccess)
  return (
    <Loaded from={contract}>
      {(stored) =>
        mayChange ? (
          <ChangedContract contract={stored} {...employee} />
        ) : (
          <Section title={t(contractTypes[stored.contract_type])}>
            <ContractFacts contract={stored} />
          </Section>
        )
      }
    </Loaded>
  )
}

/**
 * A component of its own, because its form takes the stored contract as starting values and hooks
 * cannot wait for it inside StoredContract.
 */
function ChangedContract({ contract, ...employee }: EmployeeHere & { contract: Contract }) {
  const { t } = useLanguage()
  const record = useContractRecord(employee)
  const saving = useSaving(employee.userId)
  const form = useForm(contractSchema, {
    values: contract,
    // Reads straight from the backend and not from the query cache, so it gives the row as it is
    // at that moment.
    newest: () => record.read(contract.id),
  })
  // Follows the choice in the form and not the stored value, so the editor of rates appears or
  // goes before the contract is saved.
  const payment = form.watch('payment_type')
  return (
    <Form
      form={form}
      onSubmit={(_, changes) => saving(record.change(contract.id, changes), 'contractForm.contractUpdated')}
      foot={<Foot userId={employee.userId} save="contractForm.save" />}
    >
      <ContractFields form={form} />
      {payment === 'hourly' && <ContractHourlyRatesEditor contractId={contract.id} {...employee} />}
      <Section
        title={t('contractForm.contractAttachments')}
        tools={<ContractAttachmentsUpload contractId={contract.id} organizationId={employee.organizationId} />}
      >
        <ContractAttachmentsPopover contractId={contract.id} />
      </Section>
    </Form>
  )
}
