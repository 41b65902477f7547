/*
 * Adds suppliers of services, their contracts and the reminders for these. Dates are kept as
 * distances from today, so the sample shows running, ending and expired contracts whenever it is
 * filled. Contracts point to suppliers by position, and reminders to contracts by the position of
 * the inserted ids.
 */
import type { Sample } from '#backend/sample/sample'

const suppliers = [
  { company_name: 'Jasna Energia Sp. z o.o.', nip: '5253017743', address: 'ul. Prosta 51', postal_code: '00-838' },
  { company_name: 'Kamienica Lipowa 14 S.C.', nip: '1132904182', address: 'ul. Lipowa 14', postal_code: '00-316' },
  { company_name: 'Parasol Ubezpieczenia S.A.', nip: '7010553218', address: 'ul. Żelazna 28', postal_code: '00-832' },
  {
    company_name: 'Światłowody Mazowsze Sp. z o.o.',
    nip: '5213774604',
    address: 'ul. Domaniewska 37',
    postal_code: '02-672',
  },
]

interface Agreed {
  /**
   * Position in the sample's branches.
   */
  branch: 0 | 1
  /**
   * Position in the suppliers above, so reordering that list gives contracts to other companies.
   */
  supplier: number
  contract_type: string
  contract_number: string
  /** days from today */
  from: number
  /**
   * Also days from today, negative for a contract that is over. Left out, the contract has no end.
   */
  until?: number
  monthly_cost: number | null
  notes?: string
  /**
   * The days count from today as well, not from the end of the contract.
   */
  reminder?: [days: number, type: string, description: string]
}

/**
 * Distances within one contract belong together. The energy contract ends in 24 days and its
 * reminder comes in 10, which is the 14 days before the end that its text speaks of. The last
 * policy ended 10 days ago and its reminder was due 5 days before that.
 */
const agreed: Agreed[] = [
  {
    branch: 0,
    supplier: 0,
    contract_type: 'energy',
    contract_number: 'JE/2025/11874',
    from: -706,
    until: 24,
    monthly_cost: 2850,
    notes: 'Taryfa C12a, moc umowna 40 kW.',
    reminder: [10, 'renewal', 'Porównać stawki, wypowiedzenie najpóźniej 14 dni przed końcem'],
  },
  {
    branch: 0,
    supplier: 1,
    contract_type: 'rent',
    contract_number: '4/2022',
    from: -1540,
    monthly_cost: 14500,
    notes: 'Czynsz płatny do 10. dnia miesiąca, waloryzacja w lutym.',
    reminder: [30, 'payment', 'Waloryzacja czynszu o wskaźnik GUS'],
  },
  {
    branch: 0,
    supplier: 2,
    contract_type: 'insurance',
    contract_number: 'PU 00418822',
    from: -120,
    until: 245,
    monthly_cost: 412.5,
  },
  {
    branch: 1,
    supplier: 3,
    contract_type: 'internet',
    contract_number: 'SM-77120',
    from: -400,
    until: 330,
    monthly_cost: 119,
  },
  {
    branch: 1,
    supplier: 2,
    contract_type: 'insurance',
    contract_number: 'PU 00397105',
    from: -375,
    until: -10,
    monthly_cost: 385,
    reminder: [-15, 'expiration', 'Odnowić polisę'],
  },
]

/**
 * Adds days of 24 hours to the present moment and keeps the date part of the UTC time: -10 gives
 * the date ten days back.
 */
const dayIn = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString().slice(0, 10)

export async function addContracts({ insert, organization: organization_id, branches, people }: Sample) {
  const made = { organization_id, created_by: people.owner }
  await insert(
    'contractors',
    suppliers.map((supplier) => ({ organization_id, city: 'Warszawa', category: 'dostawca', ...supplier })),
  )
  // The ids come back in the order of the agreed contracts, which the reminders rely on. A
  // contract stores its supplier's name and not an id.
  const contracts = await insert(
    'contracts',
    agreed.map(({ branch, supplier, from, until, contract_type, contract_number, monthly_cost, notes }) => ({
      ...made,
      contract_type,
      contract_number,
      monthly_cost,
      notes,
      branch_id: branches[branch],
      provider: suppliers[supplier]!.company_name,
      start_date: dayIn(from),
      end_date: until === undefined ? null : dayIn(until),
    })),
  )
  await insert(
    'contract_reminders',
    agreed.flatMap(({ reminder }, place) => {
      // An empty list drops the contract from the result, while the position still counts it: the
      // fifth contract keeps position 4 although two before it have no reminder.
      if (!reminder) return []
      const [days, reminder_type, description] = reminder
      return [{ ...made, contract_id: contracts[place], reminder_date: dayIn(days), reminder_type, description }]
    }),
  )
}
