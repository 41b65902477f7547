/*
 * Lists the products of a count under a search, as rows to fill in or, when isEditable is false,
 * as lines to read. A barcode entered in the search and one scanned into a row both lead to find,
 * which notes the product and the moment for the list and the row. Names and useNarrowed also
 * serve the counting pad, which passes its own way of opening a product.
 */
import { ScanBarcode } from 'lucide-react'
import { type KeyboardEvent, useDeferredValue, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, formatNumber, TextInput } from '@/core/ui'
import type { CountItem, Figures } from '../countItem'
import { CountProgress } from './CountProgress'
import { ItemList } from './ItemList'
import { Difference, ItemRow, Mark } from './ItemRow'
import { withBarcode } from './quantity'
import { searched } from './sections'
import { tellUnknown, useScan } from './useScan'
import './counting.css'

/** All products with a field for what is there; read only once the count is over. */
export function InventoryCountGrid({
  items,
  figures,
  isEditable,
}: {
  items: readonly CountItem[]
  figures: Figures
  isEditable: boolean
}) {
  const { t } = useLanguage()
  // No product is found at first; a row that is not the found one gets 0 in the same way.
  const [found, setFound] = useState({ id: '', at: 0 })
  // The moment makes each find a new value, so finding the same product twice in a row still
  // reaches its row.
  const find = (id: string) => setFound({ id, at: performance.now() })
  const { shown, tools } = useNarrowed(items, find)
  // Gets all items, so a code can also lead to a product that the search has hidden.
  const scan = useScan(items, find)
  return (
    <div className="k-counting">
      <div className="k-counting__head">
        <CountProgress figures={figures} />
        {tools}
      </div>
      {shown.length === 0 && <p className="k-empty k-soft">{t('stocktaking.noProductsFound')}</p>}
      <ItemList items={shown} reached={found.id}>
        {(item) =>
          isEditable ? (
            <ItemRow key={item.id} item={item} found={found.id === item.id ? found.at : 0} onScan={scan} />
          ) : (
            <li key={item.id} className="k-counting__item" data-done="">
              <Names item={item} />
            </li>
          )
        }
      </ItemList>
    </div>
  )
}

/** A product as a line to read, or to open. */
export function Names({ item }: { item: CountItem }) {
  const { t } = useLanguage()
  const { name, unit } = item.inventory_products
  return (
    <>
      <Mark item={item} />
      <p>
        <b>{name}</b>
        <small>
          {t('warehouse.systemQuantity')}: {formatNumber(item.system_quantity)} {unit}
        </small>
      </p>
      <Difference item={item} />
      <span className="k-counting__value">
        <b>{item.counted_quantity === null ? '—' : formatNumber(item.counted_quantity)}</b> <span>{unit}</span>
      </span>
    </>
  )
}

/** The search by name or barcode, and the way to what is left. */
export function useNarrowed(items: readonly CountItem[], onFound: (id: string) => void) {
  const { t } = useLanguage()
  const [text, setText] = useState('')
  const [isLeft, setLeft] = useState(false)
  // The list follows the deferred text, so typing stays quick with many products; lookUp works
  // with the text as it is now.
  const found = searched(items, useDeferredValue(text))
  const lookUp = ({ key, currentTarget }: KeyboardEvent<HTMLInputElement>) => {
    if (key !== 'Enter' || !text.trim()) return
    // A barcode goes first. Without a match the text stays in the field and goes on narrowing the
    // list as a search.
    const item = withBarcode(items, text)
    if (item) {
      onFound(item.id)
      // Both narrowings are lifted, or the product just found could stay hidden, for example
      // because it is counted already.
      setText('')
      setLeft(false)
    } else {
      // the next code takes the place of this one
      currentTarget.select()
      // Searched anew, since found may still belong to older text. Text that matches a name is a
      // search and not an unknown code.
      if (searched(items, text).length === 0) tellUnknown(text.trim())
    }
  }
  const tools = (
    <>
      <TextInput
        type="search"
        icon={ScanBarcode}
        aria-label={t('stocktaking.scanBarcode')}
        placeholder={t('stocktaking.scanBarcode')}
        value={text}
        onValueChange={setText}
        onKeyDown={lookUp}
      />
      <Button aria-pressed={isLeft} data-pressed={isLeft ? '' : undefined} onClick={() => setLeft(!isLeft)}>
        {t('stocktaking.showUncounted')}
      </Button>
    </>
  )
  // Both narrowings work together: with the button pressed, only the uncounted among the search
  // results remain.
  return { tools, shown: isLeft ? found.filter(({ counted_quantity }) => counted_quantity === null) : found }
}
