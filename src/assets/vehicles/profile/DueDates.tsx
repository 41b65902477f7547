/*
 * Draws one notice for each date that dueOf reports for a vehicle, with its last day and, for
 * those who may edit, a link to the form.
 */
import { writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { ButtonLink, Matter, Matters } from '@/core/ui'
import { type Due, dueOf } from '../expiry/expiry'
import { vehiclePath } from '../record/vehicle'
import type { VehicleRecord } from './useVehicle'

/** What has to be renewed before the vehicle goes out. */
export function DueDates({ vehicle, canEdit }: { vehicle: VehicleRecord; canEdit: boolean }) {
  const { t, count, locale } = useLanguage()
  const due = dueOf(vehicle)
  // Leaves before the wrapper is drawn, so that no empty margin remains above the costs.
  if (due.length === 0) return null
  // days counts down to the last day and goes below zero after it: 5 is told as ending in 5, 0 as
  // ending today, and -3 as expired by 3, with the sign turned because the words already say that
  // it is past.
  const saidOf = ({ kind, days }: Due) =>
    days === 0
      ? t(`vehicleProfile.${kind}EndsToday`)
      : days < 0
        ? count(-days, `vehicleProfile.${kind}Expired`)
        : count(days, `vehicleProfile.${kind}Ends`)
  return (
    <div className="mb-5">
      <Matters aria-label={t('vehicleProfile.importantDates')}>
        {due.map((one) => (
          <Matter
            key={one.kind}
            tone={one.state === 'expired' ? 'wrong' : 'wait'}
            title={saidOf(one)}
            action={
              canEdit && (
                <ButtonLink to={`${vehiclePath(vehicle.id)}/edit`}>{t('vehicleProfile.enterNewDate')}</ButtonLink>
              )
            }
          >
            {t('vehicleProfile.lastDay')} {writeDay(one.day, locale)}
          </Matter>
        ))}
      </Matters>
    </div>
  )
}
