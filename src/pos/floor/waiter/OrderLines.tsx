/*
 * Groups the items of a bill into rounds and shows how far each has come. The stage is worked out
 * per line from its timestamps and flags. If all lines of a round agree, the heading carries the
 * stage once; otherwise each line gets its own sign.
 */
import { ChefHat, CircleCheck, Hourglass, Star, Utensils } from 'lucide-react'
import { chosenVariant } from '@/core/soldNames'
import { useLanguage } from '@/core/texts'
import { formatAmount, formatNumber } from '@/core/ui'
import type { TableOrderDetails } from '../tables/useTableOrderDetails'

type Item = TableOrderDetails['items'][number]

/**
 * The keys also end the text keys `floor.stages.…`, so a new stage needs a text as well as an
 * icon.
 */
const stages = { waiting: Hourglass, cooking: ChefHat, ready: Star, served: Utensils, paid: CircleCheck }
type Stage = keyof typeof stages

/**
 * The furthest step is checked first. Payment counts only once a line is served: one paid in
 * advance but still being made shows as 'cooking'. `isUnaccepted` matters only for lines neither
 * prepared nor served.
 */
const stageOf = ({ is_prepared, served_at, paid_at }: Item, isUnaccepted: boolean): Stage =>
  served_at ? (paid_at ? 'paid' : 'served') : is_prepared ? 'ready' : isUnaccepted ? 'waiting' : 'cooking'

/**
 * Items without a section number join round 1. Lines keep their incoming order within a round, and
 * rounds are sorted by number.
 */
function roundsOf(items: Item[]): [number, Item[]][] {
  const rounds = new Map<number, Item[]>()
  for (const item of items) {
    const round = item.section_number ?? 1
    rounds.set(round, [...(rounds.get(round) ?? []), item])
  }
  return [...rounds].toSorted(([one], [other]) => one - other)
}

/** What stands on the bill, round by round, each with how far it is. */
export function OrderLines({ items, isUnaccepted }: { items: Item[]; isUnaccepted: boolean }) {
  const { t } = useLanguage()
  return roundsOf(items).map(([round, lines]) => {
    const reached = new Set(lines.map((line) => stageOf(line, isUnaccepted)))
    // Two served lines give 'served'; one ready and one cooking give null, and the signs move to
    // the lines.
    const common = reached.size === 1 ? [...reached][0]! : null
    const Icon = common && stages[common]
    // A name that is only some non-digits and a closing number, like "Round 2", gives way to the
    // translated word with the number. "Desserts" in round 2 shows as "R2: Desserts".
    const name = lines.find(({ section_name }) => section_name)?.section_name
    return (
      <section key={round} className="k-round">
        <h2>
          <span>{name && !/^\D*\d+$/.test(name) ? `R${round}: ${name}` : `${t('floor.round')} ${round}`}</span>
          {Icon && <Icon aria-hidden />}
          {common && <span>{t(`floor.stages.${common}`)}</span>}
        </h2>
        <ul>
          {lines.map((line) => {
            const stage = stageOf(line, isUnaccepted)
            const Sign = stages[stage]
            const addons = line.pos_order_item_addons.map(
              ({ addon_name, quantity }) => `+ ${quantity > 1 ? `${formatNumber(quantity)}× ` : ''}${addon_name}`,
            )
            // Empty parts are dropped before joining, so no stray dots appear.
            const aside = [chosenVariant(line.variant_name), ...addons, line.notes].filter(Boolean).join(' · ')
            return (
              <li key={line.id}>
                <b>{formatNumber(line.quantity)}</b>
                <span>
                  {line.product_name}
                  {!common && (
                    <>
                      <Sign aria-hidden /> <span className="k-sr">{t(`floor.stages.${stage}`)}</span>
                    </>
                  )}
                  {aside && <small>{aside}</small>}
                </span>
                <span>{formatAmount(line.total_price)}</span>
              </li>
            )
          })}
        </ul>
      </section>
    )
  })
}
