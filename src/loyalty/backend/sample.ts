import type { SampleRoom } from '#backend/sample/sample'

const daysAgo = (days: number) => new Date(Date.now() - days * 24 * 3600_000).toISOString()

export default {
  after: ['organisation'],
  /** A card of ten stamps; the guests of both branches collect on it. */
  async fill({ insert, organization: organization_id, branches }) {
    const [program_id] = await insert('loyalty_programs', [
      { organization_id, name: 'Dziesiąta pizza', slug: 'trzy-piece' },
    ])
    await insert(
      'loyalty_program_branches',
      branches.map((branch_id) => ({ program_id, branch_id, organization_id })),
    )
    const [anna, jan] = await insert('loyalty_customers', [
      { code: 'ANNA2627', full_name: 'Anna Wrona', phone: '+48600100200', email: 'anna.wrona@poczta.example' },
      { code: 'JANK4411', full_name: 'Jan Kulik', phone: '+48600300400', email: null },
    ])
    const [regular, newcomer] = await insert('loyalty_memberships', [
      { organization_id, program_id, customer_id: anna, joined_at: daysAgo(90), total_visits: 27 },
      { organization_id, program_id, customer_id: jan, joined_at: daysAgo(2), total_visits: 1 },
    ])
    await insert('loyalty_cards', [
      { organization_id, membership_id: regular, stamps_collected: 10, stamps_required: 10, status: 'completed' },
      { organization_id, membership_id: regular, stamps_collected: 7, stamps_required: 10, status: 'active' },
      { organization_id, membership_id: newcomer, stamps_collected: 1, stamps_required: 10, status: 'active' },
    ])
    await insert('loyalty_coupons', [
      { organization_id, program_id, name: 'Na drugą wizytę', code: 'DRUGA10', discount_value: 10, max_uses: 500 },
    ])
  },
} satisfies SampleRoom
