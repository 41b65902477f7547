/*
 * Offers one unmapped product of a seller with a choice of stock products, and hands the chosen id
 * to `onSave`. The row keeps only the choice, while the suggestion and the saving belong to the
 * parent.
 */
import { ArrowRight } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, Combobox, cx } from '@/core/ui'
import type { StockProduct, Unmapped } from './useProductMappings'

/**
 * A missing or empty unit leaves the bare name: 'Sól' with 'kg' gives 'Sól (kg)'.
 */
export const writeProduct = (name: string, unit: string | null) => (unit ? `${name} (${unit})` : name)

/** A seller's product, and what it will be here: as suggested until somebody chooses. */
export function ProductMappingRow({
  source,
  products,
  suggested,
  onSave,
  isSaving,
}: {
  source: Unmapped
  products: StockProduct[]
  /** the product that it most likely is */
  suggested: string | null
  onSave: (targetId: string) => unknown
  isSaving: boolean
}) {
  const { t } = useLanguage()
  // Undefined means untouched, null means cleared. The two must stay apart, or a cleared field
  // would fall back to the suggestion.
  const [chosen, setChosen] = useState<string | null>()
  // An untouched row follows `suggested`, even if that comes later. The row is red without a
  // target and amber while the target equals the suggestion.
  const target = chosen === undefined ? suggested : chosen
  return (
    <li
      className={cx(
        '-mx-3 flex flex-wrap items-center gap-x-3 gap-y-1 border-t border-line px-3 py-2',
        target === null ? 'bg-red-tint' : target === suggested && 'bg-amber-tint',
      )}
    >
      <span className="min-w-0 flex-1 basis-40 font-semibold wrap-anywhere">{source.sourceName}</span>
      <ArrowRight aria-hidden className="flex-none text-soft" />
      <Combobox
        className="flex-1 basis-56"
        aria-label={t('branchB2B.targetOf', { name: source.sourceName })}
        placeholder={t('branchB2B.choose')}
        options={products.map(({ id, name, unit }) => ({ value: id, label: writeProduct(name, unit) }))}
        value={target}
        onValueChange={setChosen}
      />
      <Button disabled={target === null || isSaving} onClick={() => target && onSave(target)}>
        {t('common.save')}
      </Button>
    </li>
  )
}
