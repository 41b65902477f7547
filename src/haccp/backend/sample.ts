import type { SampleRoom } from '#backend/sample/sample'
import { fillTemperatures } from './sample/temperature'

export default {
  after: ['staff/employees'],
  async fill(sample) {
    await fillTemperatures(sample)
  },
} satisfies SampleRoom
