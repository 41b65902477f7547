import type { SampleRoom } from '#backend/sample/sample'

const DAYS_AHEAD = 30

export default {
  after: ['pos/catalog'],
  /** The sample's tills have no fiscal printer, so for a while nobody is asked for its reports before he can sell. */
  async fill({ run, organization, people }) {
    await run(
      `insert into pos_daily_report_confirmations (organization_id, branch_id, terminal_id, report_date, confirmed_by)
       select organization_id, branch_id, id, (now() at time zone 'Europe/Warsaw')::date + day, $2
       from pos_terminals, generate_series(-1, $3::int) day where organization_id = $1`,
      [organization, people.owner!, DAYS_AHEAD],
    )
  },
} satisfies SampleRoom
