import { job } from '#backend/jobs/job'

/** Counts some thousand orders at a time, so that tills sell on meanwhile. */
const count = `select access.count_upselling_days($1, array(select id from branches where organization_id = $2),
  (now() at time zone 'Europe/Warsaw')::date - $3::integer, (now() at time zone 'Europe/Warsaw')::date - 1, 3000) as days_left`

const A_MONTH = 30
const ALL_YEARS = 36_500

/** Each night, when the last guests are gone, and soon after somebody changed what counts: first what the dashboard shows. */
export default job({
  everyMinutes: 5,
  async work({ run }) {
    const due = await run<{ id: string; organization_id: string }>(`
      select id, organization_id from pos_upsell_configs
      cross join (select now() at time zone 'Europe/Warsaw' - interval '4 hours' as clock) night
      where counted_at is null or counted_at < conditions_at
        or counted_at < (date_trunc('day', clock) + interval '4 hours') at time zone 'Europe/Warsaw'
      order by counted_at nulls first`)
    const countDays = async (days: number) => {
      for (const { id, organization_id } of due)
        for (let left = 1; left > 0;)
          left = (await run<{ days_left: number }>(count, [id, organization_id, days]))[0]!.days_left
    }
    await countDays(A_MONTH)
    for (const { id } of due) await run('select access.sum_up_upselling($1)', [id])
    await countDays(ALL_YEARS)
  },
})
