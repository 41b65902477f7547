import type { SampleRoom } from '#backend/sample/sample'
import { fillCoolings } from './sample/cooling'
import { fillTemperatures } from './sample/temperature'
import { fillWaste } from './sample/waste'

export default {
  after: ['purchases', 'staff/employees'],
  async fill(sample) {
    await fillTemperatures(sample)
    await fillCoolings(sample)
    await fillWaste(sample)
  },
} satisfies SampleRoom
