import type { Sample } from '#backend/sample/sample'
import { minutesAgo } from './when'

const DAY = 24 * 60

const areas = {
  Kuchnia: ['Blaty i deski umyte', 'Podłoga umyta', 'Okap przetarty', 'Kosze opróżnione'],
  Magazyn: ['Regały czyste', 'Towar nie stoi na podłodze'],
  Sala: ['Stoliki i krzesła', 'Podłoga'],
  Toalety: ['Umywalki i armatura', 'Mydło i ręczniki uzupełnione', 'Podłoga'],
}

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

export async function fillCleanliness({
  insert,
  organization: organization_id,
  branches,
  people,
}: Sample): Promise<void> {
  const place = { organization_id, branch_id: branches[0] }
  const names = Object.keys(areas)
  const ids = await insert(
    'haccp_cleanliness_areas',
    Object.entries(areas).map(([name, checklist_items]) => ({ ...place, name, checklist_items })),
  )
  await insert(
    'haccp_cleanliness_records',
    checks.map(({ days, area, ...check }) => ({
      ...place,
      cleaning_date: minutesAgo(days * DAY),
      area_id: ids[names.indexOf(area)],
      area_name: area,
      checklist_completed: areas[area].map((item, index) => ({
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
    })),
  )
}
