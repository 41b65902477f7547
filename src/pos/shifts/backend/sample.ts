/*
 * Gives the sample its cashier PINs, a week of closed shifts and one open shift. The shifts are
 * built from orders and cash registers that must already be there.
 */
import type { SampleRoom } from '#backend/sample/sample'
import { fillPast } from './samplePast'
import { fillToday } from './sampleToday'

export default {
  after: ['cash', 'pos/sale'],
  async fill(sample) {
    const { run, organization, people, pin } = sample
    await run(
      `insert into cashier_pins (organization_id, user_id, pin_hash)
       select $1, person, access.cashier_pin_hash($1, person, $2) from unnest($3::uuid[]) person`,
      [organization, pin, [people.cashier, people.waiter]],
    )
    await fillPast(sample)
    await fillToday(sample)
  },
} satisfies SampleRoom
