import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { confirm } from '@/core/ui'
import type { Update } from '@/core/client/tables'
import { type Hierarchy, type Selection, useHierarchyChange } from './useHierarchy'

const unpriced = { sell_price_net: 0, sell_price_gross: 0, vat_rate: 23 } as const

/** What is done to a product's tree. A new node is chosen at once. */
export function useHierarchyChanges({ product, variants }: Hierarchy, onSelect: (selection: Selection) => void) {
  const organization_id = useOrganization().currentOrganization?.id
  const change = useHierarchyChange(product.id)
  const [isSaving, setSaving] = useState(false)
  const save: typeof change = async (query, told) => {
    setSaving(true)
    const saved = await change(query, told)
    setSaving(false)
    return saved
  }

  async function addVariantNode(parent: string | null = null) {
    if (!organization_id) return
    const siblings = variants.filter(({ parent_variant_id }) => parent_variant_id === parent).length
    const added = await change(
      backendClient
        .from('pos_product_variants')
        .insert({
          ...unpriced,
          organization_id,
          pos_product_id: product.id,
          parent_variant_id: parent,
          name: parent ? 'Nowy subwariant' : siblings ? 'Nowy wariant' : 'Standard',
          price_type: parent ? 'additive' : 'replacement',
          is_active: true,
          display_order: siblings,
        })
        .select(['id'])
        .single(),
      { done: parent ? 'Subwariant dodany' : 'Wariant dodany' },
    )
    if (added) onSelect({ kind: 'variant', id: added.data.id })
  }

  async function addAddonToVariant(variant_id: string) {
    if (!organization_id) return
    const added = await change(
      backendClient
        .from('pos_variant_addons')
        .insert({
          ...unpriced,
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
      { done: 'Dodatek dodany' },
    )
    if (added) onSelect({ kind: 'addon', id: added.data.id })
  }

  /** For a product that is sold without variants: its price moves to one that carries the add-on. */
  async function addFirstProductAddon() {
    const added = await change(backendClient.call('add_first_pos_addon', { p_product_id: product.id }), {
      done: 'Utworzono wariant Standard i dodano dodatek',
    })
    if (added) onSelect({ kind: 'addon', id: added.data })
  }

  async function remove(kind: 'variant' | 'addon', { id, name }: { id: string; name: string }) {
    const isVariant = kind === 'variant'
    const isSure = await confirm({
      title: isVariant ? 'Usunąć ten wariant/subwariant wraz z jego subwariantami i dodatkami?' : 'Usunąć ten dodatek?',
      text: name,
      action: isVariant ? 'Usuń wariant' : 'Usuń dodatek',
    })
    if (!isSure) return
    const table = isVariant ? 'pos_product_variants' : 'pos_variant_addons'
    await change(
      backendClient
        .from(table as 'pos_product_variants')
        .delete()
        .eq('id', id),
      {
        done: isVariant ? 'Usunięto' : 'Dodatek usunięty',
      },
    )
  }

  return {
    isSaving,
    addVariantNode,
    addAddonToVariant,
    addFirstProductAddon,
    remove,
    switchAvailability: (is_active: boolean) =>
      change(backendClient.from('pos_products').update({ is_active }).eq('id', product.id), {
        failed: 'Błąd zmiany dostępności',
      }),
    saveProduct: (values: Update<'pos_products'>) =>
      save(backendClient.from('pos_products').update(values).eq('id', product.id), { done: 'Produkt zapisany' }),
    saveVariant: (id: string, values: Update<'pos_product_variants'>) =>
      save(backendClient.from('pos_product_variants').update(values).eq('id', id), { done: 'Zapisano' }),
    saveAddon: (id: string, values: Update<'pos_variant_addons'>) =>
      save(backendClient.from('pos_variant_addons').update(values).eq('id', id), { done: 'Dodatek zapisany' }),
  }
}
export type HierarchyChanges = ReturnType<typeof useHierarchyChanges>
