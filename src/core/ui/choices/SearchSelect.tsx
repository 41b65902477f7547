/*
 * Shows the chosen option on a button that opens a list with its own search field. `query` drives
 * both that field and the filter, and it changes only through `type`, whether the key fell on the
 * field or, by way of `typeAhead`, on the button. The list is built while `isOpen` holds, which
 * lasts until closing is complete; then the query is emptied for the next opening.
 */
import { Combobox as Base } from '@base-ui/react/combobox'
import { Check, ChevronDown } from 'lucide-react'
import { useRef, useState, type KeyboardEvent, type ReactNode, type Ref } from 'react'
import { cx } from '../cx'
import { matches } from '../search'
import { useKitTexts } from '../texts/KitTexts'
import { Dot } from '../messages/Dot'
import type { Option } from './options'
import { useKept } from './useKept'

/** One of a long list, like Select, with a search field above the list. */
export function SearchSelect<Value extends string | number>({
  options: offered,
  value,
  onValueChange,
  placeholder,
  searchPlaceholder,
  nothingFound,
  shownAtOnce = 100,
  disabled,
  defaultOpen = false,
  open,
  onOpenChange,
  onSearch,
  chosen: known,
  className,
  ...trigger
}: {
  options: Option<Value>[]
  value: Value | null
  onValueChange: (value: Value) => void
  placeholder?: string
  searchPlaceholder?: string
  /** What the list says when nothing fits the search. */
  nothingFound?: ReactNode
  shownAtOnce?: number
  disabled?: boolean
  defaultOpen?: boolean
  open?: boolean
  onOpenChange?: (open: boolean) => void
  /** For options that the server finds: hears what is typed. `options` are then its answer. */
  onSearch?: (query: string) => void
  /** With `onSearch`: the present option, which need not be in the answer. */
  chosen?: Option<Value> | null
  className?: string
  'aria-label'?: string
  ref?: Ref<HTMLButtonElement>
}) {
  const texts = useKitTexts()
  // Keeps the option of the present value at hand after it has left `offered`.
  const kept = useKept(offered, value === null ? [] : [value])
  // An answer of the server is listed as it came, without the kept option.
  const options = onSearch ? offered : kept
  // Undefined means that the caller says nothing, so the option is looked up; null means expressly
  // that there is none.
  const chosen = known === undefined ? (kept.find((option) => option.value === value) ?? null) : known
  const [query, setQuery] = useState('')
  const [isOpen, setOpen] = useState(defaultOpen)
  // The same text as `query`, but readable at once: a second key can come before the next render,
  // when `query` would still lack the first.
  const typed = useRef('')
  const type = (text: string) => {
    typed.current = text
    setQuery(text)
    // There is no pause here: the caller hears each change, and the emptying after the list
    // closes.
    onSearch?.(text)
  }
  /** Whoever types at once, before the search field has the keyboard, searches, too: nothing is chosen by its first letters. */
  const typeAhead = (event: KeyboardEvent<HTMLButtonElement>) => {
    const { key, ctrlKey, metaKey, altKey, currentTarget: button } = event
    const isFirst = !typed.current
    // Shortcuts and named keys such as ArrowDown keep their usual work, and so do Enter and space
    // while nothing is typed. After the first letter a space is part of the query.
    if (ctrlKey || metaKey || altKey || (key.length > 1 && (key !== 'Enter' || isFirst)) || (key === ' ' && isFirst))
      return
    // This runs in the capture phase, so stopping the event here keeps it from the handlers
    // further in.
    event.preventDefault()
    event.stopPropagation()
    // Once something is typed, Enter is swallowed, as it would press the button.
    if (key === 'Enter') return
    type(typed.current + key)
    // Of "mas" typed quickly, "m" opens the list, while "a" and "s" may still land on the button.
    // They only lengthen the query, since another click would close the list.
    if (button.getAttribute('aria-expanded') !== 'true') button.click()
  }
  // many of these may stand on a screen, and only an open one has a list
  const fitting = ({ label, words = '' }: Option<Value>) => onSearch || matches(`${label} ${words}`, query)
  // The filter comes before the cut, so a fitting option far down the list is still found.
  const found = isOpen ? options.filter(fitting).slice(0, shownAtOnce) : []
  return (
    <Base.Root
      items={found}
      filteredItems={found}
      disabled={disabled}
      defaultOpen={defaultOpen}
      open={open}
      autoHighlight
      value={chosen}
      isItemEqualToValue={(one, other) => one.value === other.value}
      inputValue={query}
      onInputValueChange={type}
      onValueChange={(option) => option && onValueChange(option.value)}
      onOpenChange={(opens) => {
        // Only opening is noted here. Noting the closing as well would empty the list while it is
        // still on its way out.
        if (opens) setOpen(true)
        onOpenChange?.(opens)
      }}
      onOpenChangeComplete={(opened) => {
        setOpen(opened)
        // Also resets `typed`, so the next key on the button counts as the first again.
        if (!opened) type('')
      }}
    >
      <Base.Trigger {...trigger} onKeyDownCapture={typeAhead} className={cx('k-select', className)}>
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
