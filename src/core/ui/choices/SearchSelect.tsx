import { Combobox as Base } from '@base-ui/react/combobox'
import { Check, ChevronDown } from 'lucide-react'
import { useState, type Ref } from 'react'
import { cx } from '../cx'
import { matches } from '../search'
import { useKitTexts } from '../texts/KitTexts'
import { Dot } from '../messages/Dot'
import type { Option } from './options'

/** One of a long list, like Select, with a search field above the list. */
export function SearchSelect<Value extends string | number>({
  options,
  value,
  onValueChange,
  placeholder,
  searchPlaceholder,
  nothingFound,
  shownAtOnce = 100,
  disabled,
  defaultOpen = false,
  className,
  ...trigger
}: {
  options: Option<Value>[]
  value: Value | null
  onValueChange: (value: Value) => void
  placeholder?: string
  searchPlaceholder?: string
  /** What the list says when nothing fits the search. */
  nothingFound?: string
  shownAtOnce?: number
  disabled?: boolean
  defaultOpen?: boolean
  className?: string
  'aria-label'?: string
  ref?: Ref<HTMLButtonElement>
}) {
  const texts = useKitTexts()
  const [query, setQuery] = useState('')
  const [isOpen, setOpen] = useState(defaultOpen)
  // many of these may stand on a screen, and only an open one has a list
  const found = isOpen
    ? options.filter(({ label, words = '' }) => matches(`${label} ${words}`, query)).slice(0, shownAtOnce)
    : []
  const chosen = options.find((option) => option.value === value) ?? null
  return (
    <Base.Root
      items={found}
      filteredItems={found}
      disabled={disabled}
      defaultOpen={defaultOpen}
      autoHighlight
      value={chosen}
      isItemEqualToValue={(one, other) => one.value === other.value}
      inputValue={query}
      onInputValueChange={(text) => setQuery(text)}
      onValueChange={(option) => option && onValueChange(option.value)}
      onOpenChange={(open) => open && setOpen(true)}
      onOpenChangeComplete={(open) => {
        setOpen(open)
        if (!open) setQuery('')
      }}
    >
      <Base.Trigger {...trigger} className={cx('k-select', className)}>
        {chosen ? (
          <span>{chosen.chosenLabel ?? chosen.label}</span>
        ) : (
          <span data-placeholder="">{placeholder ?? texts.choose}</span>
        )}
        <ChevronDown aria-hidden />
      </Base.Trigger>
      <Base.Portal>
        <Base.Positioner className="k-float" sideOffset={4}>
          <Base.Popup className="k-menu" aria-label={texts.choose}>
            <Base.Input className="k-input" placeholder={searchPlaceholder ?? texts.search} />
            <Base.Empty className="k-menu__none">{nothingFound ?? texts.nothingFound}</Base.Empty>
            <Base.List>
              {(option: Option<Value>) => (
                <Base.Item key={option.value} value={option} disabled={option.disabled}>
                  {option.colour && <Dot colour={option.colour} />}
                  <span>
                    {option.label}
                    {option.note && <small>{option.note}</small>}
                  </span>
                  <Base.ItemIndicator className="k-menu__mark">
                    <Check aria-hidden />
                  </Base.ItemIndicator>
                </Base.Item>
              )}
            </Base.List>
          </Base.Popup>
        </Base.Positioner>
      </Base.Portal>
    </Base.Root>
  )
}
