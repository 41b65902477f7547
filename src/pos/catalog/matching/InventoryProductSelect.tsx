import { useLanguage } from '@/core/texts'
import { ChevronDown } from 'lucide-react'
import { useState } from 'react'
import { type Option, SearchSelect } from '@/core/ui'

/** One of the branch's stock products. Until it is pressed it is a button and nothing else, so a long table stays quick. */
export function InventoryProductSelect({
  value,
  options,
  label,
  onChange,
}: {
  value: string | null
  options: Option<string>[]
  label: string
  onChange: (id: string) => void
}) {
  const { t } = useLanguage()
  const [isUsed, setUsed] = useState(false)
  if (!isUsed) {
    const chosen = options.find((option) => option.value === value)
    return (
      <button
        type="button"
        aria-haspopup="listbox"
        aria-label={label}
        className="k-select w-full"
        onClick={() => setUsed(true)}
      >
        {chosen ? <span>{chosen.label}</span> : <span data-placeholder="">{t('pos.selectWarehouseProduct')}</span>}
        <ChevronDown aria-hidden />
      </button>
    )
  }
  return (
    <SearchSelect
      aria-label={label}
      className="w-full"
      defaultOpen
      options={options}
      value={value}
      onValueChange={onChange}
      placeholder={t('pos.selectWarehouseProduct')}
      searchPlaceholder={t('pos.selectWarehouseProduct')}
      nothingFound="Brak wyników"
      shownAtOnce={50}
    />
  )
}
