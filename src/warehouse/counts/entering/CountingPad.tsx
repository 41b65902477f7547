/*
 * Leads through the products in the order of their sections, with one open at a time and a number
 * pad for its quantity. The open product is held by its id, and the entry belongs to whatever
 * product that id leads to, so a typed quantity has to be settled before the id changes. The list,
 * the search and the camera do this through goTo. The green button and Enter run goOn, which first
 * tries typed text as a barcode, then saves and opens the next uncounted product, or leaves when
 * there is none.
 */
import { ArrowLeft, CloudOff, List, ScanBarcode } from 'lucide-react'
import { useState } from 'react'
import { canScan, ScannerDialog } from '@/core/scanning'
import { useLanguage } from '@/core/texts'
import { Button, IconButton, NumberPad, useWholeWindow } from '@/core/ui'
import { formatStock } from '../../shared/units'
import type { CountItem, Figures } from '../countItem'
import { CountProgress } from './CountProgress'
import { Names, useNarrowed } from './InventoryCountGrid'
import { ItemList } from './ItemList'
import { withBarcode } from './quantity'
import { sectionsOf } from './sections'
import { useEntry } from './useEntry'
import { tellUnknown, useScan } from './useScan'
import './counting.css'

/** Longer than any quantity: a scanner types here as well. */
const LONGEST = 24
const NEIGHBOURS = 4
const GOODS = ['ean_13', 'ean_8', 'upc_a', 'upc_e', 'itf', 'code_128']

/** Counting on a phone: one product, large keys, and the green one names the next. All products are one tap away. */
export function CountingPad({
  items,
  figures,
  unsent,
  onLeave,
}: {
  items: readonly CountItem[]
  figures: Figures
  /** How many entries wait for a network. */
  unsent: number
  onLeave: () => void
}) {
  const { t } = useLanguage()
  useWholeWindow('counting')
  // Places, neighbours and the next product are all reckoned in this order, not in that of items.
  const inOrder = sectionsOf(items).flatMap((section) => section.items)
  const isLeft = ({ counted_quantity }: CountItem) => counted_quantity === null
  // Starts at the first uncounted product, or at the very first when all are counted. Worked out
  // on the first render only, so counting does not move the place by itself.
  const [openId, open] = useState(() => (inOrder.find(isLeft) ?? inOrder[0])?.id)
  const [isList, setList] = useState(false)
  const [isScanning, setScanning] = useState(false)
  // An id that is not in the list gives -1, which is raised to 0, so the first product is shown
  // instead.
  const place = Math.max(
    0,
    inOrder.findIndex(({ id }) => id === openId),
  )
  const item = inOrder[place]
  const entry = useEntry(item)
  // Moves without saving, for useScan: the text typed by then may be a barcode, and goOn decides
  // what becomes of it.
  const show = (id: string) => {
    open(id)
    setList(false)
  }
  const goTo = (id: string) => {
    // Saved first, while the entry still belongs to the product that is being left.
    entry.save()
    show(id)
  }
  const scan = useScan(items, show)
  const { shown, tools } = useNarrowed(items, goTo)
  // Looks from the following product to the end and then from the start. With the third of five
  // open, the order is 4, 5, 1, 2. The open one is left out, as it may still be uncounted while
  // its quantity is being typed.
  const next = [...inOrder.slice(place + 1), ...inOrder.slice(0, place)].find(isLeft)

  const goOn = () => {
    // Null from scan means that the text is a plain quantity, and the usual way goes on. Any other
    // result ends here: one with content is saved for this product, an empty one drops what was
    // typed.
    const own = entry.isTyped ? scan(entry.text) : null
    if (own !== null) return own ? entry.save(own) : entry.forget()
    entry.save()
    if (next) open(next.id)
    else onLeave()
  }
  // Has to stand below the hooks, which must run in the same order on each render, also when the
  // list is empty.
  if (!item) return null
  return (
    <section className="k-counting k-counting--pad" aria-label={t('stocktaking.tabCounting')}>
      <header className="k-counting__head">
        <IconButton icon={ArrowLeft} label={t('stocktaking.tabSummary')} onClick={onLeave} />
        <CountProgress figures={figures} />
        {unsent > 0 && (
          <output className="k-counting__late">
            <CloudOff aria-hidden />
            {t('stocktaking.waiting', { number: unsent })}
          </output>
        )}
        {!isList && <IconButton icon={List} label={t('stocktaking.list')} onClick={() => setList(true)} />}
        {!isList && canScan() && (
          <IconButton icon={ScanBarcode} label={t('stocktaking.scan')} onClick={() => setScanning(true)} />
        )}
        {isList && tools}
      </header>
      <ScannerDialog
        open={isScanning}
        title={t('stocktaking.scan')}
        description={t('stocktaking.pointCamera')}
        formats={GOODS}
        onClose={() => setScanning(false)}
        onScanned={(code) => {
          // Closed whatever the code leads to, so each scan opens the dialog anew.
          setScanning(false)
          // Looks through all products, not just those the search has left in the list.
          const found = withBarcode(items, code)
          if (found) goTo(found.id)
          else tellUnknown(code)
        }}
      />
      {isList ? (
        <div className="k-counting__all">
          {shown.length === 0 && <p className="k-empty k-soft">{t('stocktaking.noProductsFound')}</p>}
          <ItemList items={shown}>{(one) => <Line key={one.id} item={one} onOpen={goTo} />}</ItemList>
        </div>
      ) : (
        <ol className="k-counting__near">
          {place > 0 ? <Line item={inOrder[place - 1]!} onOpen={goTo} /> : <li className="k-counting__item" />}
          <li className="k-counting__open">
            <b>{item.inventory_products.name}</b>
            <small>
              {t('warehouse.systemQuantity')}: {formatStock(item.system_quantity, item.inventory_products.unit)}
            </small>
            <Button aria-label={t('stocktaking.less')} onClick={() => entry.step(-1)}>
              −
            </Button>
            <output data-long={entry.text.length > 6 ? '' : undefined}>
              {entry.text || '—'} <span>{item.inventory_products.unit}</span>
            </output>
            <Button aria-label={t('stocktaking.more')} onClick={() => entry.step(1)}>
              +
            </Button>
          </li>
          {inOrder.slice(place + 1, place + 1 + NEIGHBOURS).map((one) => (
            <Line key={one.id} item={one} onOpen={goTo} />
          ))}
        </ol>
      )}
      <footer>
        {!isList && (
          <NumberPad
            aria-label={t('stocktaking.howMuch')}
            value={entry.isTyped ? entry.text : ''}
            onValueChange={entry.type}
            onEnter={goOn}
            places={3}
            length={LONGEST}
          />
        )}
        {isList ? (
          <Button variant="primary" large onClick={() => setList(false)}>
            <span>{t('stocktaking.goOnWith', { product: item.inventory_products.name })}</span>
          </Button>
        ) : (
          <Button variant="primary" large onClick={goOn}>
            <span>
              {next ? t('stocktaking.next', { product: next.inventory_products.name }) : t('stocktaking.toSummary')}
            </span>
          </Button>
        )}
      </footer>
    </section>
  )
}

/**
 * A counted 0 is done as well; only null leaves the line without data-done.
 */
const Line = ({ item, onOpen }: { item: CountItem; onOpen: (id: string) => void }) => (
  <li className="k-counting__item" data-done={item.counted_quantity === null ? undefined : ''}>
    <button type="button" onClick={() => onOpen(item.id)}>
      <Names item={item} />
    </button>
  </li>
)
