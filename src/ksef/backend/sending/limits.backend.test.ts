/*
 * Sends more invoices in one run of the job than the sample system accepts in a minute, then
 * checks that the rest is postponed and not tried in vain.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { connectedRestaurant, type Restaurant } from '../restaurant.fixture'

let place: Restaurant
beforeAll(async () => {
  place = await connectedRestaurant()
  const credential = await place.connect()
  await place.run('update branches set ksef_credential_id = $2 where id = $1', [place.house.branch, credential])
})
afterAll(() => place.close())

it('leaves all that waits alone for as long as KSeF wants, and logs each invoice that it sent', async () => {
  // it takes 10 a second and 30 a minute one by one, however quick this machine is
  const { answer } = place.system
  // At 110 ms each, about nine go out in a second, so the limit per second is not met and only the
  // 30 a minute stops the run.
  place.system.answer = async (url, init) => {
    if (url.endsWith('/invoices')) await new Promise((resolve) => setTimeout(resolve, 110))
    return answer(url, init)
  }
  // 35 is more than the limit of 30, but fewer than the 50 from which the job would send one
  // package.
  for (let number = 0; number < 35; number++) await place.issue({ ksef_status: 'draft' })
  await place.run('update ksef_outgoing_invoices set next_attempt_at = now()')
  await place.tick()
  const [left] = await place.run(`
    select count(*) filter (where status = 'sent' and next_attempt_at <= now())::integer as sent,
      count(*) filter (where status <> 'sent' and next_attempt_at > now() + interval '20 seconds')::integer as waiting,
      (select sum(invoices_success)::integer from ksef_sync_log where sync_direction = 'upload') as logged
    from ksef_outgoing_invoices`)
  expect(left).toEqual({ sent: 30, waiting: 5, logged: 30 })
}, 60_000)
