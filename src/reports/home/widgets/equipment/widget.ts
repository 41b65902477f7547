/*
 * Registers the equipment widget, for users with showEquipment, and reads the counts it shows.
 */
import { Wrench } from 'lucide-react'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { widget } from '../../widget'
import { EquipmentStatusWidget } from './EquipmentStatusWidget'

export default widget({
  id: 'equipment',
  place: 5,
  Icon: Wrench,
  area: 'now',
  isPermitted: ({ showEquipment }) => showEquipment,
  // The view takes a single object, so the first row is unwrapped here; the procedure has to
  // return one.
  read: async (p_organization_id) =>
    (await fetchRows(backendClient.call('get_equipment_status', { p_organization_id })))[0]!,
  View: EquipmentStatusWidget,
})
