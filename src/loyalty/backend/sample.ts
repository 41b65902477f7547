/*
 * Fills a sample organisation with a loyalty program, its guests and offers, and the history of
 * their cards. The program comes first because nearly everything after it carries its id;
 * memberships need the customers, and the visits come last since they read the memberships,
 * rewards and deals already inserted.
 */
import type { SampleRoom } from '#backend/sample/sample'
import { campaigns, coupons, deals, rewards } from './sample/offers'
import { visits } from './sample/visits'

const first = ['Piotr', 'Karolina', 'Andrzej', 'Maja', 'Grzegorz', 'Łucja', 'Damian', 'Helena', 'Wiktor', 'Natalia']
const last = ['Sadow', 'Mech', 'Fiołek', 'Zawada', 'Orzech', 'Sójka', 'Gil']

/**
 * Seven surnames times ten first names give 70 guests. The phone steps keep each number at nine
 * digits after +48. A third or so get an address, where row plus place divides by three. The `ł`
 * is replaced by hand because NFD does not split it, while `ó` loses its accent through NFD.
 */
const guests = last.flatMap((surname, row) =>
  first.map((name, place) => ({
    full_name: `${name} ${surname}`,
    phone: `+48${600_200_300 + row * 7_310_411 + place * 613_207}`,
    email:
      (row + place) % 3
        ? null
        : `${name}.${surname}@poczta.example`
            .toLowerCase()
            .replaceAll('ł', 'l')
            .normalize('NFD')
            .replace(/\p{Mn}/gu, ''),
  })),
)

export default {
  after: ['organisation', 'pos/sale', 'reports'],
  /** A card of ten stamps; the guests of both branches collect on it. */
  async fill({ run, insert, organization: organization_id, branches }) {
    const [program_id] = await insert('loyalty_programs', [
      { organization_id, name: 'Dziesiąta pizza', slug: 'trzy-piece' },
    ])
    await insert(
      'loyalty_program_branches',
      branches.map((branch_id) => ({ program_id, branch_id, organization_id })),
    )
    // The first two have fixed codes, which the visits look up to give them 27 visits and 1.
    const customers = await insert('loyalty_customers', [
      { code: 'ANNA2627', full_name: 'Anna Wrona', phone: '+48600100200', email: 'anna.wrona@poczta.example' },
      { code: 'JANK4411', full_name: 'Jan Kulik', phone: '+48600300400', email: null },
      ...guests,
    ])
    await insert(
      'loyalty_memberships',
      customers.map((customer_id) => ({ organization_id, program_id, customer_id })),
    )
    // Keeps only the id of the first reward, the one for a full card.
    const [usual] = await insert(
      'loyalty_rewards',
      rewards.map((reward) => ({ ...reward, program_id })),
    )
    await insert(
      'loyalty_coupons',
      coupons.map((coupon) => ({ ...coupon, program_id })),
    )
    await insert(
      'loyalty_deals',
      deals.map((deal) => ({ ...deal, organization_id, program_id })),
    )
    await insert(
      'loyalty_campaigns',
      campaigns.map((campaign) => ({ ...campaign, program_id })),
    )
    await insert('loyalty_deal_rotation_config', [{ organization_id, program_id, is_enabled: true }])
    await insert('white_label_apps', [
      {
        organization_id,
        slug: 'trzy-piece',
        app_name: 'Trzy Piece',
        short_name: 'Trzy Piece',
        description: 'Pizza z pieca opalanego drewnem',
        theme: { primary: '#2d6a4f', secondary: '#d8f3dc' },
        enabled_modules: { dine_in: true, accounts: false, order_history: false, loyalty: true },
        loyalty_program_id: program_id,
        is_active: true,
      },
    ])
    const known = [program_id!, usual!]
    // Each statement gets just as many parameters as it mentions, since Postgres refuses surplus
    // ones: none, `$1`, or both. They run one after another because later steps read the temporary
    // table that the first creates.
    for (const step of visits) await run(step, known.slice(0, step.includes('$2') ? 2 : step.includes('$1') ? 1 : 0))
  },
} satisfies SampleRoom
