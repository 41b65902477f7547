/*
 * Enters coolings for the first branch, from one that still runs to one that ended too warm. Both
 * the instant and the kitchen's clock times are counted back from now by the same number of
 * minutes.
 */
import type { Sample } from '#backend/sample/sample'
import { clockMinutesAgo, minutesAgo } from './when'

/** One of them cools right now, one was thrown away. */
const coolings = [
  { product: 'Sos pomidorowy', from: 82, began: 25 },
  { product: 'Bulion warzywny', from: 85, to: 3.2, began: 1540, minutes: 81 },
  {
    product: 'Krem z dyni',
    from: 78,
    to: 7.5,
    began: 2980,
    minutes: 118,
    action: 'Wyrzucony, schładzarka oddana do przeglądu.',
  },
  { product: 'Mięso na ragù', from: 76, to: 3.8, began: 4420, minutes: 88 },
  { product: 'Sos pomidorowy', from: 83, to: 2.9, began: 5890, minutes: 76 },
]

/**
 * An end lies `minutes` after the start: began 2980 and minutes 118 give an end 2862 minutes ago,
 * and 7.5 is above 4, so that cooling is not acceptable. The running one has no end or final
 * temperature and counts as not acceptable until it gets one; it passes its 90 minutes 65 minutes
 * after the fill.
 */
export const fillCoolings = ({ insert, organization, branches, people }: Sample) =>
  insert(
    'haccp_cooling_records',
    coolings.map(({ product, from, to, began, minutes, action }) => ({
      organization_id: organization,
      branch_id: branches[0],
      cooling_date: minutesAgo(began),
      product_name: product,
      cooling_method: 'blast_chiller',
      initial_temperature: from,
      target_temperature: 4,
      final_temperature: to,
      start_time: clockMinutesAgo(began),
      end_time: minutes && clockMinutesAgo(began - minutes),
      time_to_cool_minutes: minutes,
      max_cooling_time_minutes: 90,
      cooling_acceptable: to !== undefined && to <= 4,
      corrective_action: action,
      cooled_by: people.cook,
    })),
  )
