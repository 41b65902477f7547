import type { FoodItem, FoodMenu, FoodSection, Label, Money } from '../listing'
import { moneyToText, textToMoney, tidyPrice } from '../money'

/** What carries a name, with a mark of its own by which it is found while others come and go. */
interface Entry<Given> {
  key: string
  given: Given
}
export interface EditedItem extends Entry<FoodItem> {
  /** as somebody types it */
  typedPrice?: string
}
export interface EditedSection extends Entry<FoodSection> {
  items: EditedItem[]
}
export interface EditedMenu extends Entry<FoodMenu> {
  sections: EditedSection[]
}

const blank: Label = { displayName: '', languageCode: 'pl' }
const key = () => crypto.randomUUID()

interface OtherForm {
  displayName?: { text?: string; languageCode?: string }
  description?: { text?: string }
  price?: Money
}

/** Google also writes a dish with its words apart; it goes back in the usual form. */
function usualForm(item: FoodItem): FoodItem {
  const { displayName, description, price, ...rest } = item as FoodItem & OtherForm
  if (typeof displayName !== 'object') return item
  const { text = '', languageCode = 'pl' } = displayName
  const label = { displayName: text, ...(description?.text && { description: description.text }), languageCode }
  return { ...rest, labels: [label], ...(price && { attributes: { ...rest.attributes, price } }) }
}

export const newItem = (given: FoodItem = {}): EditedItem => ({ key: key(), given: usualForm(given) })
export const newSection = (given: FoodSection = { items: [{}] }): EditedSection => ({
  key: key(),
  given,
  items: (given.items ?? []).map(newItem),
})
const newMenu = (given: FoodMenu): EditedMenu => ({
  key: key(),
  given,
  sections: (given.sections ?? []).map((section) => newSection(section)),
})

export const readMenus = (menus: readonly FoodMenu[]): EditedMenu[] =>
  menus.length > 0 ? menus.map(newMenu) : [newMenu({ sections: [{ items: [{}] }] })]

export const labelOf = ({ given }: Entry<{ labels?: Label[] }>): Label => given.labels?.[0] ?? blank

/** The same with other words in its first language; the other languages stay. */
export function withLabel<Of extends Entry<{ labels?: Label[] }>>(entry: Of, changes: Label): Of {
  const { description, ...label } = { ...blank, ...labelOf(entry), ...changes }
  const labels = [{ ...label, ...(description && { description }) }, ...(entry.given.labels ?? []).slice(1)]
  return { ...entry, given: { ...entry.given, labels } }
}

export const priceText = ({ typedPrice, given }: EditedItem): string =>
  typedPrice ?? moneyToText(given.attributes?.price)

/** What is no price takes the price away. */
export function withPrice(item: EditedItem, typed: string, currency: string): EditedItem {
  const typedPrice = tidyPrice(typed)
  const { attributes: { price: _, ...others } = {}, ...given } = item.given
  const price = textToMoney(typedPrice, currency)
  const attributes = { ...others, ...(price && { price }) }
  return { ...item, typedPrice, given: { ...given, ...(Object.keys(attributes).length > 0 && { attributes }) } }
}

const isNamed = (entry: Entry<{ labels?: Label[] }>) => Boolean(labelOf(entry).displayName?.trim())

/** The menus as Google takes them: what has no name, and what then is empty, is left out. */
export const writeMenus = (menus: readonly EditedMenu[]): FoodMenu[] =>
  menus
    .filter(isNamed)
    .map(({ given, sections }) => ({
      ...given,
      sections: sections
        .filter(isNamed)
        .map((section) => ({ ...section.given, items: section.items.filter(isNamed).map((item) => item.given) }))
        .filter(({ items }) => items.length > 0),
    }))
    .filter(({ sections }) => sections.length > 0)
