/*
 * Draws one component of something sold: its state, the stock product and quantity taken off, and
 * the buttons that fit the state. Edits go to setRows as functions that make the next rows out of
 * the current ones, while save and unlink get the row as it was drawn. A row is drawn again only
 * when its object or the stock is a new one, so a change made inside the same row object would not
 * be seen.
 */
import { Check, Link2, PackagePlus, Plus, Save, Trash2, TriangleAlert, X } from 'lucide-react'
import { memo } from 'react'
import { useLanguage } from '@/core/texts'
import { Badge, cx, IconButton } from '@/core/ui'
import { InventoryProductSelect } from './InventoryProductSelect'
import type { MatchRow } from './proposals'
import { addComponent, clearRow, pickStock, typeQuantity } from './rows'
import type { MatchRows } from './useMatchRows'

/** On a phone the entries of a row stand below each other. */
export const columns =
  'items-center gap-x-2 md:grid md:grid-cols-[1.25rem_minmax(0,1fr)_minmax(0,1fr)_5.5rem_2rem_8.25rem] lg:grid-cols-[1.25rem_minmax(0,1fr)_minmax(0,1.5fr)_minmax(0,1.5fr)_5.5rem_2rem_8.25rem]'

/**
 * Keyed by the row's status. The look for "auto" also covers a product picked by hand and a stored
 * row that was edited since, as both are chosen but not stored as they stand.
 */
const looks = {
  linked: { icon: Link2, name: 'pos.alreadyLinked', tint: 'text-soft' },
  auto: { icon: Check, name: 'pos.autoMatched', tint: 'text-herb' },
  manual: { icon: TriangleAlert, name: 'pos.matchUnmatched', tint: 'text-amber' },
} as const

interface RowProps {
  row: MatchRow
  /**
   * Of this only the stock is compared between drawings; a new table object alone does not redraw
   * the row.
   */
  table: MatchRows
  onAddComponent: () => void
  onCreateStock: (row: MatchRow) => void
}

/** Rows stay as they are while the table scrolls; what they call does the same whichever drawing it comes from. */
export const MatchTableRow = memo(
  DrawnRow,
  (before, now) => before.row === now.row && before.table.stock === now.table.stock,
)

function DrawnRow({ row, table: { setRows, stock, save, unlink }, onAddComponent, onCreateStock }: RowProps) {
  const { t } = useLanguage()
  const { id, displayName, categoryPath, linkType, status, isAdditionalLink, inventoryProductId, existingLinkId } = row
  const { icon: Icon, name, tint } = looks[status]
  const addBelow = () => {
    onAddComponent()
    // The function receives the rows as they are when it runs. A list remembered from this drawing
    // could be out of date, since changes to other rows do not redraw this one.
    setRows((rows) => addComponent(rows, row))
  }
  // The buttons follow from the row. A main row without a stock product offers adding a component
  // and creating a product; once a product is chosen, creating gives way to saving and clearing. A
  // stored row offers deletion instead of clearing, and saving comes back beside it when the row
  // was edited. An unstored component can be removed even while it is empty, but has no buttons
  // for adding or creating. The quantity stays disabled until a stock product is chosen, and its
  // text is kept as typed.
  return (
    <div
      className={cx(
        columns,
        'flex h-full flex-wrap content-center gap-y-1 px-1',
        status === 'auto' && 'bg-herb-tint/40',
        status === 'manual' && 'bg-amber-tint/40',
      )}
    >
      <Icon aria-label={t(name)} className={cx('size-5 flex-none', tint, isAdditionalLink && 'md:ml-1')} />
      <span className="truncate text-sm text-soft max-lg:hidden" title={categoryPath}>
        {!isAdditionalLink && categoryPath}
      </span>
      <span
        className={cx('min-w-0 text-sm leading-5 max-md:w-[calc(100%-2rem)]', isAdditionalLink && 'pl-5')}
        title={displayName}
      >
        <span className="line-clamp-2 font-semibold">
          {displayName}{' '}
          {isAdditionalLink ? <Badge>{t('pos.matchComponent')}</Badge> : linkType === 'variant' && <Badge>W</Badge>}
        </span>
        {!isAdditionalLink && <span className="block truncate text-xs text-soft lg:hidden">{categoryPath}</span>}
      </span>
      <span className="min-w-0 max-md:w-full">
        <InventoryProductSelect
          value={inventoryProductId}
          inventoryProducts={stock}
          label={`${t('pos.warehouseProduct')}: ${displayName}`}
          onChange={(chosen, unit) => setRows((rows) => pickStock(rows, id, { id: chosen, unit }))}
        />
      </span>
      <input
        aria-label={`${t('pos.deductionQty')}: ${displayName}`}
        inputMode="decimal"
        className="k-input max-md:w-24"
        disabled={!inventoryProductId}
        value={row.deductionQty}
        onChange={({ target }) => setRows((rows) => typeQuantity(rows, row, target.value))}
      />
      <span className="text-sm text-soft">{row.inventoryUnit ?? '—'}</span>
      <span className="ml-auto flex justify-end">
        {!isAdditionalLink && <IconButton icon={Plus} label={t('pos.addComponent')} onClick={addBelow} />}
        {status !== 'linked' && inventoryProductId && (
          <IconButton
            busy={row.isBusy}
            icon={Save}
            label={t('pos.saveSingleLink')}
            className="text-herb"
            onClick={() => void save(row)}
          />
        )}
        {existingLinkId ? (
          <IconButton icon={Trash2} busy={row.isBusy} label={t('pos.deleteLink')} onClick={() => void unlink(row)} />
        ) : (
          (inventoryProductId || isAdditionalLink) && (
            <IconButton
              icon={X}
              label={t(isAdditionalLink ? 'pos.deleteComponent' : 'pos.clearMatch')}
              onClick={() => setRows((rows) => clearRow(rows, row))}
            />
          )
        )}
        {!isAdditionalLink && !inventoryProductId && (
          <IconButton icon={PackagePlus} label={t('pos.createWarehouseProduct')} onClick={() => onCreateStock(row)} />
        )}
      </span>
    </div>
  )
}
