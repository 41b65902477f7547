import { weightIn } from '../../controls/decimals'
import { type ChosenAddons, hasRequired } from '../addons/addons'
import { isWeighed, type Menu, type SaleAddon, type SaleVariant } from '../menu'

/** What may be chosen, and what for. */
export interface Offer {
  productId: string
  menu: Menu
  /** a set takes one of what is chosen */
  skipQuantity?: boolean
  /** of the first level; without a list, all of them */
  allowedVariantIds?: readonly string[] | null
  allowedAddonIds?: readonly string[] | null
}

export type Step =
  | { of: 'variant' | 'multi_select'; options: readonly SaleVariant[]; level: number }
  | { of: 'weight' }
  | { of: 'addons'; options: readonly SaleAddon[] }
  | { of: 'quantity' }

export interface Configuration {
  /** the chosen variants, from the top down */
  chain: readonly SaleVariant[]
  /** the place of the step that is shown */
  position: number
  addons: ChosenAddons
  /** how many of each option, where several are taken at once; in the order in which they were first counted */
  counts: ReadonlyMap<string, number>
  /** as typed */
  weightText: string
  quantity: number
  /** the steps that follow the variants are there once they are switched on */
  hasWeightStep: boolean
  hasAddonsStep: boolean
  hasQuantityStep: boolean
  isMultiSelect: boolean
  /** somebody went back to look: nothing moves on by itself until an option is chosen */
  wentBack: boolean
  /** nothing is left to ask */
  isComplete: boolean
}

const nothing = {
  addons: new Map(),
  counts: new Map(),
  weightText: '',
  quantity: 1,
  hasWeightStep: false,
  hasAddonsStep: false,
  hasQuantityStep: false,
  isMultiSelect: false,
  wentBack: false,
  isComplete: false,
} satisfies Partial<Configuration>

export const newConfiguration: Configuration = { ...nothing, chain: [], position: 0 }

export function optionsAt(offer: Offer, chain: readonly SaleVariant[], level: number): readonly SaleVariant[] {
  const options = offer.menu.get(level ? chain[level - 1]!.id : offer.productId) ?? []
  const allowed = level ? null : offer.allowedVariantIds
  return allowed ? options.filter(({ id }) => allowed.includes(id)) : options
}

export const addonsOf = ({ allowedAddonIds: allowed }: Offer, { pos_variant_addons }: SaleVariant) =>
  allowed ? pos_variant_addons.filter(({ id }) => allowed.includes(id)) : pos_variant_addons

/** Kilograms, or 0 while there is no weight. */
export const weightOf = ({ weightText }: Pick<Configuration, 'weightText'>): number =>
  Math.max(weightIn(weightText), 0) || 0

/** The last chosen variant when nothing is below it, and what is to be asked of it. */
function leafOf(offer: Offer, now: Configuration) {
  const leaf = now.chain.at(-1)
  if (!leaf || optionsAt(offer, now.chain, now.chain.length).length) return null
  const weighed = isWeighed(leaf)
  return {
    addons: addonsOf(offer, leaf),
    lacksWeight: weighed && !weightOf(now),
    weighed,
    /** a set takes one piece, and what is weighed is one */
    isCounted: !offer.skipQuantity && !weighed,
  }
}

/** What is asked, one after the other, as far as it is known from what is chosen. */
export function stepsOf(offer: Offer, now: Configuration): Step[] {
  const { chain } = now
  const steps: Step[] = []
  for (let level = 0; level <= chain.length; level++) {
    const options = optionsAt(offer, chain, level)
    const of = level && level === chain.length && now.isMultiSelect ? 'multi_select' : 'variant'
    if (options.length) steps.push({ of, options, level })
  }
  const leaf = leafOf(offer, now)
  if (leaf?.weighed && now.hasWeightStep) steps.push({ of: 'weight' })
  if (leaf?.addons.length && now.hasAddonsStep) steps.push({ of: 'addons', options: leaf.addons })
  if (leaf?.isCounted && now.hasQuantityStep) steps.push({ of: 'quantity' })
  return steps
}

/** Takes an option of the shown step; what was chosen below it is forgotten. */
export const choose = ({ chain, position }: Configuration, option: SaleVariant): Configuration => ({
  ...nothing,
  chain: [...chain.slice(0, position), option],
  position,
})

/** The quantity is asked last; where there is none to ask, all is said. */
const finish = (now: Configuration, isCounted: boolean): Configuration =>
  isCounted ? { ...now, hasQuantityStep: true } : { ...now, isComplete: true }

/** Whether a choice ends here: neither a lower one nor a weight or an add-on is still to be given. */
const isLast = ({ menu }: Offer, option: SaleVariant): boolean =>
  !menu.has(option.id) && !isWeighed(option) && hasRequired(option.pos_variant_addons, nothing.addons)

/** The configuration as it is shown: where there is no choice, it moves on by itself. */
export function settle(offer: Offer, given: Configuration): Configuration {
  let now = given
  const [only, ...others] = optionsAt(offer, [], 0)
  if (!now.chain.length && only && !others.length) now = choose(now, only)
  const last = now.chain.at(-1)
  if (!last || now.wentBack || now.isComplete) return now

  const leaf = leafOf(offer, now)
  if (!leaf) {
    if (now.position >= now.chain.length) return now
    const isMultiSelect =
      last.allow_multi_select &&
      !offer.skipQuantity &&
      optionsAt(offer, now.chain, now.chain.length).every((option) => isLast(offer, option))
    return { ...now, isMultiSelect, counts: nothing.counts, position: now.chain.length }
  }
  if (leaf.lacksWeight) return now.hasWeightStep ? now : { ...now, hasWeightStep: true }
  if (!now.hasAddonsStep && !now.hasWeightStep) {
    if (!leaf.addons.length) return finish(now, leaf.isCounted)
    now = { ...now, hasAddonsStep: true }
  }
  if (!now.hasAddonsStep) return now
  if (!leaf.addons.length) return now.hasQuantityStep ? now : finish(now, leaf.isCounted)
  const place = stepsOf(offer, now).findIndex(({ of }) => of === 'addons')
  return { ...now, position: Math.max(now.position, place) }
}

function shownStep(offer: Offer, now: Configuration): string {
  const step = stepsOf(offer, now)[now.position]
  return `${step?.of} ${now.position}`
}

/** One press, one step: where nothing in sight would change, it goes on to what does. */
function inSight<Next extends Configuration | null>(
  offer: Offer,
  now: Configuration,
  press: (offer: Offer, now: Configuration) => Next,
): Next {
  const pressed = press(offer, now)
  if (!pressed) return pressed
  const settled = settle(offer, pressed)
  return settled.isComplete || shownStep(offer, settled) !== shownStep(offer, now) ? pressed : press(offer, settled)
}

/** "Dalej" */
export const goOn = (offer: Offer, now: Configuration): Configuration => inSight(offer, now, next)

function next(offer: Offer, now: Configuration): Configuration {
  const steps = stepsOf(offer, now)
  const shown = steps[now.position]?.of
  const leaf = leafOf(offer, now)
  if (leaf?.lacksWeight && !now.hasWeightStep) return { ...now, hasWeightStep: true }
  if (leaf && !leaf.lacksWeight && !now.hasAddonsStep && shown !== 'addons' && shown !== 'quantity')
    // a weight that is given anew leads on as the first one did
    return { ...now, hasWeightStep: false, hasAddonsStep: true, wentBack: now.wentBack && !leaf.weighed }
  if (leaf && shown === 'addons' && !now.hasQuantityStep) return finish(now, leaf.isCounted)
  if (now.position < steps.length - 1) return { ...now, position: now.position + 1 }
  // whoever went back from the quantity is asked for it again
  if (leaf?.isCounted && !now.hasQuantityStep) return { ...now, hasQuantityStep: true, position: steps.length }
  return { ...now, isComplete: true }
}

/** The step before; below the first variant, the last one goes with it. */
const stepBack = ({ chain, position }: Configuration): Pick<Configuration, 'chain' | 'position' | 'wentBack'> => ({
  chain: chain.length > 1 ? chain.slice(0, -1) : chain,
  position: Math.max(position - 1, 0),
  wentBack: true,
})

/** "Wstecz", with what was entered taken back. Null before the first step. */
export const goBack = (offer: Offer, now: Configuration): Configuration | null => inSight(offer, now, previous)

function previous(offer: Offer, now: Configuration): Configuration | null {
  const { chain, position } = now
  const shown = stepsOf(offer, now)[position]
  const leaf = leafOf(offer, now)
  if (position === 0 && (!shown || shown.of === 'variant')) return null
  if (now.hasQuantityStep)
    return {
      ...now,
      hasQuantityStep: false,
      quantity: 1,
      wentBack: now.wentBack || !leaf?.addons.length,
      position: shown?.of === 'quantity' ? position - 1 : position,
    }
  if (now.isMultiSelect) {
    const one = { ...now, isMultiSelect: false, counts: nothing.counts, wentBack: true }
    // the same options, of which only one is taken
    return chain.length > 1 ? { ...one, ...stepBack(now) } : one
  }
  if (now.hasAddonsStep) {
    const without = { ...now, hasAddonsStep: false, addons: nothing.addons }
    return leaf?.weighed ? { ...without, hasWeightStep: true } : { ...without, ...stepBack(now) }
  }
  if (now.hasWeightStep) return { ...now, hasWeightStep: false, weightText: '', ...stepBack(now) }
  return { ...nothing, chain: chain.slice(0, position), position: position - 1, wentBack: true }
}

/** Whether the step has what it asks for. */
export function isAnswered(step: Step | undefined, now: Configuration): boolean {
  switch (step?.of) {
    case 'variant':
      return now.chain.length > step.level
    case 'multi_select':
      return now.counts.size > 0
    case 'weight':
      return weightOf(now) > 0
    case 'addons':
      return (
        hasRequired(step.options, now.addons) &&
        // what is weighed has its price from its weight
        step.options.every(
          (addon) => !isWeighed(addon) || !now.addons.has(addon.id) || now.addons.get(addon.id)!.weight,
        )
      )
    case 'quantity':
      return now.quantity > 0
    default:
      return false
  }
}
