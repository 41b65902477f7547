/*
 * Shows which of the buyer's products a received line stands for and lets him change it. The
 * answer is his own choice from the shared receipt or, while he has made none, the suggestion. A
 * choice is written back under sourceOf(line), so other lines with the same seller's product
 * follow it. The list of options is built only after the first press.
 */
import { ArrowRight, ChevronDown } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { type Option, SearchSelect } from '@/core/ui'
import type { TradeLine } from '../records/useTradeOrder'
import { productIn, type Receipt, sourceOf, useEntry } from './receipt'
import type { BuyerProducts } from './useBuyerProducts'

/**
 * Option values that stand beside real product ids. NONE is stored as null, and NEW is never
 * stored: the id of the product that add creates takes its place.
 */
const NONE = 'none'
const NEW = 'new'

/** Which of the buyer's products a line is; until it is first pressed it is a button and nothing else. */
export function ProductChoice({
  line,
  receipt,
  buyer: { products = [], suggestions, add },
}: {
  line: TradeLine
  receipt: Receipt
  buyer: BuyerProducts
}) {
  const { t } = useLanguage()
  const [isUsed, setUsed] = useState(false)
  const chosen = useEntry(receipt, (entries) => productIn(entries, line, suggestions))
  // Tests for the key and not the value, because a choice of no product is stored as null and
  // still counts as made.
  const isTouched = useEntry(receipt, ({ products: touched }) => sourceOf(line) in touched)
  const product = products.find(({ id }) => id === chosen)
  // Any choice of his own ends the guess, even if it is the suggested product.
  const isGuess = !isTouched && suggestions.get(sourceOf(line))?.isSure === false
  const isOtherUnit = product && product.unit !== line.unit
  const says = [
    product?.name ?? t('b2b.selectProductMapping'),
    isOtherUnit && t('b2b.otherUnit', { unit: product.unit }),
    isGuess && t('b2b.suggested'),
  ]
    .filter(Boolean)
    .join(' · ')
  const label = t('b2b.mappingOf', { name: line.product_name })

  const choose = async (value: string) => {
    // NEW is listed only when add exists. If creating the product fails, add returns an empty
    // record, and merging that leaves the former choice as it was.
    const chosenNow = value === NEW ? await add!([line]) : { [sourceOf(line)]: value === NONE ? null : value }
    // Merges into the entries as they are now, so choices made on other lines while add was
    // running are kept.
    receipt.set(({ products: known }) => ({ products: { ...known, ...chosenNow } }))
  }
  const tone = !product || isGuess || isOtherUnit ? 'wait' : undefined
  if (!isUsed)
    return (
      <button
        type="button"
        className="k-mapped"
        data-tone={tone}
        aria-haspopup="listbox"
        aria-label={`${label}: ${says}`}
        onClick={() => setUsed(true)}
      >
        <ArrowRight aria-hidden />
        <span>{says}</span>
        <ChevronDown aria-hidden />
      </button>
    )
  const options: Option<string>[] = [
    { value: NONE, label: t('b2b.selectProductMapping') },
    ...(add ? [{ value: NEW, label: t('b2b.addToStock', { name: `${line.product_name} (${line.unit})` }) }] : []),
    ...products.map(({ id, name, unit }) => ({ value: id, label: `${name} (${unit})` })),
  ]
  return (
    <span className="k-mapped" data-tone={tone}>
      <ArrowRight aria-hidden />
      <SearchSelect
        defaultOpen
        aria-label={label}
        options={options}
        chosen={{ value: chosen ?? NONE, label: says }}
        value={chosen ?? NONE}
        onValueChange={(value) => void choose(value)}
      />
    </span>
  )
}
