import type { SampleRoom } from '#backend/sample/sample'
import { addEquipment } from './sample/equipment'

export default {
  after: ['purchases', 'staff/employees'],
  fill: addEquipment,
} satisfies SampleRoom
