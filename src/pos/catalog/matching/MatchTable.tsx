/*
 * Shows the matching as a long list with a status filter, a text search and a dialog for creating
 * a stock product that is lacking. The rows and the functions that change them come from
 * useMatchRows and go down to each drawn row as one object. Filter, search text and the row
 * waiting for a new stock product are state of this component, and the list is worked out from the
 * rows by the first two.
 */
import { useDeferredValue, useMemo, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { cx, SearchInput, Strip, useIsWide } from '@/core/ui'
import type { StockProduct } from '@/warehouse'
import { LongList } from '../products/list/LongList'
import { CreateStockDialog } from './CreateStockDialog'
import { columns, MatchTableRow } from './MatchTableRow'
import type { MatchRow } from './proposals'
import { findRows, type MatchFilter, matchFilters } from './rows'
import { useMatchRows } from './useMatchRows'

/**
 * Each pair is a key of matchFilters, which is also the filter's value, and the key of its text.
 */
const filters = [
  ['all', 'pos.matchAll'],
  ['auto', 'pos.autoMatched'],
  ['unmatched', 'pos.matchUnmatched'],
  ['linked', 'pos.alreadyLinked'],
] as const

export function MatchTable({
  branchId,
  proposed,
  stock: known,
}: {
  branchId: string
  proposed: MatchRow[]
  stock: StockProduct[]
}) {
  const { t } = useLanguage()
  // This is the width at which Tailwind's md classes turn a row into a grid, so the row height
  // given to the list has to change at the same point.
  const isWide = useIsWide('48rem')
  const table = useMatchRows(branchId, proposed, known)
  const { rows, createStock } = table
  const [filter, setFilter] = useState<MatchFilter>('all')
  const [search, setSearch] = useState('')
  // While this is null the dialog for a new stock product is closed.
  const [lacking, setLacking] = useState<MatchRow | null>(null)
  // letters show at once, the rows follow
  const sought = useDeferredValue(search)
  // While the deferred text lags behind the typed one, the memo gives back the same array, so a
  // keystroke does not filter the rows by itself.
  const shown = useMemo(() => findRows(rows, filter, sought), [rows, filter, sought])

  // The counts in the strip are taken from all rows, so a search does not change them. Adding a
  // component goes back to the filter "all", because the new row has no stock product yet and
  // could fall outside the filter in use.
  return (
    <>
      <div className="mb-3 flex flex-wrap items-center gap-2">
        <Strip
          aria-label={t('pos.autoMatchTitle')}
          className="flex-wrap"
          value={filter}
          options={filters.map(([value, text]) => ({
            value,
            label: `${t(text)}: ${rows.filter(matchFilters[value]).length}`,
          }))}
          onValueChange={setFilter}
          onClear={() => setFilter('all')}
        />
        <div className="min-w-44 flex-1">
          <SearchInput value={search} onValueChange={setSearch} placeholder={t('common.search')} />
        </div>
      </div>
      <div aria-hidden className={cx(columns, 'border-b border-line pb-1 text-xs text-soft max-md:hidden')}>
        <span />
        <span className="max-lg:hidden">{t('pos.posCategory')}</span>
        <span>{t('pos.posProduct')}</span>
        <span>{t('pos.warehouseProduct')}</span>
        <span>{t('pos.deductionQty')}</span>
        <span>{t('pos.stockUnit')}</span>
      </div>
      {shown.length > 0 ? (
        <div className="h-[60dvh] overflow-y-auto">
          <LongList items={shown} rowHeight={isWide ? 60 : 164} rowClassName="h-full">
            {(row) => (
              <MatchTableRow
                row={row}
                table={table}
                onAddComponent={() => setFilter('all')}
                onCreateStock={setLacking}
              />
            )}
          </LongList>
        </div>
      ) : (
        <p className="k-empty text-soft">{t('pos.nothingMatches')}</p>
      )}
      <CreateStockDialog row={lacking} onCreate={createStock} onClose={() => setLacking(null)} />
    </>
  )
}
