/*
 * Draws one assignment as a row that links to the vehicle's page, with the caller's actions as its
 * children. Stored type and status codes are turned into translated words through two tables.
 */
import { shortDay } from '@/core/dates'
import type { ReactNode } from 'react'
import { type TextKey, useLanguage } from '@/core/texts'
import { Badge, Row } from '@/core/ui'
import type { VehicleAssignment } from './useVehicles'

/**
 * The keys are the codes as stored in the vehicle's record, so they must match the data exactly
 * and are not translated.
 */
const types: Record<string, TextKey> = {
  osobowy: 'vehiclesTab.vehicleTypePassenger',
  dostawczy: 'vehiclesTab.vehicleTypeDelivery',
  ciezarowy: 'vehiclesTab.vehicleTypeTruck',
  motocykl: 'vehiclesTab.vehicleTypeMotorcycle',
  inny: 'vehiclesTab.vehicleTypeOther',
}
const states: Record<string, TextKey> = {
  aktywny: 'vehiclesTab.statusActive',
  w_serwisie: 'vehiclesTab.statusInService',
  sprzedany: 'vehiclesTab.statusSold',
  nieaktywny: 'vehiclesTab.statusInactive',
}

export const nameOf = ({ brand, model }: { brand: string; model: string }) => `${brand} ${model}`

/** One vehicle that the employee has, with what can be done about it. */
export function VehicleRow({
  assignment: { vehicles: vehicle, is_primary, isHeld, assigned_date, return_date, notes },
  children,
}: {
  assignment: VehicleAssignment
  children: ReactNode
}) {
  const { t } = useLanguage()
  // The assignment can arrive without its vehicle, and then no row is drawn, nor the actions
  // passed as children.
  if (!vehicle) return null
  // Without a return date this is empty, and the note gives only the starting day.
  const until = return_date ? ` ${t('vehiclesTab.to')} ${shortDay(return_date)}` : ''
  // Missing parts are filtered out before joining, so with no type and no notes just the plate and
  // the period remain, parted by one comma.
  const note = [
    vehicle.license_plate,
    vehicle.vehicle_type && t(types, vehicle.vehicle_type),
    `${t('vehiclesTab.from')} ${shortDay(assigned_date)}${until}`,
    notes,
  ]
  const path = `/dashboard/vehicles/${vehicle.id}`
  return (
    <Row
      title={
        <>
          {nameOf(vehicle)} {vehicle.year && `(${vehicle.year})`}{' '}
          {is_primary && isHeld && <Badge>{t('vehiclesTab.main')}</Badge>}
        </>
      }
      note={note.filter(Boolean).join(', ')}
      value={t(states, vehicle.status)}
      to={path}
    >
      {children}
    </Row>
  )
}
