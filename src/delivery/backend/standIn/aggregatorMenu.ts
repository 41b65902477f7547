/*
 * Checks a whole menu and collects what is wrong with it rather than stopping at the first fault.
 * Names are looked at first, then the links between the parts. Sets of category, option list and
 * sku refs are what the later checks look things up in. The sku set fills up while the products
 * are walked through, so the deals have to come after them.
 */
import type { Catalogue } from '../menu/catalogue'
import type { Complaint } from './aggregator'

const longestName = 255
/**
 * '12.50 PLN' passes; '12.5 PLN', '12,50 PLN' and '-1.00 PLN' do not.
 */
const price = /^\d+\.\d\d PLN$/

/** What the aggregator finds wrong with a menu, by its place in it. */
export function wrongInMenu({ categories, products, option_lists, deals, discounts }: Catalogue): Complaint[] {
  const found: Complaint[] = []
  const check = (isWrong: boolean, field: string, message: string) => {
    if (isWrong) found.push({ field: `/${field}`, message })
  }
  const named = (list: readonly { name: string }[], part: string) =>
    list.forEach(({ name }, index) => {
      check(!name.trim(), `${part}/${index}/name`, 'nazwa jest pusta')
      check(name.length > longestName, `${part}/${index}/name`, `nazwa ma więcej niż ${longestName} znaków`)
    })
  named(categories, 'categories')
  named(products, 'products')
  named(option_lists, 'option_lists')
  named(deals, 'deals')
  named(discounts, 'discounts')

  const categoryRefs = new Set(categories.map(({ ref }) => ref))
  const listRefs = new Set(option_lists.map(({ ref }) => ref))
  // Shared by all products, so a sku ref has to be unique in the whole menu, whereas variant names
  // need to differ just within their product.
  const skuRefs = new Set<string>()
  products.forEach(({ category_ref, skus }, index) => {
    const field = `products/${index}`
    check(!categoryRefs.has(category_ref), `${field}/category_ref`, 'nie ma takiej kategorii')
    check(skus.length === 0, `${field}/skus`, 'nie ma czego zamówić')
    const names = skus.map(({ name }) => name)
    check(new Set(names).size < names.length, `${field}/skus`, 'nazwy wariantów się powtarzają')
    for (const sku of skus) {
      // Asked before the ref is added, or each sku would be reported as its own duplicate.
      check(skuRefs.has(sku.ref), `${field}/skus`, 'powtarza się w menu')
      skuRefs.add(sku.ref)
      // The price overrides are held to the same form as the base price, and one bad price among
      // them is enough for a complaint.
      const prices = [sku.price, ...(sku.price_overrides ?? []).map((own) => own.price)]
      check(!prices.every((one) => price.test(one)), `${field}/skus`, 'cena jest nieprawidłowa')
      check(!(sku.option_list_refs ?? []).every((ref) => listRefs.has(ref)), `${field}/skus`, 'nie ma takich dodatków')
    }
  })
  option_lists.forEach(({ options, min_selections, max_selections }, index) => {
    const field = `option_lists/${index}`
    check(options.length === 0, `${field}/options`, 'nie ma dodatków')
    // A list that demands two choices but offers one option could not be satisfied.
    check(options.length < min_selections, `${field}/min_selections`, 'nie ma z czego wybrać')
    // Null means that there is no upper limit, so it is left out of the comparison.
    check(
      max_selections !== null && max_selections < min_selections,
      `${field}/max_selections`,
      'maksimum jest za małe',
    )
    check(!options.every((option) => price.test(option.price)), `${field}/options`, 'cena dodatku jest nieprawidłowa')
  })
  deals.forEach(({ category_ref, lines }, index) => {
    check(!categoryRefs.has(category_ref), `deals/${index}/category_ref`, 'nie ma takiej kategorii')
    // The length is asked as well because `every` holds for an empty list: a line without skus
    // would otherwise pass.
    check(
      lines.length === 0 || !lines.every(({ skus }) => skus.length > 0 && skus.every(({ ref }) => skuRefs.has(ref))),
      `deals/${index}/lines`,
      'brak składników',
    )
  })
  return found
}
