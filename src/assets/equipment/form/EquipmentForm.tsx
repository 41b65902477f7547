/*
 * Adds a new piece of equipment or changes a stored one, and the address decides which. Once the
 * user's branches are loaded and the permission holds, control passes to NewEquipment or, through
 * an access check and a fresh read, to ChangedEquipment. Both use the same schema, fields and
 * foot, and both save callbacks return an object of faults on failure or nothing when the save
 * went through. A new piece collects its files in state and stores them after the row, while a
 * stored piece has its files handled apart from saving.
 */
import { useState } from 'react'
import { useNavigate, useSearchParams } from 'react-router'
import { FileUploadDropzone } from '@/core/files'
import { type Branch, useOrganization, useUserBranches } from '@/core/organisation'
import { PermissionGate, useOrganizationAccessCheck } from '@/core/permissions'
import { failureText } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import { ActionBar, ButtonLink, Form, Loaded, notify, PageHeader, Section, SubmitButton, useForm } from '@/core/ui'
import { AssetFiles } from '../../files/AssetFiles'
import { storeAssetFile } from '../../files/assetFiles'
import { EQUIPMENT, equipmentPath, proposeCode, useRenewEquipment } from '../record/equipment'
import { type EquipmentEntries, equipmentSchema } from './entries'
import { EquipmentFields } from './EquipmentFields'
import { addEquipment, changeEquipment, readEquipment, type StoredEquipment, useStoredEquipment } from './record'

export default function EquipmentForm() {
  const { t } = useLanguage()
  // Without `edit` in the address, or with an empty one, the form adds; otherwise the value is the
  // id of the piece to change.
  const id = useSearchParams()[0].get('edit')
  const organizationId = useOrganization().currentOrganization?.id
  const branches = useUserBranches({ moduleName: 'equipment', includeInactive: false })
  if (!organizationId) return null
  // The branches count as data only once loading has ended, because NewEquipment proposes a branch
  // by how many there are. The key on KnownEquipment makes another id in the address start with
  // new state instead of keeping that of the piece before.
  return (
    <>
      <PageHeader
        title={t(id ? 'equipment.editEquipment' : 'equipment.addEquipment')}
        back={{ to: id ? equipmentPath(id) : EQUIPMENT, label: t('equipmentProfile.backToList') }}
      />
      <PermissionGate module="equipment" action={id ? 'edit' : 'create'} showAlert>
        <Loaded from={{ data: branches.loading ? undefined : branches.accessibleBranches, error: branches.error }}>
          {(own) =>
            id ? (
              <KnownEquipment key={id} id={id} branches={own} />
            ) : (
              <NewEquipment organizationId={organizationId} branches={own} />
            )
          }
        </Loaded>
      </PermissionGate>
    </>
  )
}

/** What the form says when saving fails; a code that another piece has stands at its field. */
function useFaults() {
  const { t } = useLanguage()
  // 23505 is PostgreSQL's code for a broken unique constraint. The key of the returned object says
  // where the message goes: `unique_code` names the field, `form` the form as a whole.
  return (error: unknown) =>
    (error as { code?: string }).code === '23505'
      ? { unique_code: t('equipmentForm.codeTaken') }
      : { form: `${t('equipment.errorSavingEquipment')}: ${failureText(error)}` }
}

/**
 * `save` is the text key of the submit button, not a callback; `to` is where cancelling leads.
 */
function Foot({ save, to }: { save: TextKey; to: string }) {
  const { t } = useLanguage()
  return (
    <ActionBar>
      <ButtonLink to={to}>{t('equipment.cancel')}</ButtonLink>
      <SubmitButton>{t(save)}</SubmitButton>
    </ActionBar>
  )
}

function NewEquipment({ organizationId, branches }: { organizationId: string; branches: Branch[] }) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const renew = useRenewEquipment()
  const faultsOf = useFaults()
  // Made once and kept through every render, so that a second save sends the same id and the files
  // are stored under it.
  const [id] = useState(() => crypto.randomUUID())
  const [files, setFiles] = useState<File[]>([])
  // A single branch is filled in beforehand. With none or several the field starts as null, which
  // the schema accepts.
  const form = useForm(equipmentSchema, {
    defaultValues: { unique_code: proposeCode(), branch_id: branches.length === 1 ? branches[0]!.id : null },
  })

  // The row goes first, since the files are stored under its id. If the row fails, no file is
  // sent.
  const save = async (entries: EquipmentEntries) => {
    try {
      await addEquipment(organizationId, id, entries)
    } catch (error) {
      return faultsOf(error)
    }
    // Files go one after another and stop at the first failure. If the second of three fails, the
    // first has left the list and two remain; the next save repeats addEquipment with the same id
    // and sends only those two.
    for (const file of files) {
      try {
        await storeAssetFile('equipment', { id, organization_id: organizationId }, file)
      } catch (error) {
        // The row exists by now although the user stays on the form, so other views need renewing.
        // It isn't awaited, so the message doesn't have to wait for it.
        void renew()
        return { form: `${t('equipmentForm.savedWithout', { name: file.name })}: ${failureText(error)}` }
      }
      // `files` is still the list from the render in which saving began, so the update filters the
      // current state instead.
      setFiles((left) => left.filter((one) => one !== file))
    }
    await renew()
    notify.success(t('equipment.equipmentAdded'))
    void navigate(EQUIPMENT)
  }
  // The picked files live outside the form's values, so `beside` reports their number as changes
  // and says how to discard them.
  return (
    <Form
      form={form}
      onSubmit={save}
      beside={{ changes: files.length, onDiscard: () => setFiles([]) }}
      foot={<Foot save="equipment.add" to={EQUIPMENT} />}
    >
      <EquipmentFields form={form} organizationId={organizationId} branches={branches} isNew />
      <Section title={t('equipment.attachments')}>
        <FileUploadDropzone files={files} onFilesChange={setFiles} />
      </Section>
    </Form>
  )
}

function KnownEquipment({ id, branches }: { id: string; branches: Branch[] }) {
  const { hasAccess } = useOrganizationAccessCheck({
    recordId: id,
    tableName: 'equipment',
    moduleName: 'equipment',
    redirectPath: EQUIPMENT,
  })
  // The row is read only after the access check has passed: `hasAccess` enables the query.
  const found = useStoredEquipment(id, hasAccess)
  return <Loaded from={found}>{(thing) => <ChangedEquipment thing={thing} branches={branches} />}</Loaded>
}

function ChangedEquipment({ thing, branches }: { thing: StoredEquipment; branches: Branch[] }) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const renew = useRenewEquipment()
  const faultsOf = useFaults()
  // a closed branch is not offered, but keeps its equipment
  const own = thing.branches
  // With branches A and B on offer, a piece in closed C gets A, B and C; a piece in A, or in no
  // branch, gets just A and B.
  const offered = own && !branches.some((branch) => branch.id === own.id) ? [...branches, own] : branches
  const form = useForm(equipmentSchema, { values: thing, newest: () => readEquipment(thing.id) })

  // Only the changed entries are sent, so columns the user didn't touch are not written back with
  // the values this form loaded.
  const save = async (_: EquipmentEntries, changes: Partial<EquipmentEntries>) => {
    try {
      await changeEquipment(thing.id, changes)
    } catch (error) {
      return faultsOf(error)
    }
    await renew()
    notify.success(t('equipment.equipmentUpdated'))
    void navigate(equipmentPath(thing.id))
  }
  return (
    <Form form={form} onSubmit={save} foot={<Foot save="equipment.save" to={equipmentPath(thing.id)} />}>
      <EquipmentFields
        form={form}
        organizationId={thing.organization_id}
        branches={offered}
        contractorId={thing.expenses?.contractor_id}
      />
      <Section title={t('equipment.attachments')}>
        <AssetFiles kind="equipment" asset={thing} canAdd canChange canDelete />
      </Section>
    </Form>
  )
}
