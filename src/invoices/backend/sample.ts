/*
 * Fills the sample company with invoices and then events, once the purchases are there.
 */
import type { SampleRoom } from '#backend/sample/sample'
import { sampleEvents } from './sampleEvents'
import { sampleInvoices } from './sampleInvoices'

export default {
  after: ['purchases'],
  async fill(sample) {
    await sampleInvoices(sample)
    await sampleEvents(sample)
  },
} satisfies SampleRoom
