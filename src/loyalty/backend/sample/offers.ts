/**
 * Holds the sample rewards, coupons, deals and campaigns as plain rows without the ids of program
 * and organisation, which the code that inserts them adds. Dates are counted from the moment the
 * module loads, so the mix of current, expired and coming offers stays the same whenever the
 * sample is filled. Negative days lie in the past.
 */
const inDays = (days: number) => new Date(Date.now() + days * 24 * 3600_000).toISOString()
/**
 * Cuts the instant down to its UTC date and sets midnight, so the hour of filling does not show.
 */
const lastDay = (days: number) => `${inDays(days).slice(0, 10)}T00:00:00Z`

/** The first is what a full card gives. */
export const rewards = [
  { name: 'Dziesiąta pizza gratis', description: 'Dowolna pizza 32 cm', value: 42 },
  { name: 'Tiramisu', description: 'Do każdego zamówienia', value: 24 },
  { name: 'Kolacja dla dwojga', description: '', reward_type: 'discount_fixed', value: 100, stamps_cost: 4 },
  { name: 'Urodziny', description: 'W tygodniu urodzin', reward_type: 'discount_percent', value: 20, is_active: false },
].map((reward, place) => ({ ...reward, created_at: inDays(-200 - place) }))

/**
 * Covers the states a coupon can be in: current, without a limit, used up (120 of 120) and expired
 * with uses left. They were created 3, 13, 23, 33 and 43 days ago, in list order.
 */
export const coupons = [
  { name: 'Na drugą wizytę', code: 'DRUGA10', discount_value: 10, max_uses: 500, times_used: 186 },
  { name: 'Ferie', code: 'FERIE27A', discount_value: 15, max_uses: 200, times_used: 41, valid_until: lastDay(43) },
  { name: 'Przeprosiny', code: 'K7M2QX90', discount_type: 'fixed', discount_value: 30 },
  { name: 'Mikołajki', code: 'MIKOLAJ6', discount_type: 'fixed', discount_value: 6, max_uses: 120, times_used: 120 },
  { name: 'Sylwester', code: 'SYLWEK26', discount_value: 20, max_uses: 50, times_used: 32, valid_until: lastDay(-2) },
].map((coupon, place) => ({ ...coupon, created_at: inDays(-10 * place - 3) }))

/**
 * Fixed amounts are in hundredths here: 1000 is the 10 zł of the title and 8000 the 80 zł, unlike
 * the coupons above. The position becomes `display_order`, which the sample visits also use to
 * make later deals rarer.
 */
export const deals = [
  { title: 'Lunch taniej o 15%', description: 'Od poniedziałku do piątku', deal_type: 'discount_percent', value: 15 },
  { title: 'Kawa do deseru', description: null, deal_type: 'free_item', value: 12, is_rotation_pool: true },
  {
    title: '10 zł mniej od 80 zł',
    deal_type: 'discount_fixed',
    value: 1000,
    min_order_value: 8000,
    is_rotation_pool: true,
  },
  { title: 'Pizza i dwa napoje', deal_type: 'bundle', value: 16, is_rotation_pool: true },
  { title: 'Wróć do nas', deal_type: 'discount_percent', value: 20, target: 'inactive', valid_until: inDays(20) },
].map((deal, display_order) => ({ ...deal, display_order, valid_from: inDays(-30) }))

/**
 * One draft, one planned and one sent. The planned one has no `started_at`, so the page still lets
 * it be opened.
 */
export const campaigns = [
  {
    title: 'Truflowy weekend u nas',
    body: 'W sobotę i niedzielę makaron z truflą za 39 zł zamiast 52 zł, a do niego kieliszek prosecco.',
    target: 'vip',
    status: 'draft',
    created_at: inDays(-1),
  },
  {
    title: 'Dawno Cię nie było',
    body: 'Wpadnij w tym tygodniu. Druga pizza za połowę ceny.',
    target: 'inactive',
    status: 'scheduled',
    scheduled_at: inDays(6),
    created_at: inDays(-3),
  },
  {
    title: 'Nowa karta jesienna',
    body: 'Dynia, grzyby i kasztany. Pierwszą pizzę z nowej karty podamy Ci z lampką wina.',
    target: 'all',
    status: 'sent',
    scheduled_at: inDays(-40),
    started_at: inDays(-40),
    sent_at: inDays(-40),
    recipients_count: 61,
    created_at: inDays(-42),
  },
]
