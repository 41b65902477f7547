import { Car, Plus, Star, Trash } from 'lucide-react'
import { useState } from 'react'
import { useOrganization } from '@/core/organisation'
import { isOffered } from '@/core/routes/rooms'
import { useLanguage } from '@/core/texts'
import {
  ActionMenu,
  Badge,
  Button,
  ButtonLink,
  confirm,
  DropdownMenuItem,
  EmptyState,
  notify,
  shortDay,
  Table,
  type Column,
} from '@/core/ui'
import type { EmployeeHere } from '../documents/kinds'
import { AssignVehicle } from './AssignVehicle'
import { useFleet, useVehicles, type VehicleAssignment } from './useVehicles'

const types: Record<string, string> = {
  osobowy: 'vehiclesTab.vehicleTypePassenger',
  dostawczy: 'vehiclesTab.vehicleTypeDelivery',
  ciezarowy: 'vehiclesTab.vehicleTypeTruck',
  motocykl: 'vehiclesTab.vehicleTypeMotorcycle',
  inny: 'vehiclesTab.vehicleTypeOther',
}
const states: Record<string, string> = {
  aktywny: 'vehiclesTab.statusActive',
  w_serwisie: 'vehiclesTab.statusInService',
  sprzedany: 'vehiclesTab.statusSold',
  nieaktywny: 'vehiclesTab.statusInactive',
}

const nameOf = ({ brand, model }: { brand: string; model: string }) => `${brand} ${model}`

/** The company's vehicles that the employee has. */
export default function EmployeeVehiclesTab(employee: EmployeeHere) {
  const { t } = useLanguage()
  const mayChange = useOrganization().isAdministrator
  const { assignments, assign, makeMain, remove } = useVehicles(employee)
  const fleet = useFleet(employee.organizationId, mayChange)
  const [isAssigning, setAssigning] = useState(false)

  // a vehicle that this reader may not see is left out
  const rows = assignments.data?.filter(({ vehicles }) => vehicles)
  const taken = new Set(assignments.data?.map(({ vehicle_id }) => vehicle_id))
  const offered = (fleet.data ?? [])
    .filter(({ id }) => !taken.has(id))
    .map((vehicle) => ({ value: vehicle.id, label: nameOf(vehicle), note: vehicle.license_plate }))
  const mayAssign = mayChange && assignments.data !== undefined && offered.length > 0

  const attempt = async (work: Promise<void>, done: string, failed: string) => {
    try {
      await work
      notify.success(t(done))
    } catch {
      notify.error(t(failed))
    }
  }
  const askToRemove = async ({ id, vehicles }: VehicleAssignment) => {
    const question = {
      title: t('vehiclesTab.confirmRemoveAssignment'),
      text: vehicles && nameOf(vehicles),
      action: t('vehiclesTab.removeAssignment'),
    }
    if (await confirm(question)) await attempt(remove(id), 'vehiclesTab.assignmentRemoved', 'vehiclesTab.errorRemoving')
  }

  const columns: Column<VehicleAssignment>[] = [
    {
      key: 'vehicle',
      head: t('vehiclesTab.vehicle'),
      phone: 'title',
      cell: ({ vehicles, is_primary }) => (
        <>
          {vehicles && nameOf(vehicles)} {vehicles?.year && `(${vehicles.year})`}{' '}
          {is_primary && <Badge>{t('vehiclesTab.main')}</Badge>}
        </>
      ),
      second: ({ notes }) => notes,
    },
    {
      key: 'plate',
      head: t('vehiclesTab.licensePlate'),
      phone: 'meta',
      cell: ({ vehicles }) => vehicles?.license_plate ?? '—',
    },
    {
      key: 'type',
      head: t('vehiclesTab.type'),
      wide: true,
      cell: ({ vehicles }) => {
        const type = vehicles?.vehicle_type
        return type ? (types[type] ? t(types[type]) : type) : '—'
      },
    },
    {
      key: 'status',
      head: t('vehiclesTab.status'),
      phone: 'state',
      cell: ({ vehicles }) => {
        const status = vehicles?.status ?? ''
        return (
          <Badge tone={status === 'nieaktywny' ? 'wait' : undefined}>
            {states[status] ? t(states[status]) : status}
          </Badge>
        )
      },
    },
    {
      key: 'since',
      head: t('vehiclesTab.assignmentDate'),
      phone: 'meta',
      cell: ({ assigned_date }) => shortDay(assigned_date),
      second: ({ return_date }) => return_date && `${t('vehiclesTab.to')} ${shortDay(return_date)}`,
    },
  ]
  if (mayChange)
    columns.push({
      key: 'actions',
      head: t('vehiclesTab.actions'),
      tools: true,
      cell: (assignment) => (
        <ActionMenu>
          {!assignment.is_primary && (
            <DropdownMenuItem
              icon={Star}
              onClick={() =>
                void attempt(makeMain(assignment.id), 'vehiclesTab.setAsMainSuccess', 'vehiclesTab.errorSettingMain')
              }
            >
              {t('vehiclesTab.setAsMain')}
            </DropdownMenuItem>
          )}
          <DropdownMenuItem icon={Trash} danger onClick={() => void askToRemove(assignment)}>
            {t('vehiclesTab.removeAssignment')}
          </DropdownMenuItem>
        </ActionMenu>
      ),
    })

  const leadsToVehicle = isOffered('/dashboard/vehicles/id')
  const assignButton = (words: string) => (
    <Button icon={Plus} onClick={() => setAssigning(true)}>
      {t(words)}
    </Button>
  )
  return (
    <div className="grid justify-items-start gap-4">
      <Table
        rows={rows}
        from={assignments}
        columns={columns}
        to={leadsToVehicle ? ({ vehicle_id }) => `/dashboard/vehicles/${vehicle_id}` : undefined}
        aria-label={t('vehiclesTab.title')}
        className="w-full"
        empty={
          <EmptyState
            icon={Car}
            title={t('vehiclesTab.noAssignedVehicles')}
            action={
              mayAssign
                ? assignButton('vehiclesTab.assignFirstVehicle')
                : mayChange &&
                  fleet.data?.length === 0 &&
                  isOffered('/dashboard/vehicles') && (
                    <ButtonLink to="/dashboard/vehicles">{t('vehiclesTab.fleet')}</ButtonLink>
                  )
            }
          >
            {mayChange && fleet.data?.length === 0 && t('vehiclesTab.addVehiclesFirst')}
          </EmptyState>
        }
      />
      {mayAssign && rows!.length > 0 && assignButton('vehiclesTab.assignVehicle')}
      {mayChange && (
        <AssignVehicle open={isAssigning} onOpenChange={setAssigning} offered={offered} onAssign={assign} />
      )}
    </div>
  )
}
