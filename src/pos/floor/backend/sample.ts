import type { SampleRoom } from '#backend/sample/sample'

type Spot = [number: string, x: number, y: number, seats: number, more?: Record<string, unknown>]

const round = { shape: 'circle', width: 100, height: 100 }
const long = { width: 120 }
const upright = { width: 160, rotation: 90 }

const hall: Spot[] = [
  ['1', 40, 40, 2],
  ['2', 180, 40, 2],
  ['3', 320, 40, 2],
  ['4', 460, 40, 2],
  ['5', 40, 200, 4, long],
  ['6', 240, 200, 4, long],
  ['7', 440, 200, 4, long],
  ['8', 60, 360, 4, round],
  ['9', 250, 360, 4, round],
  ['10', 440, 360, 4, round],
  ['11', 660, 180, 6, upright],
  ['12', 660, 380, 6, upright],
]
const garden: Spot[] = [
  ['21', 60, 60, 4, { name: 'Pod lipą' }],
  ['22', 240, 60, 4],
  ['23', 420, 60, 4],
  ['24', 60, 220, 6, { width: 160 }],
  ['25', 320, 220, 6, { width: 160 }],
]

/** Two rooms in each branch; the second branch serves its guests at the tables. */
export default {
  after: ['pos/catalog'],
  async fill({ run, insert, organization: organization_id, branches }) {
    for (const branch_id of branches) {
      const place = { organization_id, branch_id }
      const [inside, outside] = await insert('pos_floor_plans', [
        { ...place, name: 'Sala główna', width: 860, height: 520, display_order: 0 },
        { ...place, name: 'Ogródek', width: 620, height: 380, display_order: 1 },
      ])
      const tablesOf = (floor_plan_id: string | undefined, spots: Spot[]) =>
        spots.map(([table_number, position_x, position_y, seats, more]) => ({
          ...place,
          floor_plan_id,
          table_number,
          position_x,
          position_y,
          seats,
          ...more,
        }))
      await insert('pos_tables', [...tablesOf(inside, hall), ...tablesOf(outside, garden)])
    }
    await run('update pos_branch_settings set table_service_mode = true where branch_id = $1', [branches[1]])
  },
} satisfies SampleRoom
