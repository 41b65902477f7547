/*
 * Plans two afternoon money events on chosen days: an electricity bill divided between two
 * branches, and a cash advance paid from the market's safe. Both are saved through the manager's
 * client first and only then entered in `world.books`, so a save that throws leaves the books
 * untouched. Amounts are whole groszy here and in the books, and become złoty only in what is
 * sent.
 */
import { randomUUID } from 'node:crypto'
import type { Agenda } from '../agenda'
import { today } from '../clock'
import { given } from '../person'
import type { World } from '../world'

/** The bill for electricity falls on both shops; the gross sum is divided, net and VAT follow. */
async function share({ people, books, company, tills }: World, { day }: Agenda): Promise<void> {
  const { client } = await people.manager!.comesIn()
  const [net, vat] = [1000_01, 230_00]
  const parts = [
    { branch: tills.market.branch, gross: 800_00 },
    { branch: tills.station.branch, gross: net + vat - 800_00 },
  ]
  const categories = await given(client.from('expense_categories').select(['id', 'branch_id']).eq('name', 'Pozostałe'))
  const splits = parts.map(({ branch, gross }) => ({
    branch_id: branch.id,
    category_id: categories.find(({ branch_id }) => branch_id === branch.id)!.id,
    amount_gross: gross / 100,
    percentage: null,
    attributed_month: null,
  }))
  // The id is made here so that the saved expense and both book entries carry the same one.
  const id = randomUUID()
  await given(
    client.call('save_expense', {
      p_id: id,
      p_organization_id: company.organization,
      p_changes: {
        invoice_number: `PRĄD ${day}`,
        expense_date: today(),
        expense_type: 'faktura',
        payment_status: 'tak_przelew',
        payment_date: today(),
        items: [
          {
            description: 'Energia',
            vat_rate: 23,
            amount_net: net / 100,
            amount_vat: vat / 100,
            amount_gross: (net + vat) / 100,
          },
        ],
        splits,
      },
    }),
  )
  // Only the first net share is rounded; the second takes the remainder, so the two add up to the
  // bill. Here 100001 × 80000 / 123001 rounds to 65041, which leaves 34960. VAT is gross less net,
  // 14959 and 8041, together exactly 23000. Rounding both shares separately could lose or add a
  // grosz.
  const first = Math.round((net * parts[0]!.gross) / (net + vat))
  for (const [index, { branch, gross }] of parts.entries()) {
    const own = index === 0 ? first : net - first
    const entry = { id, branch: branch.id, day, category: splits[index]!.category_id, paid: 'tak_przelew' as const }
    // The totals of the whole document hang on the first entry alone, so they are not counted
    // twice.
    books.expenses.push({ ...entry, net: own, vat: gross - own, document: index === 0 ? { net, vat } : null })
  }
}

/** Somebody asks for a part of his pay before its day, and gets it out of the safe. */
async function lend({ people, books, tills }: World): Promise<void> {
  const { client, id: manager } = await people.manager!.comesIn()
  const { branch } = tills.market
  const advance = { transaction_type: 'payment' as const, category: 'Zaliczka', description: 'Zaliczka: Ola Kos' }
  await given(
    client
      .from('cash_transactions')
      .insert({
        ...advance,
        cash_register_id: branch.safe,
        amount: 300,
        transaction_date: today(),
        created_by: manager,
      })
      .select(['id']),
  )
  books.moveCash(branch.safe, -300_00)
}

export function planSharedCosts(world: World, agenda: Agenda): void {
  if (agenda.number % 9 === 2) agenda.at('14:10', () => share(world, agenda))
  if (agenda.number % 14 === 2) agenda.at('14:20', () => lend(world))
}
