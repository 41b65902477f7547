/*
 * Sets up the home widget for vehicle alerts: showVehicleAlerts decides who may have it, read
 * fetches the organisation's alerts, and a list without any counts as empty.
 */
import { Car } from 'lucide-react'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { widget } from '../../widget'
import { VehicleAlertsWidget } from './VehicleAlertsWidget'

export default widget({
  id: 'vehicleAlerts',
  place: 6,
  Icon: Car,
  area: 'waits',
  isPermitted: ({ showVehicleAlerts }) => showVehicleAlerts,
  read: (p_organization_id) => fetchRows(backendClient.call('get_vehicle_alerts', { p_organization_id })),
  isEmpty: (alerts) => alerts.length === 0,
  View: VehicleAlertsWidget,
})
