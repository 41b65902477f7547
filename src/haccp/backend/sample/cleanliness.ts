/*
 * Enters a few days of cleanliness checks for the first branch. The areas are read from the
 * database, joined to the list below by name, and each area's own checklist is copied into the
 * record with its items ticked.
 */
import type { Sample } from '#backend/sample/sample'
import { minutesAgo } from './when'

/**
 * In minutes, because minutesAgo counts in them: 0.05 of a day is 72 minutes.
 */
const DAY = 24 * 60

/**
 * `missing` is the position, from 0, of the checklist item left undone, so 1 leaves out the
 * second. A check without its own status is entered as satisfactory.
 */
const checks = [
  { days: 0.05, area: 'Kuchnia' },
  { days: 1, area: 'Kuchnia' },
  {
    days: 1.02,
    area: 'Toalety',
    missing: 1,
    overall_status: 'needs_improvement',
    corrective_actions: 'Uzupełnić ręczniki przed otwarciem.',
  },
  { days: 2, area: 'Kuchnia' },
  { days: 3, area: 'Magazyn' },
] as const

/** The areas are those that every branch begins with. */
export async function fillCleanliness({
  run,
  insert,
  organization: organization_id,
  branches,
  people,
}: Sample): Promise<void> {
  const place = { organization_id, branch_id: branches[0] }
  const areas = await run<{ area_id: string; area_name: string; items: string[] }>(
    'select id as area_id, name as area_name, checklist_items as items from haccp_cleanliness_areas where branch_id = $1',
    [branches[0]],
  )
  await insert(
    'haccp_cleanliness_records',
    checks.map(({ days, area, ...check }) => {
      // The name must match an area of this branch exactly; with no match the destructuring throws
      // and no check is inserted. `checked` keeps area_id and area_name, while the items go on to
      // become the ticked checklist.
      const { items, ...checked } = areas.find(({ area_name }) => area_name === area)!
      return {
        ...place,
        ...checked,
        cleaning_date: minutesAgo(days * DAY),
        checklist_completed: items.map((item, index) => ({
          item,
          done: !('missing' in check && check.missing === index),
        })),
        chemicals_used: [{ name: 'Płyn do dezynfekcji', concentration: '2%' }],
        staff_hygiene_check: true,
        hand_washing_check: true,
        uniform_check: true,
        overall_status: 'overall_status' in check ? check.overall_status : 'satisfactory',
        corrective_actions: 'corrective_actions' in check ? check.corrective_actions : undefined,
        performed_by: people.cook,
      }
    }),
  )
}
