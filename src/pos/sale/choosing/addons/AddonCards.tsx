/*
 * Shows each offered add-on as a card: a button while it is not chosen, then a stepper for pieces
 * or a field for kilograms. The choice belongs to the parent; every change hands it a new map, and
 * the cards are drawn again from what comes back. Taking or removing an add-on first notes its id,
 * so that focus can move to the element that replaces the one just pressed. Only the typed text of
 * a weight is kept here, inside its own field.
 */
import { X } from 'lucide-react'
import { useRef, useState } from 'react'
import { translate, useLanguage } from '@/core/texts'
import { Badge, formatMoney, IconButton, Stepper } from '@/core/ui'
import { DecimalInput } from '../../controls/DecimalInput'
import { weightIn } from '../../controls/decimals'
import { isWeighed, type SaleAddon } from '../menu'
import { type ChosenAddon, type ChosenAddons, configuredAddons, limitOf } from './addons'

/**
 * A weighed add-on shows its price per kilogram and ignores free pieces. Otherwise free pieces
 * come first, and the price of further ones is added only until the add-on is taken; a null or
 * zero price reads as free.
 */
function priceOf(addon: SaleAddon, byWeight: boolean, isTaken: boolean): string {
  if (byWeight) return `${formatMoney(addon.price_per_kg ?? 0)}/kg`
  const price = formatMoney(addon.sell_price_gross ?? 0)
  // beside the amount there is room for one line, and the sum says what the next ones cost
  if (addon.free_quantity)
    return `${translate('till.freePieces', { count: addon.free_quantity })}${isTaken ? '' : translate('till.thenEach', { price })}`
  return addon.sell_price_gross ? `+${price}` : translate('till.free')
}

/**
 * The price shown goes through configuredAddons with a map of this one add-on, so it follows the
 * same calculation as the configured add-on. The map holds the add-on's own id, so there is always
 * a first result.
 */
function WeighedAmount({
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
  const { t } = useLanguage()
  // The text is kept apart from the number, so that a half-typed decimal is not rewritten on each
  // key. The weight only gives the starting text; a later change from the parent does not reach
  // the field.
  const [text, setText] = useState(weight ? String(weight) : '')
  const type = (typed: string) => {
    setText(typed)
    // Text without a weight above zero reports null, which leaves the add-on chosen but without
    // its kilograms.
    onWeight(weightIn(typed) > 0 ? weightIn(typed) : null)
  }
  return (
    <>
      <div className="k-amount">
        <DecimalInput
          aria-label={`${addon.name}, kg`}
          placeholder="0.000"
          unit="kg"
          value={text}
          onValueChange={type}
        />
        <IconButton icon={X} label={t('common.delete')} onClick={onRemove} />
      </div>
      {weight ? (
        <span>
          {t('till.addonPrice', {
            price: formatMoney(
              configuredAddons([addon], new Map([[addon.id, { quantity: 1, weight }]]))[0]!.totalPrice,
            ),
          })}{' '}
          ({weight.toFixed(3)} kg)
        </span>
      ) : null}
    </>
  )
}

/** Its amount takes the place of an add-on's button, and the other way round: the keyboard goes on with what stands there now. */
function useGoingOn() {
  // A ref and not state: noting the id must not cause a render, and the value has to be there when
  // the new card is attached.
  const changed = useRef<string>(null)
  return {
    change: (id: string) => void (changed.current = id),
    card: (id: string) => (card: HTMLElement | null) => {
      // The ref callback is a new function on each render, so React calls it again for every card,
      // with null for the old one. Only the card that was just swapped may pass.
      if (!card || changed.current !== id) return
      // Cleared before focusing, or each later render would pull the focus back to this card.
      changed.current = null
      // The kilograms field comes first, then the last button of the stepper; a card that is
      // itself the add button holds neither and takes the focus itself.
      const next = card.querySelector('input') ?? card.querySelector<HTMLElement>('button:last-of-type') ?? card
      next.focus({ preventScroll: true })
    },
  }
}

/** What goes with the chosen variant, free or at a price. */
export function AddonCards({
  addons,
  chosen,
  onChange,
  takesWeights = false,
}: {
  addons: readonly SaleAddon[]
  chosen: ChosenAddons
  onChange: (chosen: ChosenAddons) => void
  /** asks for the kilograms of what is sold by weight, and not for pieces */
  takesWeights?: boolean
}) {
  const { t } = useLanguage()
  const goingOn = useGoingOn()
  if (!addons.length) return <p className="k-soft">{t('till.noAddons')}</p>
  // Copies the map, as the parent's must not change. An id that is already there keeps its place,
  // a new one goes to the end.
  const set = (id: string, addon: ChosenAddon) => onChange(new Map(chosen).set(id, addon))
  const take = (id: string) => {
    goingOn.change(id)
    set(id, { quantity: 1 })
  }
  const remove = (id: string) => {
    goingOn.change(id)
    onChange(new Map([...chosen].filter(([one]) => one !== id)))
  }

  return (
    <div className="k-options">
      {addons.map((addon) => {
        const { id, name } = addon
        const taken = chosen.get(id)
        // Without takesWeights even an add-on sold by weight is counted in pieces.
        const byWeight = takesWeights && isWeighed(addon)
        const about = (
          <>
            <b>{name}</b>
            <span>
              {priceOf(addon, byWeight, taken !== undefined)}{' '}
              {addon.is_required && <Badge tone="wait">{t('till.needed')}</Badge>}
              {byWeight && <Badge>{t('till.byWeight')}</Badge>}
            </span>
          </>
        )
        // Both branches share the key but differ in element type, so React mounts a new node and
        // the focus callback receives it.
        if (!taken)
          return (
            <button key={id} ref={goingOn.card(id)} type="button" className="k-option" onClick={() => take(id)}>
              {about}
              <em>{t('common.add')}</em>
            </button>
          )
        return (
          <div key={id} ref={goingOn.card(id)} className="k-option" data-pressed="">
            {about}
            {byWeight ? (
              <WeighedAmount
                addon={addon}
                weight={taken.weight ?? null}
                onWeight={(weight) => set(id, { quantity: 1, weight })}
                onRemove={() => remove(id)}
              />
            ) : (
              <Stepper
                of={name}
                value={taken.quantity}
                max={limitOf(addon)}
                onValueChange={(quantity) => (quantity ? set(id, { quantity }) : remove(id))}
              />
            )}
          </div>
        )
      })}
    </div>
  )
}
