import type { SampleRoom } from '#backend/sample/sample'

export default {
  after: ['staff/employees'],
  async fill({ run, organization, people, pin }) {
    await run(
      `insert into cashier_pins (organization_id, user_id, pin_hash)
       select $1, person, access.cashier_pin_hash($1, person, $2) from unnest($3::uuid[]) person`,
      [organization, pin, [people.cashier, people.waiter]],
    )
  },
} satisfies SampleRoom
