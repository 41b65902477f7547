import { X } from 'lucide-react'
import { useState } from 'react'
import { Badge, formatMoney, IconButton, Stepper } from '@/core/ui'
import { DecimalInput } from '../../controls/DecimalInput'
import { weightIn } from '../../controls/decimals'
import { isWeighed, type SaleAddon } from '../menu'
import { type ChosenAddon, type ChosenAddons, configuredAddons, limitOf } from './addons'

function priceOf(addon: SaleAddon, byWeight: boolean, isTaken: boolean): string {
  if (byWeight) return `${formatMoney(addon.price_per_kg ?? 0)}/kg`
  const price = formatMoney(addon.sell_price_gross ?? 0)
  // beside the amount there is room for one line, and the sum says what the next ones cost
  if (addon.free_quantity) return `${addon.free_quantity}× gratis${isTaken ? '' : `, kolejne +${price}`}`
  return addon.sell_price_gross ? `+${price}` : 'gratis'
}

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
  const [text, setText] = useState(weight ? String(weight) : '')
  const type = (typed: string) => {
    setText(typed)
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
        <IconButton icon={X} label="Usuń" onClick={onRemove} />
      </div>
      {weight ? (
        <span>
          Cena: {formatMoney(configuredAddons([addon], new Map([[addon.id, { quantity: 1, weight }]]))[0]!.totalPrice)}{' '}
          ({weight.toFixed(3)} kg)
        </span>
      ) : null}
    </>
  )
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
  if (!addons.length) return <p className="k-soft">Brak dostępnych dodatków</p>
  const set = (id: string, addon: ChosenAddon) => onChange(new Map(chosen).set(id, addon))
  const remove = (id: string) => onChange(new Map([...chosen].filter(([one]) => one !== id)))

  return (
    <div className="k-options">
      {addons.map((addon) => {
        const { id, name } = addon
        const taken = chosen.get(id)
        const byWeight = takesWeights && isWeighed(addon)
        const about = (
          <>
            <b>{name}</b>
            <span>
              {priceOf(addon, byWeight, taken !== undefined)} {addon.is_required && <Badge tone="wait">wymagany</Badge>}
              {byWeight && <Badge>na wagę</Badge>}
            </span>
          </>
        )
        if (!taken)
          return (
            <button key={id} type="button" className="k-option" onClick={() => set(id, { quantity: 1 })}>
              {about}
              <em>Dodaj</em>
            </button>
          )
        return (
          <div key={id} className="k-option" data-pressed="">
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
