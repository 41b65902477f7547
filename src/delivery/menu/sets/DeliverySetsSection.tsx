/*
 * Picks the sets that belong to one category, or to none, sorts them and draws a row for each. It
 * holds the id of the set being edited, so at most one row is an editor at a time. Moving a row
 * computes a new order of ids and sends the whole order to the catalogue.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Section } from '@/core/ui'
import type { HubriseCatalog } from '../catalogue/useHubriseCatalog'
import type { SetsData } from '../catalogue/useMenuReads'
import { moved } from '../items/menuRows'
import type { Place } from '../items/PriceList'
import { DeliverySetRow } from './DeliverySetRow'

/** The branch's sets as the platforms offer them: those of one category, or those that stay behind without one. */
export function DeliverySetsSection({
  setsData,
  catalog,
  categoryFilter,
  bare = false,
  ...place
}: Place & {
  setsData: SetsData | undefined
  catalog: HubriseCatalog
  /** null: sets without a category */
  categoryFilter: string | null
  /** inside a category, under a small heading */
  bare?: boolean
}) {
  const { t } = useLanguage()
  const [edited, setEdited] = useState<string | null>(null)
  // A set without a cfg counts as having no category and sorts as 0. Sets with equal sort_order
  // keep the order they arrived in, because the sort is stable.
  const listed = (setsData?.sets ?? [])
    .filter(({ cfg }) => (cfg?.hubrise_category_id ?? null) === categoryFilter)
    .toSorted((one, other) => (one.cfg?.sort_order ?? 0) - (other.cfg?.sort_order ?? 0))
  // Draws nothing, not even a heading, while the data is loading or when no set matches.
  if (!setsData || listed.length === 0) return null

  // Ids of the cfgs in the order shown. Sets without a cfg are left out, so a place in this list
  // can differ from the place of the row.
  const ids = listed.flatMap(({ cfg }) => cfg?.id ?? [])
  const rows = (
    <ul className="divide-y divide-line !pl-0">
      {listed.map((set) => (
        <DeliverySetRow
          key={set.pos_set_id}
          set={set}
          categories={setsData.delivery_categories}
          catalog={catalog}
          isEdited={edited !== null && edited === set.cfg?.id}
          onEdit={setEdited}
          ids={ids}
          onMove={(id, by) => {
            // Without a new order nothing is sent.
            const order = moved(ids, id, by)
            if (order) catalog.reorderMutation.mutate({ table: 'hubrise_catalog_sets', ids: order })
          }}
          place={place}
        />
      ))}
    </ul>
  )
  if (bare)
    return (
      <>
        <h3 className="pt-2 text-sm font-semibold text-soft">{t('deliveryMenu.sets.title')}</h3>
        {rows}
      </>
    )
  return (
    <Section title={t('deliveryMenu.sets.withoutCategory')} className="pt-8">
      <p className="text-sm text-soft">{t('deliveryMenu.sets.withoutCategoryText')}</p>
      {rows}
      <p className="pt-2 text-sm text-soft">{t('deliveryMenu.sets.note')}</p>
    </Section>
  )
}
