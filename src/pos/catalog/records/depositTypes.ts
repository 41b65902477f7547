import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'

/** The containers on which the law puts a deposit; an organisation begins with them. */
export const DEPOSIT_TYPE_PRESETS = [
  { name: 'Butelka PET', code: 'PET', amount: 0.5, description: 'Butelka plastikowa jednorazowa', sort_order: 0 },
  { name: 'Puszka aluminiowa', code: 'CAN', amount: 0.5, description: 'Puszka metalowa jednorazowa', sort_order: 1 },
  {
    name: 'Butelka szklana',
    code: 'GLASS',
    amount: 1,
    description: 'Butelka szklana wielokrotnego użytku',
    sort_order: 2,
  },
]

/** Gives an organisation without any deposit type the usual ones; whoever may not add them goes without. */
export async function seedDepositTypes(organization_id: string): Promise<void> {
  const types = backendClient.from('pos_deposit_types')
  const [first] = await fetchRows(types.select(['id']).eq('organization_id', organization_id).limit(1))
  if (first) return
  await types.insert(DEPOSIT_TYPE_PRESETS.map((preset) => ({ ...preset, organization_id, is_active: true })))
}

export async function fetchActiveDepositTypes(organizationId: string) {
  await seedDepositTypes(organizationId)
  return fetchData(
    backendClient
      .from('pos_deposit_types')
      .select(['id', 'name', 'amount'])
      .eq('organization_id', organizationId)
      .eq('is_active', true)
      .order('name'),
  )
}
