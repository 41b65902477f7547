/*
 * Draws the menu as one table: a head with filter tabs and a column for each priced platform, then
 * a card for each category that has something to show. The chosen filter comes from the parent and
 * goes back through onShow, while the id of what is being edited is kept here and handed to every
 * card. The tabs count rows over the whole menu, so the numbers stay the same whichever tab is
 * open. The columns of the head and the colgroup follow pricedPlatforms in the same order, so they
 * must change together.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Tabs } from '@/core/ui'
import { PlatformMark } from '../../orders/PlatformMark'
import type { HubriseCatalog } from '../catalogue/useHubriseCatalog'
import { pricedPlatforms } from '../platforms'
import { DeliveryCategoryCard } from './DeliveryCategoryCard'
import type { MenuRow } from './menuRows'

export type Shown = 'all' | 'modified' | 'off'

/**
 * Decides by the dish and its sizes together, so a dish that is on but has one size switched off
 * is found under 'off'. It counts once there, however many of its sizes match, and a row can be
 * under 'modified' and 'off' at once.
 */
const isShown: Record<Shown, (row: MenuRow) => boolean> = {
  all: () => true,
  modified: ({ item, sizes }) => [item, ...sizes].some(({ sync_status }) => sync_status === 'modified'),
  off: ({ item, sizes }) => [item, ...sizes].some(({ is_active }) => !is_active),
}

export interface Place {
  connectionId: string
  organizationId: string
  branchId: string
}

/** The whole menu with the prices of every platform beside each other; fields open in the place of the row they change. */
export function PriceList({
  catalog,
  rows,
  shown,
  onShow,
  place,
}: {
  catalog: HubriseCatalog
  rows: ReadonlyMap<string, MenuRow[]>
  shown: Shown
  onShow: (shown: Shown) => void
  place: Place
}) {
  const { t } = useLanguage()
  // One id for the whole table, so opening a second editor replaces the first; null when nothing
  // is open.
  const [edited, setEdited] = useState<string | null>(null)
  const { categories } = catalog
  const all = [...rows.values()].flat()
  const countOf = (one: Shown) => all.filter(isShown[one]).length
  return (
    <table className="k-table k-prices" aria-label={t('deliveryMenu.title')}>
      <colgroup>
        <col className="k-prices__switch" />
        <col />
        <col className="k-prices__base" />
        {pricedPlatforms.map(({ id }) => (
          <col key={id} className="k-prices__own" />
        ))}
        <col className="k-prices__state" />
      </colgroup>
      <thead>
        <tr>
          <th colSpan={2}>
            <Tabs
              aria-label={t('deliveryMenu.title')}
              value={shown}
              onValueChange={onShow}
              tabs={[
                { value: 'all', label: t('deliveryMenu.shown.all'), count: all.length },
                {
                  value: 'modified',
                  label: t('deliveryMenu.shown.modified'),
                  count: countOf('modified'),
                  waiting: true,
                },
                { value: 'off', label: t('deliveryMenu.shown.off'), count: countOf('off') },
              ]}
            />
          </th>
          <th className="k-money">{t('deliveryMenu.basePrice')}</th>
          {pricedPlatforms.map(({ id, label }) => (
            <th key={id} className="k-money">
              <span className="k-prices__rate">
                <PlatformMark source={id} /> {label}
              </span>
            </th>
          ))}
          <th>
            <span className="k-sr">{t('deliveryMenu.state')}</span>
          </th>
        </tr>
      </thead>
      {categories.map((category, index) => {
        // A category without dishes has no entry in the map.
        const own = rows.get(category.id) ?? []
        const visible = own.filter(isShown[shown])
        // An empty category still shows under 'all' and drops out under the other tabs. The index
        // passed on is the place among all categories, so it does not shift when some are left
        // out.
        if (shown !== 'all' && visible.length === 0) return null
        return (
          <DeliveryCategoryCard
            key={category.id}
            category={category}
            index={index}
            rows={own}
            visible={visible}
            isWhole={shown === 'all'}
            catalog={catalog}
            edited={edited}
            onEdit={setEdited}
            place={place}
          />
        )
      })}
    </table>
  )
}
