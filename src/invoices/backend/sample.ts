import type { SampleRoom } from '#backend/sample/sample'
import { sampleEvents } from './sampleEvents'

export default {
  after: ['purchases'],
  async fill(sample) {
    await sampleEvents(sample)
  },
} satisfies SampleRoom
