/*
 * Lets one stock product be picked for a row. It starts as a button that shows the present choice,
 * and the first press replaces it with a searchable select, so the options are built only for rows
 * somebody has pressed.
 */
import { useLanguage } from '@/core/texts'
import { ChevronDown } from 'lucide-react'
import { useState } from 'react'
import { SearchSelect } from '@/core/ui'
import type { StockProduct } from '@/warehouse'

const nameOf = ({ name, unit }: StockProduct) => `${name} (${unit})`

/** One of the branch's stock products. Until it is pressed it is a button and nothing else, so a long table stays quick. */
export function InventoryProductSelect({
  value,
  inventoryProducts,
  label,
  onChange,
}: {
  value: string | null
  inventoryProducts: readonly StockProduct[]
  label: string
  onChange: (id: string, unit: string) => void
}) {
  const { t } = useLanguage()
  // Set to true by the first press and not set back; the plain button returns only when the
  // component is mounted anew.
  const [isUsed, setUsed] = useState(false)
  if (!isUsed) {
    // A value that is not in the list shows the placeholder, just as null does.
    const chosen = inventoryProducts.find(({ id }) => id === value)
    return (
      <button
        type="button"
        aria-haspopup="listbox"
        aria-label={label}
        className="k-select w-full"
        onClick={() => setUsed(true)}
      >
        {chosen ? <span>{nameOf(chosen)}</span> : <span data-placeholder="">{t('pos.selectWarehouseProduct')}</span>}
        <ChevronDown aria-hidden />
      </button>
    )
  }
  // The select opens by itself because the press that brought it here was meant to open the list.
  // The unit is looked up in the same products that made the options, so a chosen id is found
  // there.
  return (
    <SearchSelect
      aria-label={label}
      className="w-full"
      defaultOpen
      options={inventoryProducts.map((product) => ({ value: product.id, label: nameOf(product) }))}
      value={value}
      onValueChange={(id) => onChange(id, inventoryProducts.find((product) => product.id === id)!.unit)}
      placeholder={t('pos.selectWarehouseProduct')}
      searchPlaceholder={t('pos.selectWarehouseProduct')}
      nothingFound={t('pos.nothingMatches')}
      shownAtOnce={50}
    />
  )
}
