/*
 * Keeps the choice of variant, add-ons and quantity as a plain value, with functions that return a
 * new one and leave the old as it was. A choice or a move changes the value, and settle then works
 * out which step to show; it has to run after each change, because choose itself does not advance
 * the step. The summary and the line take their add-ons from the same configuredAddons.
 */
import { round2 } from '@/core/money'
import { type CartLine, lineTotal } from '../../records/cartLine'
import type { SaleProduct } from '../../records/startData'
import { type ChosenAddons, configuredAddons, hasRequired, toCartAddon } from '../addons/addons'
import type { SaleVariant } from '../menu'

export type WizardStep = 'variant' | 'addons' | 'quantity'

export interface Wizard {
  step: WizardStep
  variant: SaleVariant | null
  addons: ChosenAddons
  quantity: number
  /** somebody went back to look: nothing moves on by itself */
  wentBack: boolean
}

/**
 * Shared as the starting value, and its empty Map is used again by choose, so it must not be
 * changed in place.
 */
export const newWizard: Wizard = { step: 'variant', variant: null, addons: new Map(), quantity: 1, wentBack: false }

export const stepsOf = ({ variant }: Pick<Wizard, 'variant'>): WizardStep[] =>
  variant?.pos_variant_addons.length ? ['variant', 'addons', 'quantity'] : ['variant', 'quantity']

/** The wizard as it is shown: the only variant is chosen, and what is chosen leads on. */
export function settle(variants: readonly SaleVariant[], wizard: Wizard): Wizard {
  const variant = wizard.variant ?? (variants.length === 1 ? variants[0]! : null)
  // Somebody who went back to the variants stays there, even with a variant chosen; without this
  // check the back button would seem to do nothing.
  const leadsOn = variant && wizard.step === 'variant' && !wizard.wentBack
  // The second step is 'addons' or 'quantity', depending on the variant, and exists in both lists.
  return { ...wizard, variant, step: leadsOn ? stepsOf({ variant })[1]! : wizard.step }
}

/**
 * Add-ons belong to a variant, so they are emptied even when the same one is tapped again; the
 * quantity stays. Resetting wentBack lets settle lead on after a new choice.
 */
export const choose = (wizard: Wizard, variant: SaleVariant): Wizard => ({
  ...wizard,
  variant,
  addons: newWizard.addons,
  wentBack: false,
})

export const move = (wizard: Wizard, by: 1 | -1): Wizard => {
  const steps = stepsOf(wizard)
  // Beyond either end there is no such step, and the wizard stays where it is. Any move forward
  // clears wentBack.
  return { ...wizard, step: steps[steps.indexOf(wizard.step) + by] ?? wizard.step, wentBack: by < 0 }
}

/**
 * The whole choice can be sold: a variant, a quantity above zero and the required add-ons.
 */
export const isReady = ({ variant, addons, quantity }: Wizard): boolean =>
  variant !== null && quantity > 0 && hasRequired(variant.pos_variant_addons, addons)

export const isAnswered = (wizard: Wizard): boolean =>
  wizard.step === 'variant' ? wizard.variant !== null : isReady(wizard)

/** What the line is made of, each with its price for all pieces. */
export function summaryOf({ variant, addons, quantity }: Wizard) {
  if (!variant) return { entries: [], total: 0 }
  const entries = [
    {
      id: variant.id,
      text: `${variant.name} × ${quantity}`,
      price: round2((variant.sell_price_gross ?? 0) * quantity),
    },
    ...configuredAddons(variant.pos_variant_addons, addons).map((addon) => ({
      id: addon.addonId,
      text: `+ ${addon.name} × ${addon.quantity}`,
      price: round2(addon.totalPrice * quantity),
    })),
  ]
  return { entries, total: round2(entries.reduce((sum, { price }) => sum + price, 0)) }
}

/**
 * The caller passes the variant separately because that of a wizard may be null. A missing price
 * counts as 0, a missing VAT rate as 23, and a rate of 0 is kept.
 */
export function lineOf(product: Pick<SaleProduct, 'id' | 'name'>, variant: SaleVariant, wizard: Wizard): CartLine {
  const priced = {
    variant_price: variant.sell_price_gross ?? 0,
    quantity: wizard.quantity,
    addons: configuredAddons(variant.pos_variant_addons, wizard.addons).map(toCartAddon),
  }
  return {
    ...priced,
    product_id: product.id,
    product_name: product.name,
    variant_id: variant.id,
    variant_name: variant.name,
    total_price: lineTotal(priced),
    vat_rate: variant.vat_rate ?? 23,
    inventory_product_id: variant.inventory_product_id,
    inventory_deduction_qty: variant.inventory_deduction_qty,
    course_number: 1,
  }
}
