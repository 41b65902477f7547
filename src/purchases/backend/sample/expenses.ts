/*
 * Enters a handful of purchases with their items, payments and shares between two branches. The
 * list holds only net amounts, rates and distances in days; totals, due dates and statuses are
 * derived from it. Expenses are inserted first, and their ids, in the order of the list, tie the
 * items and splits to them.
 */
import type { Sample } from '#backend/sample/sample'
import { dayAfter, getPolishToday } from '@/core/dates'
import { netToGross, round2 } from '@/core/money'

interface Paper {
  /** whose name begins so */
  from: string
  number: string
  daysAgo: number
  /** after how many days it is due, or how it was paid */
  payment: number | 'przelew' | 'gotowka'
  /**
   * Looked up by beginning of name within the branch, so the branch must have such a category.
   */
  category: string
  /**
   * Position in the sample's branches, the first when left out.
   */
  branch?: 0 | 1
  /** what, net, per cents of VAT */
  lines: [string, number, number][]
  /** half of it is the other branch's */
  isShared?: boolean
}

/**
 * Age and term together decide how a paper looks. FS 812/M is 2 days old with 14 to pay, so it is
 * due in 12; FS 774/M is 16 days old with the same term and thus 2 days late.
 */
const papers: Paper[] = [
  {
    from: 'Młyn',
    number: 'FS 812/M',
    daysAgo: 2,
    payment: 14,
    category: 'Spożywcze',
    lines: [['Mąka typ 00, 300 kg', 1140, 5]],
  },
  {
    from: 'Młyn',
    number: 'FS 774/M',
    daysAgo: 16,
    payment: 14,
    category: 'Spożywcze',
    lines: [['Mąka typ 00, 250 kg', 950, 5]],
  },
  {
    from: 'Młyn',
    number: 'FS 701/M',
    daysAgo: 31,
    payment: 'przelew',
    category: 'Spożywcze',
    lines: [['Mąka typ 00, 250 kg', 950, 5]],
  },
  {
    from: 'Latteria',
    number: '118/2026',
    daysAgo: 4,
    payment: 7,
    category: 'Spożywcze',
    lines: [
      ['Mozzarella fior di latte, 40 kg', 1240, 5],
      ['Parmezan, 6 kg', 468, 5],
    ],
  },
  {
    from: 'Latteria',
    number: '109/2026',
    daysAgo: 12,
    payment: 7,
    category: 'Spożywcze',
    branch: 1,
    lines: [['Mozzarella fior di latte, 25 kg', 775, 5]],
  },
  {
    from: 'Gazela',
    number: 'FV/4471',
    daysAgo: 6,
    payment: 21,
    category: 'Spożywcze',
    lines: [
      ['Woda gazowana, 20 zgrzewek', 480, 23],
      ['Sok pomarańczowy, 12 l', 96, 5],
    ],
    isShared: true,
  },
  {
    from: 'Zieleniak',
    number: 'P 2207',
    daysAgo: 1,
    payment: 'gotowka',
    category: 'Spożywcze',
    lines: [['Warzywa z rynku', 212.4, 5]],
  },
  {
    from: 'Zieleniak',
    number: 'P 2188',
    daysAgo: 5,
    payment: 'gotowka',
    category: 'Spożywcze',
    lines: [['Warzywa z rynku', 187.6, 5]],
  },
  {
    from: 'Bezszkodnik',
    number: '77/DDD',
    daysAgo: 9,
    payment: 14,
    category: 'Pozostałe',
    lines: [['Przegląd stacji', 260, 23]],
    isShared: true,
  },
]

/** What the restaurant has bought lately: some of it is paid, some due, some late. */
export async function addExpenses({ run, insert, organization, branches, people }: Sample): Promise<void> {
  const today = getPolishToday()
  // One list serves all lookups. Safes go under the fixed name Sejf whatever they are called, and
  // contractors have no branch.
  const found = await run<{ id: string; name: string; branch: string | null }>(
    `select id, name, branch_id as branch from expense_categories where organization_id = $1
     union all select id, 'Sejf', branch_id from cash_registers where organization_id = $1 and is_safe
     union all select id, company_name, null from contractors where organization_id = $1`,
    [organization],
  )
  // The branch must match exactly, and null stands for contractors. The first match wins; a name
  // that is not found throws and stops the filling.
  const idOf = (name: string, branch: string | null = null) =>
    found.find((one) => one.name.startsWith(name) && one.branch === branch)!.id
  // VAT is the difference between gross and net and is not worked out from the rate, so the three
  // always agree: 1140 net with 1197 gross leaves 57.
  const amountsOf = (net: number, rate: number) => {
    const gross = netToGross(net, rate)
    return { amount_net: net, amount_vat: round2(gross - net), amount_gross: gross }
  }
  // Sums the amounts of single lines, already rounded, so that an expense equals the sum of its
  // items. For FV/4471 the gross is 590.4 + 100.8 = 691.2.
  const totalOf = (lines: Paper['lines'], amount: 'amount_net' | 'amount_vat' | 'amount_gross') =>
    round2(lines.reduce((sum, [, net, rate]) => sum + amountsOf(net, rate)[amount], 0))

  const ids = await insert(
    'expenses',
    papers.map(({ from, number, daysAgo, payment, category, branch = 0, lines, isShared = false }) => {
      const day = dayAfter(today, -daysAgo)
      // A number is a term in days and means unpaid; a word is the method and means paid on the
      // day of purchase. So gotowka becomes tak_gotowka and also needs the safe of that branch.
      const isPaid = typeof payment === 'string'
      return {
        organization_id: organization,
        branch_id: branches[branch],
        contractor_id: idOf(from),
        category_id: idOf(category, branches[branch]),
        expense_type: payment === 'gotowka' ? 'paragon' : 'faktura',
        invoice_number: number,
        expense_date: day,
        is_split: isShared,
        amount_net: totalOf(lines, 'amount_net'),
        amount_vat: totalOf(lines, 'amount_vat'),
        amount_gross: totalOf(lines, 'amount_gross'),
        payment_status: isPaid ? `tak_${payment}` : 'nie_oplacone',
        payment_method: isPaid ? payment : null,
        payment_date: isPaid ? day : null,
        payment_due_date: isPaid ? null : dayAfter(day, payment),
        cash_register_id: payment === 'gotowka' ? idOf('Sejf', branches[branch]) : null,
        created_by: people.owner,
        updated_by: people.owner,
      }
    }),
  )
  // Nothing here inserts cash transactions: they arise with the expenses paid in cash, so the
  // owner can be put on them only after that insert.
  await run('update cash_transactions set created_by = $1 where expense_id = any ($2)', [people.owner!, ids])
  // Uses the same calculation as the totals, which keeps the two in step.
  await insert(
    'expense_items',
    papers.flatMap(({ lines }, index) =>
      lines.map(([description, net, vat_rate]) => ({
        expense_id: ids[index],
        description,
        vat_rate,
        ...amountsOf(net, vat_rate),
      })),
    ),
  )
  await insert(
    'expense_branch_splits',
    papers.flatMap(({ isShared, category, lines }, index) => {
      // Papers that are not shared give no rows, yet still count in the index that picks the id.
      if (!isShared) return []
      const [net, gross] = [totalOf(lines, 'amount_net'), totalOf(lines, 'amount_gross')]
      const half = { amount_net: round2(net / 2), amount_gross: round2(gross / 2) }
      // The second part is what remains after the first and not another rounded half, so no grosz
      // is lost: if 10.01 gives 5.01 to one, the other gets 5. VAT is again the difference. Each
      // part takes the category of its own branch, so both branches need one by that name.
      return [half, { amount_net: round2(net - half.amount_net), amount_gross: round2(gross - half.amount_gross) }].map(
        (part, place) => ({
          expense_id: ids[index],
          branch_id: branches[place],
          category_id: idOf(category, branches[place]),
          ...part,
          amount_vat: round2(part.amount_gross - part.amount_net),
          percentage: 50,
        }),
      )
    }),
  )
}
