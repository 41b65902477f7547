import { job } from '#backend/jobs/job'
import { type PushMessage, pushServiceOf } from '../push/pushService'

/** The next lot of a campaign on its way that the service has not taken yet. */
const nextLot = `
  select lot.id, campaign_id, title, body, slug as program, customer_ids as recipients
  from loyalty_campaigns campaign join loyalty_campaign_lots lot on campaign_id = campaign.id
  join loyalty_programs program on program.id = program_id
  where campaign.status = 'scheduled' and started_at is not null and coalesce(resumes_at <= now(), true)
    and reached_count is null and access.is_open(campaign.organization_id) and not access.is_late(campaign)
  order by started_at, lot.id limit 1`

/** Sends the campaigns that are due. What was cut off goes on with the lot it stopped at, under the same id. */
export default job({
  // whenever the server looks for work, which is every ten seconds
  everyMinutes: 0.1,
  isFinal: true,
  async work({ backend, run }) {
    const send = pushServiceOf(backend)
    if (!send) return
    await run('select access.begin_campaigns()')
    for (;;) {
      const [lot] = await run<PushMessage & { campaign_id: string }>(nextLot)
      if (!lot) break
      const { campaign_id, ...message } = lot
      try {
        const reached = await send(message)
        await run('update loyalty_campaign_lots set reached_count = $2 where id = $1', [message.id, reached])
      } catch (error) {
        // what one company wrote holds up nobody else
        backend.log('error', `campaign ${campaign_id} goes on in five minutes: ${(error as Error).message}`)
        await run(`update loyalty_campaigns set resumes_at = now() + interval '5 minutes' where id = $1`, [campaign_id])
      }
    }
    await run('select access.finish_campaigns()')
  },
})
