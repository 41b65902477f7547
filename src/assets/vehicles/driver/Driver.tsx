/*
 * Shows who holds a vehicle today, who is planned and who had it before, all taken from the one
 * list that `useDrivers` loads. Today's date splits that list: `driverOn` picks the current
 * driver, later starts are planned, and the remaining rows go to the history. Ending an assignment
 * happens here after a question, while a new one is made in `HandOverDrawer`. Either change then
 * calls `renew`, which `useRenewVehicles` supplies.
 */
import { useState } from 'react'
import { getPolishToday, shortDay } from '@/core/dates'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Button, confirm, Loaded, notify, Row, Rows, Section } from '@/core/ui'
import { HolderCard } from '../../holders/HolderCard'
import { HolderHistory } from '../../holders/HolderHistory'
import { useRenewVehicles } from '../record/vehicle'
import { HandOverDrawer } from './HandOverDrawer'
import { type DriverRow, driverOn, endAssignment, useDrivers } from './useDrivers'

export interface DrivenVehicle {
  id: string
  organization_id: string
  branch_id: string | null
}

/** Who drives a vehicle today, who will, and who did on the day of a fine. Changes are saved at once. */
export function Driver({
  vehicle,
  canEdit,
  offersEverybody = false,
}: {
  vehicle: DrivenVehicle
  canEdit: boolean
  /** Not only those who work in the vehicle's branch. */
  offersEverybody?: boolean
}) {
  const { t } = useLanguage()
  const renew = useRenewVehicles()
  const drivers = useDrivers(vehicle.id)
  const [isHandingOver, setHandingOver] = useState(false)
  const today = getPolishToday()
  // Until the drivers have loaded the list is empty, so nothing planned and no history is derived
  // yet.
  const all = drivers.data ?? []
  // The history below leaves this row out by comparing objects, so it has to be the very object
  // from `all`. A copy would appear both as the current driver and as a former one.
  const current = driverOn(all, today)
  // Dates are compared as text, which works because year, month and day stand in that order.
  // Someone who starts today is not planned: on 2027-03-20 only 2027-03-21 and later count.
  const planned = all.filter(({ assigned_date }) => assigned_date > today)

  // Serves both the current driver's button and the one on each planned row. The backend call is
  // the same for both; only the words differ, chosen by whether the start is still to come.
  const end = async ({ id, assigned_date, profiles }: DriverRow) => {
    const isPlanned = assigned_date > today
    const question = {
      title: t(isPlanned ? 'vehicleProfile.callOffConfirm' : 'vehicleProfile.removeAssignmentConfirm'),
      text: profiles?.full_name,
      action: t(isPlanned ? 'vehicleProfile.callOff' : 'vehicleProfile.removeAssignment'),
    }
    // Nothing has been sent up to here, so declining leaves the assignment as it is.
    if (!(await confirm(question))) return
    try {
      await endAssignment(id)
    } catch (error) {
      // Leaves before the success message and the renewal, so after a failure the list stays as it
      // was and the button can be pressed again.
      return void notify.error(`${t('vehicleProfile.removeAssignmentError')}: ${failureText(error)}`)
    }
    notify.success(t(isPlanned ? 'vehicleProfile.calledOff' : 'vehicleProfile.assignmentRemoved'))
    // Not waited for: the message is already shown while the lists are being renewed.
    void renew()
  }
  return (
    <>
      <Section
        title={t('vehicleProfile.assignedEmployee')}
        tools={
          canEdit && (
            <Button variant="plain" onClick={() => setHandingOver(true)}>
              {t(current ? 'vehicleProfile.changeEmployee' : 'vehicleProfile.assignEmployee')}
            </Button>
          )
        }
      >
        <Loaded from={drivers}>
          {() =>
            current ? (
              <HolderCard
                person={current.profiles}
                since={current.assigned_date}
                until={current.return_date}
                note={current.is_primary && t('vehicleProfile.primaryVehicle')}
              >
                {canEdit && <Button onClick={() => end(current)}>{t('vehicleProfile.removeAssignment')}</Button>}
              </HolderCard>
            ) : (
              <p className="k-soft">{t('vehicleProfile.noAssignedEmployee')}</p>
            )
          }
        </Loaded>
        {planned.length > 0 && (
          <Rows className="mt-3">
            {planned.map((one) => (
              <Row
                key={one.id}
                title={one.profiles?.full_name || t('vehicleProfile.noName')}
                note={`${t('vehicleProfile.assignedFrom')} ${shortDay(one.assigned_date)}`}
              >
                {canEdit && (
                  <Button variant="plain" onClick={() => end(one)}>
                    {t('vehicleProfile.callOff')}
                  </Button>
                )}
              </Row>
            ))}
          </Rows>
        )}
      </Section>
      <HolderHistory
        title={t('vehicleProfile.formerDrivers')}
        held={all.filter((one) => one !== current && one.assigned_date <= today)}
      />
      {canEdit && (
        <HandOverDrawer
          vehicle={vehicle}
          offersEverybody={offersEverybody}
          open={isHandingOver}
          onClose={() => setHandingOver(false)}
        />
      )}
    </>
  )
}
