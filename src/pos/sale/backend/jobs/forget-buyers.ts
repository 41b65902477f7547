import { job } from '#backend/jobs/job'

const YEARS = 3
/** At once; whoever sells meanwhile hardly waits. */
const PIECE = 200

/** The privacy policy names the time, unless a setting changes it. */
export default job({
  at: '03:45',
  isFinal: true,
  async work({ backend, run }) {
    const years = Number(backend.settings.get('GUEST_DATA_YEARS') ?? YEARS)
    if (!(years > 0)) throw new Error('GUEST_DATA_YEARS must be a number above 0')
    const [{ tables }] = (await run('select access.tables_of_guests()::text[] as tables')) as [{ tables: string[] }]
    for (const table of tables) {
      const day = table === 'pos_table_reservations' ? 'reservation_date' : 'created_at'
      let emptied = PIECE
      while (emptied === PIECE)
        [{ emptied }] = (await run(
          `select access.empty_guest_data($1::regclass, '${day} < $1', now() - $2::float8 * interval '1 year', $3) as emptied`,
          [table, years, PIECE],
        )) as [{ emptied: number }]
    }
  },
})
