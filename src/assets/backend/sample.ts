/*
 * Adds the sample equipment, vehicles and issues one after another, and names the rooms it comes
 * after.
 */
import type { SampleRoom } from '#backend/sample/sample'
import { addEquipment } from './sample/equipment'
import { addIssues } from './sample/issues'
import { addVehicles } from './sample/vehicles'

export default {
  after: ['purchases', 'staff/employees'],
  async fill(sample) {
    await addEquipment(sample)
    await addVehicles(sample)
    await addIssues(sample)
  },
} satisfies SampleRoom
