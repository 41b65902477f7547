/*
 * Lets the cashier pick addons and set how much of each. The parent owns the choice: every tap or
 * typed value builds a new map and hands it to onChange, and the cards are drawn from the map that
 * comes back. An addon is taken exactly when its id is in the map.
 */
import { X } from 'lucide-react'
import { Badge, formatMoney, IconButton, NumberInput } from '@/core/ui'
import { addonCharge } from '../records/cartLine'
import { Amount } from './Amount'
import { type ChosenAddon, isWeighed } from './configuration'
import type { SaleAddon } from './menu'

/**
 * Holds for addons that set no limit of their own.
 */
const DEFAULT_LIMIT = 10

/**
 * A price per kilo comes first, then free pieces, then the plain price. With a free_quantity of 2
 * the label starts with "2× gratis" and gives the price of further pieces; with no price and no
 * free pieces it is just "gratis".
 */
function priceOf(addon: SaleAddon): string {
  if (isWeighed(addon)) return `${formatMoney(addon.price_per_kg ?? 0)}/kg`
  const price = formatMoney(addon.sell_price_gross ?? 0)
  if (addon.free_quantity) return `${addon.free_quantity}× gratis, kolejne +${price}`
  return addon.sell_price_gross ? `+${price}` : 'gratis'
}

function WeighedAddon({
  addon,
  weight,
  onWeight,
  onRemove,
}: {
  addon: SaleAddon
  weight: number | null
  onWeight: (weight: number | null) => void
  onRemove: () => void
}) {
  // The price per kilo goes in as the price of one piece with none free, so the weight is what the
  // charge varies with. An empty field counts as 0.
  const charge = addonCharge({ unit_price: addon.price_per_kg ?? 0, quantity: 1, free_quantity: 0 }, weight ?? 0)
  return (
    <>
      <div className="k-amount">
        <NumberInput
          aria-label={`${addon.name}, kg`}
          placeholder="0,000"
          unit="kg"
          value={weight}
          onValueChange={onWeight}
        />
        <IconButton icon={X} label="Usuń" onClick={onRemove} />
      </div>
      {weight ? (
        <span>
          Cena: {formatMoney(charge)} ({weight.toFixed(3)} kg)
        </span>
      ) : null}
    </>
  )
}

/** What goes with the chosen variant, free or at a price. */
export function AddonsStep({
  addons,
  chosen,
  onChange,
}: {
  addons: readonly SaleAddon[]
  chosen: ReadonlyMap<string, ChosenAddon>
  onChange: (chosen: ReadonlyMap<string, ChosenAddon>) => void
}) {
  // The order of the spreads matters: defaults first, then what was chosen before, then the
  // change. A first tap gives quantity 1 and weight null; a later change to quantity 3 leaves the
  // weight alone. The map is copied because the one passed in belongs to the parent.
  const set = (id: string, change: Partial<ChosenAddon>) =>
    onChange(new Map(chosen).set(id, { quantity: 1, weight: null, ...chosen.get(id), ...change }))
  const remove = (id: string) => {
    const rest = new Map(chosen)
    rest.delete(id)
    onChange(rest)
  }

  return (
    <div className="k-options">
      {addons.map((addon) => {
        const { id, name } = addon
        const taken = chosen.get(id)
        // Both null and 0 fall back to the default limit of 10.
        const limit = addon.max_quantity || DEFAULT_LIMIT
        const content = (
          <>
            <b>{name}</b>
            <span>
              {priceOf(addon)} {addon.is_required && <Badge tone="wait">wymagany</Badge>}
              {isWeighed(addon) && <Badge>na wagę</Badge>}
            </span>
          </>
        )
        // one or none: a tap is enough
        if (!taken || (limit === 1 && !isWeighed(addon)))
          return (
            <button
              key={id}
              type="button"
              className="k-option"
              aria-pressed={Boolean(taken)}
              data-pressed={taken ? '' : undefined}
              onClick={() => (taken ? remove(id) : set(id, {}))}
            >
              {content}
            </button>
          )
        // Only a taken addon that is weighed or may be taken more than once gets here. A quantity
        // of 0 removes it from the map, while an emptied weight keeps it with null until it is
        // removed by its button.
        return (
          <div key={id} className="k-option" data-pressed="">
            {content}
            {isWeighed(addon) ? (
              <WeighedAddon
                addon={addon}
                weight={taken.weight}
                onWeight={(weight) => set(id, { weight })}
                onRemove={() => remove(id)}
              />
            ) : (
              <Amount
                of={name}
                value={taken.quantity}
                max={limit}
                onChange={(quantity) => (quantity ? set(id, { quantity }) : remove(id))}
              />
            )}
          </div>
        )
      })}
    </div>
  )
}
