import { job } from '#backend/jobs/job'

/** Counts some thousand orders of a month at a time, so that tills sell on meanwhile. */
const count = `select access.count_upselling_days($1, array(select id from branches where organization_id = $2),
  (now() at time zone 'Europe/Warsaw')::date - $3::integer - 29, (now() at time zone 'Europe/Warsaw')::date - $3::integer,
  2000) as days_left`

/** Each night, when the last guests are gone, and soon after somebody changed what counts: first what the dashboard shows. */
export default job({
  everyMinutes: 5,
  async work({ run }) {
    const due = await run<{ id: string; organization_id: string; days: number }>(`
      select id, organization_id, (clock::date - (
        select min(day) from pos_daily_sales join branches on branches.id = branch_id
        where branches.organization_id = own.organization_id)) as days
      from pos_upsell_configs own
      cross join (select now() at time zone 'Europe/Warsaw' - interval '4 hours' as clock) night
      where counted_at is null or counted_at < conditions_at
        or counted_at < (date_trunc('day', clock) + interval '4 hours') at time zone 'Europe/Warsaw'
      order by counted_at nulls first`)
    const countMonth = async ({ id, organization_id }: (typeof due)[number], daysAgo: number) => {
      let left: number
      do left = (await run<{ days_left: number }>(count, [id, organization_id, daysAgo]))[0]!.days_left
      while (left > 0)
    }
    for (const configuration of due) {
      await countMonth(configuration, 1)
      await run('select access.sum_up_upselling($1)', [configuration.id])
    }
    for (const configuration of due)
      for (let daysAgo = 31; daysAgo <= configuration.days + 1; daysAgo += 30) await countMonth(configuration, daysAgo)
  },
})
