/*
 * Lists an employee's vehicles and lets administrators assign one, mark one as main or remove an
 * assignment. Assignments and the fleet come from two queries; the fleet minus the vehicles
 * already listed makes up the choice in the drawer. Changes go through the functions of
 * `useVehicles`, which refetch the assignments after success, and that in turn renews both the
 * rows and the choice.
 */
import { Car, Plus, Star, Trash } from 'lucide-react'
import { useState } from 'react'
import { Link } from 'react-router'
import { useOrganization } from '@/core/organisation'
import { type TextKey, useLanguage } from '@/core/texts'
import { ActionMenu, Button, confirm, DropdownMenuItem, EmptyState, Loaded, notify, Rows } from '@/core/ui'
import type { EmployeeHere } from '../documents/kinds'
import { AssignVehicle } from './AssignVehicle'
import { useFleet, useVehicles, type VehicleAssignment } from './useVehicles'
import { nameOf, VehicleRow } from './VehicleRow'

/** The company's vehicles that the employee has; administrators give and take them. */
export default function EmployeeVehiclesTab(employee: EmployeeHere) {
  const { t } = useLanguage()
  const mayChange = useOrganization().isAdministrator
  const { assignments, assign, makeMain, remove } = useVehicles(employee)
  // The fleet serves only the assigning of vehicles, so its query is enabled for administrators
  // alone.
  const fleet = useFleet(employee.organizationId, mayChange)
  const [isAssigning, setAssigning] = useState(false)

  // Counts returned and future assignments as well as present ones, so a listed vehicle is offered
  // again only once its assignment is removed. Until the assignments load, the set is empty.
  const taken = new Set(assignments.data?.map(({ vehicle_id }) => vehicle_id))
  const offered = (fleet.data ?? [])
    .filter(({ id }) => !taken.has(id))
    .map((vehicle) => ({ value: vehicle.id, label: nameOf(vehicle), note: vehicle.license_plate }))

  // Takes work that has already started and turns its outcome into a notice. It swallows the
  // rejection, so menu handlers can drop the returned promise with `void`.
  const attempt = async (work: Promise<void>, done: TextKey, failed: TextKey) => {
    try {
      await work
      notify.success(t(done))
    } catch {
      notify.error(t(failed))
    }
  }
  const setMain = ({ id }: VehicleAssignment) =>
    attempt(makeMain(id), 'vehiclesTab.setAsMainSuccess', 'vehiclesTab.errorSettingMain')
  const askToRemove = async ({ id, vehicles }: VehicleAssignment) => {
    // `vehicles` is null when the reader may not see the vehicle, and the question then carries no
    // name.
    const question = {
      title: t('vehiclesTab.confirmRemoveAssignment'),
      text: vehicles && nameOf(vehicles),
      action: t('vehiclesTab.removeAssignment'),
    }
    // `remove(id)` is called only after a yes, because calling it already starts the deletion.
    if (await confirm(question)) await attempt(remove(id), 'vehiclesTab.assignmentRemoved', 'vehiclesTab.errorRemoving')
  }
  // Gives false when nothing is left to offer, which React renders as nothing; this also covers
  // the time before the fleet has loaded. The wording differs between a filled list and an empty
  // one.
  const assignButton = (words: TextKey) =>
    offered.length > 0 && (
      <Button icon={Plus} onClick={() => setAssigning(true)}>
        {t(words)}
      </Button>
    )

  return (
    <div className="grid justify-items-start gap-4">
      <Loaded from={assignments}>
        {(all) =>
          // a vehicle that this reader may not see is left out
          all.some(({ vehicles }) => vehicles) ? (
            <>
              <Rows className="w-full" aria-label={t('vehiclesTab.title')}>
                {all.map((assignment) => (
                  <VehicleRow key={assignment.id} assignment={assignment}>
                    {mayChange && (
                      <ActionMenu>
                        {assignment.isHeld && !assignment.is_primary && (
                          <DropdownMenuItem icon={Star} onClick={() => void setMain(assignment)}>
                            {t('vehiclesTab.setAsMain')}
                          </DropdownMenuItem>
                        )}
                        <DropdownMenuItem icon={Trash} danger onClick={() => void askToRemove(assignment)}>
                          {t('vehiclesTab.removeAssignment')}
                        </DropdownMenuItem>
                      </ActionMenu>
                    )}
                  </VehicleRow>
                ))}
              </Rows>
              {assignButton('vehiclesTab.assignVehicle')}
            </>
          ) : (
            <EmptyState
              icon={Car}
              title={t('vehiclesTab.noAssignedVehicles')}
              action={assignButton('vehiclesTab.assignFirstVehicle')}
            >
              {fleet.data?.length === 0 && (
                <>
                  {t('vehiclesTab.addVehiclesFirst')} <Link to="/dashboard/vehicles">{t('vehiclesTab.fleet')}</Link>
                </>
              )}
            </EmptyState>
          )
        }
      </Loaded>
      {mayChange && (
        <AssignVehicle open={isAssigning} onOpenChange={setAssigning} offered={offered} onAssign={assign} />
      )}
    </div>
  )
}
