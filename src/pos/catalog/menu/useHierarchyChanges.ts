/*
 * Gathers the writes to a product's tree: adding, deleting, switching and saving. All of them go
 * through the function from useHierarchyChange, which reports the outcome and gives null on
 * failure. The additions first ask mayLeave, because success moves the selection to the new node
 * through onAdded and away from the form being edited. The three saves share isSaving, which the
 * panels use to disable their button; the other changes leave it alone.
 */
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { confirm } from '@/core/ui'
import type { Update } from '@/core/client/tables'
import { translate } from '@/core/texts'
import { changedNow, told } from '../records/changes'
import { type Hierarchy, type Selection, useHierarchyChange } from './useHierarchy'

/**
 * These are 0 and not null, since a gross price of null would mark a variant as priced one level
 * below.
 */
const unpriced = { sell_price_net: 0, sell_price_gross: 0 }

/** The first variant is the product under another name and costs the same; further ones are taxed like what they join. */
function priceOfNew({ product, variants }: Hierarchy, parent: string | null) {
  // A subvariant takes the VAT rate of its parent. For a further variant at the top the parent is
  // null, no row matches, and the product's rate is used.
  if (variants.length > 0)
    return { ...unpriced, vat_rate: variants.find(({ id }) => id === parent)?.vat_rate ?? product.vat_rate }
  const { sell_price_net, sell_price_gross, vat_rate, pricing_mode, price_per_kg } = product
  // A fixed-price product without a gross price gives its first variant 0 instead of null. A price
  // of 20 is carried over as it is, and so is the null of a product sold by weight, whose price
  // per kilogram goes along in the next line.
  const price = sell_price_gross === null && pricing_mode === 'fixed' ? unpriced : { sell_price_net, sell_price_gross }
  return { ...price, vat_rate, pricing_mode, price_per_kg }
}

/** Whether it costs something as it is: what belongs to a priced variant costs what that one does. */
function isPriced({ variants }: Hierarchy, parent: string | null, price: ReturnType<typeof priceOfNew>) {
  // A subvariant itself starts at 0, so its parent decides: a gross price of 12 there gives true,
  // 0 or null gives false.
  if (parent) return (variants.find(({ id }) => id === parent)?.sell_price_gross ?? 0) > 0
  // Only the first variant's price carries price_per_kg, hence the check with "in" before it is
  // read. A gross price of null with 35 per kilogram counts as priced.
  return (price.sell_price_gross ?? 0) > 0 || ('price_per_kg' in price && (price.price_per_kg ?? 0) > 0)
}

/** What is done to a product's tree. A new node is chosen at once, when what is being edited may be left. */
export function useHierarchyChanges(
  hierarchy: Hierarchy,
  { mayLeave, onAdded }: { mayLeave: () => Promise<boolean>; onAdded: (selection: Selection) => void },
) {
  const { product, variants } = hierarchy
  const organization_id = useOrganization().currentOrganization?.id
  const change = useHierarchyChange(product.id)
  const [isSaving, setSaving] = useState(false)
  /** Gives false when it was refused, as a form wants to know. */
  const save = async (query: Parameters<typeof change>[0], done: string) => {
    // No finally is needed to reset this, because change turns a failed write into null instead of
    // throwing.
    setSaving(true)
    const saved = await change(query, { done })
    setSaving(false)
    return saved ? undefined : told()
  }

  // Both checks come before the insert, so that staying with an unsaved form leaves no new row
  // behind.
  async function addVariantNode(parent: string | null = null) {
    if (!organization_id || !(await mayLeave())) return
    const price = priceOfNew(hierarchy, parent)
    // The count serves as the place in the order, which starts at 0: with two siblings the new one
    // gets 2 and goes last. It also picks the name, as the first at the top is called Standard. If
    // a deletion left a gap and two share a number, their names decide the order.
    const siblings = variants.filter(({ parent_variant_id }) => parent_variant_id === parent).length
    const added = await change(
      backendClient
        .from('pos_product_variants')
        .insert({
          ...price,
          organization_id,
          pos_product_id: product.id,
          parent_variant_id: parent,
          name: parent ? 'Nowy subwariant' : siblings ? 'Nowy wariant' : 'Standard',
          price_type: parent ? 'additive' : 'replacement',
          // nobody buys it for nothing while it is being set up
          is_active: isPriced(hierarchy, parent, price),
          display_order: siblings,
        })
        .select(['id'])
        .single(),
      { done: parent ? translate('posConfig.menu.subvariantAdded') : translate('posConfig.menu.variantAdded') },
    )
    if (added) onAdded({ kind: 'variant', id: added.data.id })
  }

  // Unlike a new variant, an add-on is active from the start, at a price of 0, which the variant's
  // list shows as free.
  async function addAddonToVariant(variant_id: string) {
    if (!organization_id || !(await mayLeave())) return
    const added = await change(
      backendClient
        .from('pos_variant_addons')
        .insert({
          ...unpriced,
          // what is sold with a dish is taxed like it, until somebody says otherwise
          vat_rate: variants.find(({ id }) => id === variant_id)?.vat_rate,
          organization_id,
          variant_id,
          name: 'Nowy dodatek',
          is_required: false,
          max_quantity: 5,
          free_quantity: 0,
          is_active: true,
          pricing_mode: 'fixed',
        })
        .select(['id'])
        .single(),
      { done: translate('posConfig.menu.addonAdded') },
    )
    if (added) onAdded({ kind: 'addon', id: added.data.id })
  }

  /** For a product that is sold without variants: its price moves to one that carries the add-on. */
  async function addFirstProductAddon() {
    // No organisation is needed here, since only the product's id is sent along.
    if (!(await mayLeave())) return
    const added = await change(backendClient.call('add_first_pos_addon', { p_product_id: product.id }), {
      done: translate('posConfig.menu.standardMade'),
    })
    // This call answers with the id itself and not with a row, so it is used directly.
    if (added) onAdded({ kind: 'addon', id: added.data })
  }

  async function remove(kind: 'variant' | 'addon', { id, name }: { id: string; name: string }) {
    const isVariant = kind === 'variant'
    const isSure = await confirm({
      title: isVariant
        ? translate('posConfig.menu.deleteVariantQuestion')
        : translate('posConfig.menu.deleteAddonQuestion'),
      text: name,
      action: isVariant ? translate('posConfig.menu.deleteVariant') : translate('posConfig.panels.deleteAddon'),
    })
    if (!isSure) return
    // The real table name is sent; the cast further down only gives TypeScript a single table to
    // check the query against, which works because both have an id.
    const table = isVariant ? 'pos_product_variants' : 'pos_variant_addons'
    await change(
      backendClient
        .from(table as 'pos_product_variants')
        .delete()
        .eq('id', id),
      {
        done: isVariant ? translate('posConfig.menu.deleted') : translate('posConfig.menu.addonDeleted'),
      },
    )
  }

  return {
    isSaving,
    addVariantNode,
    addAddonToVariant,
    addFirstProductAddon,
    remove,
    // Success is not announced, only a failure is, and with its own text.
    switchAvailability: (is_active: boolean) =>
      change(backendClient.from('pos_products').update({ is_active }).eq('id', product.id), {
        failed: translate('posConfig.menu.notSwitched'),
      }),
    saveProduct: (values: Update<'pos_products'>) =>
      save(
        backendClient
          .from('pos_products')
          .update({ ...values, ...changedNow() })
          .eq('id', product.id),
        translate('posConfig.menu.productSaved'),
      ),
    saveVariant: (id: string, values: Update<'pos_product_variants'>) =>
      save(
        backendClient
          .from('pos_product_variants')
          .update({ ...values, ...changedNow() })
          .eq('id', id),
        translate('posConfig.page.saved'),
      ),
    // Nothing is added to an add-on's values, as changedNow() is for products and variants, so an
    // unchanged form would send an empty update. It ends at once with undefined instead, the same
    // answer as a successful save, and no message appears.
    saveAddon: async (id: string, values: Update<'pos_variant_addons'>) =>
      Object.keys(values).length > 0
        ? save(
            backendClient.from('pos_variant_addons').update(values).eq('id', id),
            translate('posConfig.menu.addonSaved'),
          )
        : undefined,
  }
}
/**
 * Taken from what the hook returns, so the panels' props follow when a function here changes.
 */
export type HierarchyChanges = ReturnType<typeof useHierarchyChanges>
