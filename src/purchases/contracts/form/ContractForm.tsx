/*
 * Serves one page for adding, changing and viewing a contract. The address decides between new and
 * stored, and the rights decide whether a stored one opens as a form, as plain facts or not at
 * all. Both forms share the fields, the reminders and useSaving, which holds the chosen files and
 * wraps the function that stores the contract. Whoever lacks the right is told so and sent to the
 * list.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { useNavigate, useSearchParams } from 'react-router'
import { getPolishToday } from '@/core/dates'
import { FileUploadDropzone } from '@/core/files'
import { type Branch, useOrganization, useUserBranches } from '@/core/organisation'
import { useModulePermissions, useOrganizationAccessCheck } from '@/core/permissions'
import { type TextKey, useLanguage } from '@/core/texts'
import { ActionBar, ButtonLink, Form, Loaded, notify, PageHeader, Section, SubmitButton, useForm } from '@/core/ui'
import { CONTRACTS } from '../kinds'
import { type ContractEntries, contractSchema } from './contract'
import { ContractFacts } from './ContractFacts'
import { ContractFields } from './ContractFields'
import { DeleteContract } from './DeleteContract'
import { Documents } from './Documents'
import { Reminders } from './Reminders'
import { addContract, changeContract, type Contract, readContract, useContract } from './useContractRecord'
import { useSaving } from './useSaving'

export default function ContractForm() {
  const { t } = useLanguage()
  // With ?edit= and an id the stored contract opens; without it, or with an empty value, the page
  // is for a new one.
  const id = useSearchParams()[0].get('edit')
  const organizationId = useOrganization().currentOrganization?.id
  const branches = useUserBranches({ moduleName: 'contracts', includeInactive: false })
  const rights = useModulePermissions('contracts')
  if (!organizationId) return null
  // Data stays undefined until both the branches and the rights are there. Otherwise canCreate
  // could be read too early and send away somebody who has the right. The key on StoredContract
  // makes another id start with a fresh form and no leftover files.
  return (
    <>
      <PageHeader
        title={t(id ? 'serviceContracts.editContract' : 'serviceContracts.newContract')}
        back={{ to: CONTRACTS, label: t('serviceContracts.back') }}
      />
      <div className="max-w-160">
        <Loaded
          from={{
            data: branches.loading || rights.loading ? undefined : branches.accessibleBranches,
            error: branches.error,
          }}
        >
          {(own) =>
            id ? (
              <StoredContract key={id} id={id} branches={own} />
            ) : rights.canCreate ? (
              <NewContract organizationId={organizationId} branches={own} />
            ) : (
              <SentAway />
            )
          }
        </Loaded>
      </div>
    </>
  )
}

/**
 * Draws nothing; being rendered is what reports the missing right and leaves the page.
 */
function SentAway() {
  const { t } = useLanguage()
  const navigate = useNavigate()
  // An effect event sees the current t and navigate, so the effect below can do without
  // dependencies and does not repeat the message when they change.
  const leave = useEffectEvent(() => {
    notify.error(t('access.noPermission'))
    void navigate(CONTRACTS)
  })
  // Notifying and navigating are side effects, so they wait for the effect and do not run while
  // rendering.
  useEffect(() => leave(), [])
  return null
}

function Foot({ save }: { save: TextKey }) {
  const { t } = useLanguage()
  return (
    <ActionBar>
      <ButtonLink to={CONTRACTS}>{t('common.cancel')}</ButtonLink>
      <SubmitButton>{t(save)}</SubmitButton>
    </ActionBar>
  )
}

function NewContract({ organizationId, branches }: { organizationId: string; branches: Branch[] }) {
  const { t } = useLanguage()
  // The id is drawn once, before anything is stored, and outlives each render. A second try after
  // a failed save therefore writes to the same contract instead of adding another.
  const [id] = useState(() => crypto.randomUUID())
  const { files, setFiles, save } = useSaving({ id, organization_id: organizationId })
  // The first accessible branch is chosen beforehand, or null if there is none, and the contract
  // starts today by the Polish calendar.
  const form = useForm(contractSchema, {
    defaultValues: { branch_id: branches[0]?.id ?? null, start_date: getPolishToday() },
  })
  // The chosen files are not entries of the form, so their number and the way to drop them are
  // passed beside it; with two files waiting, changes is 2 even if no field was touched.
  return (
    <Form
      form={form}
      beside={{ changes: files.length, onDiscard: () => setFiles([]) }}
      onSubmit={(entries: ContractEntries) =>
        save(() => addContract(organizationId, id, entries), 'serviceContracts.contractAdded')
      }
      foot={<Foot save="common.save" />}
    >
      <ContractFields form={form} branches={branches} />
      <Section title={t('serviceContracts.attachments')}>
        <FileUploadDropzone files={files} onFilesChange={setFiles} maxFiles={Infinity} />
      </Section>
      <Reminders form={form} />
    </Form>
  )
}

function StoredContract({ id, branches }: { id: string; branches: Branch[] }) {
  const { canEdit, canView, canDelete } = useModulePermissions('contracts')
  const { hasAccess } = useOrganizationAccessCheck({
    recordId: id,
    tableName: 'contracts',
    moduleName: 'contracts',
    redirectPath: CONTRACTS,
  })
  // The read is given the result of the access check along with the id.
  const found = useContract(id, hasAccess)
  // This return has to stay below the hooks, since React needs them to run in the same order on
  // each render.
  if (!canEdit && !canView) return <SentAway />
  // The right to delete is separate from the right to edit: whoever may view and delete gets the
  // facts with the deletion beneath them.
  return (
    <Loaded from={found}>
      {(contract) => (
        <>
          {canEdit ? (
            <ChangedContract contract={contract} branches={branches} canDelete={canDelete} />
          ) : (
            <>
              <ContractFacts contract={contract} />
              {canDelete && <DeleteContract id={id} />}
            </>
          )}
        </>
      )}
    </Loaded>
  )
}

function ChangedContract({
  contract,
  branches,
  canDelete,
}: {
  contract: Contract
  branches: Branch[]
  canDelete: boolean
}) {
  const { t } = useLanguage()
  // The stored contract itself is passed in, where a new one passes its drawn id and the
  // organisation.
  const { files, setFiles, save } = useSaving(contract)
  // a closed branch is not offered, but keeps its contracts
  const own = contract.branches
  // With branches A and B on offer and a contract in C, the choice becomes A, B, C. Without C the
  // field would hold a value that has no option.
  const offered = own && !branches.some((branch) => branch.id === own.id) ? [...branches, own] : branches
  // The form takes its values from the loaded contract, and newest lets it read the stored state
  // again.
  const form = useForm(contractSchema, { values: contract, newest: () => readContract(contract.id) })
  // Only the changes and the entries before them go to changeContract, not the whole form. From
  // the two it can tell a reminder removed here from one that somebody else has added meanwhile.
  return (
    <Form
      form={form}
      beside={{ changes: files.length, onDiscard: () => setFiles([]) }}
      onSubmit={(_, changes, before) =>
        save(() => changeContract(contract, changes, before), 'serviceContracts.contractUpdated')
      }
      foot={<Foot save="serviceContracts.saveChanges" />}
    >
      <ContractFields form={form} branches={offered} />
      <Section title={t('serviceContracts.attachments')}>
        <Documents contractId={contract.id} canChange />
        <FileUploadDropzone files={files} onFilesChange={setFiles} maxFiles={Infinity} />
      </Section>
      <Reminders form={form} />
      {canDelete && <DeleteContract id={contract.id} />}
    </Form>
  )
}
