/*
 * Lists vehicle alerts that have already been read, a row for each insurance or inspection, with
 * the days that are left or the word that it has expired. The right to open the vehicles page
 * decides whether the rows lead anywhere.
 */
import type { Procedures } from '@/core/client/schema'
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Row } from '@/core/ui'
import { FirstRows } from '../../grid/FirstRows'
import { WidgetSection } from '../../grid/WidgetSection'
import { useMayOpen } from '../../useMayOpen'

type VehicleAlert = Procedures['get_vehicle_alerts']['rows']['row']

/**
 * The key joins vehicle_id and kind, as one vehicle can have an alert of either kind. With
 * days_left at 0 the row still counts days; from -1 on it reads as expired.
 */
export function VehicleAlertsWidget({ data: alerts }: { data: VehicleAlert[] }) {
  const { t, count } = useLanguage()
  // Without this right `to` stays undefined, and the row is shown without a link.
  const mayOpen = useMayOpen()('/dashboard/vehicles')
  return (
    <WidgetSection
      title={t('dashboard.widgets.vehicleAlerts')}
      link={{ to: '/dashboard/vehicles', text: t('nav.vehicles') }}
    >
      <FirstRows rows={alerts}>
        {({ vehicle_id, name, kind, day, days_left }) => (
          <Row
            key={vehicle_id + kind}
            to={mayOpen ? `/dashboard/vehicles/${vehicle_id}` : undefined}
            title={name}
            note={`${t(`components.vehicleAlerts.${kind === 'insurance' ? 'insurance' : 'technicalInspection'}`)} - ${shortDay(day)}`}
            value={
              days_left < 0
                ? t('components.vehicleAlerts.expired')
                : count(days_left, 'components.vehicleAlerts.inDays')
            }
            heavy
            tone={days_left < 0 ? 'wrong' : undefined}
          />
        )}
      </FirstRows>
    </WidgetSection>
  )
}
