/*
 * Builds the index of the loyalty parts: for each page a link, a label and a short note on what is
 * in it. The notes come from separate queries, and a part whose data is not there yet is listed
 * without one. So the index stands at once and fills up as answers arrive.
 */
import { type Translate, useLanguage } from '@/core/texts'
import { formatNumber, formatWhole, type RecordPart } from '@/core/ui'
import { stateOf } from '../coupons/coupon'
import { useLoyaltyCoupons } from '../coupons/useLoyaltyCoupons'
import { useLoyaltyDeals } from '../deals/useLoyaltyDeals'
import { useLoyaltyRewards } from '../rewards/useLoyaltyRewards'
import { CAMPAIGNS, COUPONS, DEALS, MEMBERS, PROGRAM, QR_CODES, REWARDS, ROTATION, SETTINGS } from './paths'
import type { LoyaltyProgram } from './useLoyaltyProgram'
import { useLoyaltyStats } from './useLoyaltyStats'

/**
 * The order here is the order of the index. PartName is taken from these keys, so a new page also
 * needs a text under loyalty.parts.
 */
const pages = {
  customers: MEMBERS,
  rewards: REWARDS,
  deals: DEALS,
  rotation: ROTATION,
  coupons: COUPONS,
  campaigns: CAMPAIGNS,
  qrCodes: QR_CODES,
  program: PROGRAM,
  settings: SETTINGS,
}
export type PartName = keyof typeof pages

type Note = Pick<RecordPart, 'note' | 'tone'>

/** The parts that have a page, each with what is in it. */
export function usePartNotes(program: LoyaltyProgram): RecordPart<PartName>[] {
  const { t, count } = useLanguage()
  const stats = useLoyaltyStats(program.id).data
  const rewards = useLoyaltyRewards(program.id).data
  const deals = useLoyaltyDeals(program.id).data
  const coupons = useLoyaltyCoupons(program.id).data
  // Counts by the is_active flag alone. Coupons are counted through stateOf instead, as their
  // state is worked out there.
  const active = <Offer extends { is_active: boolean }>(offers: Offer[]) => offers.filter((one) => one.is_active).length

  // An empty list is still truthy, so no rewards at all and none active both give the waiting
  // note, while undefined gives no note. For deals the two differ: none at all says so, but three
  // inactive ones are counted as 0 active. Rotation counts ticked deals whether active or not.
  // With no new members this week only the total is shown.
  const notes: Partial<Record<PartName, Note | false>> = {
    customers: stats && {
      note: stats.newThisWeek
        ? t('loyalty.notes.members', { count: formatWhole(stats.totalCustomers), fresh: stats.newThisWeek })
        : formatWhole(stats.totalCustomers),
    },
    rewards:
      rewards &&
      (active(rewards)
        ? { note: count(active(rewards), 'loyalty.notes.active') }
        : { note: t('loyalty.notes.noRewards'), tone: 'wait' }),
    deals: deals && { note: deals.length ? count(active(deals), 'loyalty.notes.active') : t('loyalty.notes.none') },
    rotation: deals && { note: t('loyalty.inPool', { count: deals.filter((deal) => deal.is_rotation_pool).length }) },
    coupons: coupons && {
      note: coupons.length
        ? t('loyalty.notes.coupons', {
            active: coupons.filter((coupon) => stateOf(coupon) === 'active').length,
            count: coupons.length,
          })
        : t('loyalty.notes.none'),
    },
    program: { note: ruleOf(program, t) },
  }
  return Object.entries(pages).map(([name, to]) => {
    // Object.entries types its keys as plain strings; the cast holds because they come from pages
    // itself.
    const value = name as PartName
    // Spreading undefined or false adds nothing, so parts without a note, such as campaigns, need
    // no case of their own.
    return { value, to, label: t(`loyalty.parts.${value}`), last: value === 'settings', ...notes[value] }
  })
}

/** "Pieczątki do nagrody: 10" */
export const ruleOf = (
  { type, stamps_required, points_per_zloty }: Pick<LoyaltyProgram, 'type' | 'stamps_required' | 'points_per_zloty'>,
  t: Translate,
): string =>
  type === 'stamps'
    ? `${t('loyalty.stampsToReward')}: ${stamps_required}`
    : `${t('loyalty.pointsPerZloty')}: ${formatNumber(points_per_zloty)}`
