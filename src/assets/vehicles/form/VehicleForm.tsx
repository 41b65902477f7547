/*
 * Adds a vehicle or edits a stored one, depending on whether the address carries an id. The page
 * waits for the organisation, the permission and the branches before it shows either form. Both
 * forms use the same schema, the same fields and `useSaving`, which reports a failure in the form
 * or else renews the data and opens the vehicle's page. An existing vehicle is first loaded by
 * `KnownVehicle` and only then given to its form.
 */
import { type ReactNode, useState } from 'react'
import { useNavigate, useParams } from 'react-router'
import { type Branch, useOrganization, useUserBranches } from '@/core/organisation'
import { PermissionGate, useOrganizationAccessCheck } from '@/core/permissions'
import { failureText } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import { ActionBar, ButtonLink, Form, Loaded, notify, PageHeader, SubmitButton, useForm } from '@/core/ui'
import { Driver } from '../driver/Driver'
import { useRenewVehicles, VEHICLES, vehiclePath } from '../record/vehicle'
import { type VehicleEntries, vehicleSchema } from './entries'
import { addVehicle, changeVehicle, readVehicle, type StoredVehicle, useStoredVehicle } from './record'
import { BasicFields, MoneyFields } from './VehicleFields'

export default function VehicleForm() {
  const { t } = useLanguage()
  const { id } = useParams()
  const organizationId = useOrganization().currentOrganization?.id
  // Inactive branches are asked for as well, so they can be chosen here.
  const branches = useUserBranches({ moduleName: 'vehicles', includeInactive: true })
  // Has to stay below the hooks, which React needs in the same order on each draw.
  if (!organizationId) return null
  // The id is also the key of `KnownVehicle`, so going from one vehicle to another mounts a fresh
  // form instead of carrying over what was typed. While the branches load, their data is passed as
  // undefined, so neither form mounts with a half-known list.
  return (
    <>
      <PageHeader
        title={t(id ? 'vehicles.editVehicle' : 'vehicles.addNewVehicle')}
        back={{ to: id ? vehiclePath(id) : VEHICLES, label: t('vehicleProfile.backToList') }}
      />
      <PermissionGate module="vehicles" action={id ? 'edit' : 'create'} showAlert>
        <Loaded from={{ data: branches.loading ? undefined : branches.accessibleBranches, error: branches.error }}>
          {(own) =>
            id ? (
              <KnownVehicle key={id} id={id} branches={own} />
            ) : (
              <NewVehicle organizationId={organizationId} branches={own} />
            )
          }
        </Loaded>
      </PermissionGate>
    </>
  )
}

function Foot({ to, children }: { to: string; children: ReactNode }) {
  const { t } = useLanguage()
  return (
    <ActionBar>
      <ButtonLink to={to}>{t('vehicles.cancel')}</ButtonLink>
      <SubmitButton>{children}</SubmitButton>
    </ActionBar>
  )
}

/** After saving, the vehicle's own page opens. */
function useSaving(id: string, done: TextKey, failed: TextKey) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const renew = useRenewVehicles()
  // Receives a save that is already under way and only waits for its outcome. The returned `form`
  // text keeps the user on the page with the entries intact.
  return async (saving: Promise<void>) => {
    try {
      await saving
    } catch (error) {
      return { form: `${t(failed)}: ${failureText(error)}` }
    }
    // Awaited, so the vehicle's page opens only after the renewal has finished.
    await renew()
    notify.success(t(done))
    void navigate(vehiclePath(id))
  }
}

function NewVehicle({ organizationId, branches }: { organizationId: string; branches: Branch[] }) {
  const { t } = useLanguage()
  // Made once when the form mounts and kept through later draws. A second try after a failure
  // therefore sends the same id, and `useSaving` knows the page to open before the backend has
  // answered.
  const [id] = useState(() => crypto.randomUUID())
  // With exactly one branch to choose from it is preselected; with none or several the field
  // starts at null.
  const form = useForm(vehicleSchema, {
    defaultValues: { branch_id: branches.length === 1 ? branches[0]!.id : null },
  })
  const save = useSaving(id, 'vehicles.vehicleAdded', 'vehicles.errorAddingVehicle')
  return (
    <Form
      form={form}
      onSubmit={(entries) => save(addVehicle(organizationId, id, entries))}
      foot={<Foot to={VEHICLES}>{t('vehicles.addVehicle')}</Foot>}
    >
      <BasicFields form={form} branches={branches} isNew />
      <MoneyFields form={form} organizationId={organizationId} />
    </Form>
  )
}

function KnownVehicle({ id, branches }: { id: string; branches: Branch[] }) {
  const { hasAccess } = useOrganizationAccessCheck({
    recordId: id,
    tableName: 'vehicles',
    moduleName: 'vehicles',
    redirectPath: VEHICLES,
  })
  // `hasAccess` goes into the query, which ties reading the vehicle to the outcome of the access
  // check.
  const found = useStoredVehicle(id, hasAccess)
  return <Loaded from={found}>{(vehicle) => <ChangedVehicle vehicle={vehicle} branches={branches} />}</Loaded>
}

function ChangedVehicle({ vehicle, branches }: { vehicle: StoredVehicle; branches: Branch[] }) {
  const { t } = useLanguage()
  // one that this user may not choose keeps its vehicle
  const own = vehicle.branches
  // With A and B on offer and a vehicle in C, the list becomes A, B, C; for a vehicle in B, or in
  // no branch, it stays A, B. Without the addition the select would have no option for the branch
  // the vehicle is in.
  const offered = own && !branches.some(({ id }) => id === own.id) ? [...branches, own] : branches
  const form = useForm(vehicleSchema, { values: vehicle, newest: () => readVehicle(vehicle.id) })
  const save = useSaving(vehicle.id, 'vehicles.vehicleUpdated', 'vehicles.errorUpdatingVehicle')
  // Saving passes on the entries from before as well as the new ones, so `changeVehicle` can tell
  // them apart. The driver section is not part of these entries: it saves its own changes at once,
  // and cancelling here does not undo them.
  return (
    <Form
      form={form}
      onSubmit={(entries, _, before: VehicleEntries) => save(changeVehicle(vehicle.id, before, entries))}
      foot={<Foot to={vehiclePath(vehicle.id)}>{t('vehicles.save')}</Foot>}
    >
      <BasicFields form={form} branches={offered} isNew={false} />
      <MoneyFields form={form} organizationId={vehicle.organization_id} />
      <Driver vehicle={vehicle} canEdit offersEverybody />
    </Form>
  )
}
