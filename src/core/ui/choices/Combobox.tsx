/*
 * Lets one value or several be picked from a list that typing narrows, with optional search by the
 * server and adding of new entries. Both controls take their list from `useOffer` and hand it to
 * Base as `items` and `filteredItems` alike, so the narrowing is done here and not by Base. Typed
 * text goes through `type`; a pick goes through `remember` and then to the caller, who holds the
 * value. On the next render `optionOf` turns that value back into an option with a label, and
 * `List` draws the popup for both.
 */
import { Combobox as Base } from '@base-ui/react/combobox'
import { Check, ChevronDown, Plus, X } from 'lucide-react'
import { Fragment, useEffect, useRef, useState, type Ref } from 'react'
import { IconButton } from '../buttons/Button'
import { cx } from '../cx'
import { matches } from '../search'
import { Dot } from '../messages/Dot'
import { useKitTexts } from '../texts/KitTexts'
import { grouped, type Option } from './options'

/**
 * Each opening calls `onSearch` at once with an empty query; only typed text waits for the pause.
 */
type Shared<Value> = {
  options: Option<Value>[]
  /** For options that the server finds: asked once typing pauses. `options` are then its answer. */
  onSearch?: (query: string) => void
  /**
   * While true, the list says that it is searching and leaves out the words for an empty list.
   */
  loading?: boolean
  /** With `onSearch`: the options of the present value, which need not be in the answer. */
  chosen?: Option<Value>[]
  /** Offers to add what was typed when there is no such option. */
  onCreate?: (text: string) => unknown
  placeholder?: string
  name?: string
  disabled?: boolean
  className?: string
  'aria-label'?: string
  onBlur?: () => void
  ref?: Ref<HTMLInputElement>
}

export type ComboboxProps<Value> = Shared<Value> & {
  value: Value | null
  onValueChange: (value: Value | null) => void
}
export type MultiComboboxProps<Value> = Shared<Value> & {
  value: Value[]
  onValueChange: (value: Value[]) => void
}

/**
 * The cut comes after the filter: of 250 fitting options the first 100 are offered, and typing
 * more brings up the rest.
 */
const shownAtOnce = 100
/**
 * Milliseconds without a key before the server is asked.
 */
const pause = 250

/** What the list offers for the typed text, and the words for values that are not in it. */
function useOffer<Value extends string | number>({ options, onSearch, chosen = [], onCreate }: Shared<Value>) {
  const [query, setQuery] = useState('')
  // Options picked earlier, by value. A later answer of the server may lack them, and their labels
  // would otherwise be lost.
  const [known, setKnown] = useState(() => new Map<Value, Option<Value>>())
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  // A search still waiting is dropped on unmount, so `onSearch` is not called for a control that
  // is gone.
  useEffect(() => () => clearTimeout(timer.current), [])

  // Text that Base itself puts into the field, such as the label of a fresh choice, is not a
  // query: it empties the query, so the list is not narrowed to that label, and cancels a waiting
  // search. Typed text restarts the pause with every change, so quick typing asks the server once,
  // with the last text.
  const type = (text: string, byHand: boolean) => {
    setQuery(byHand ? text : '')
    clearTimeout(timer.current)
    if (onSearch && byHand) timer.current = setTimeout(onSearch, pause, text)
  }
  // An answer of the server is not filtered again, since it may fit the query by something other
  // than its label.
  const found = (onSearch ? options : options.filter((option) => matches(option.label, query))).slice(0, shownAtOnce)
  // The match is asked both ways, so an option that merely fits the query does not hide the offer
  // to add. It looks through all `options`, not the cut `found`, so one beyond the first 100 still
  // counts as existing.
  const isNew =
    query.trim() !== '' && !options.some((option) => matches(option.label, query) && matches(query, option.label))
  // The offer to add stands last and carries the trimmed text as its label.
  const offered: Offered<Value>[] = onCreate && isNew ? [...found, { value: null, label: query.trim() }] : found

  // The present options win over `chosen`, and both over remembered ones, so a renamed option
  // shows its new name. A value found nowhere stands for itself: 7 is shown as "7".
  const optionOf = (value: Value): Offered<Value> =>
    [...options, ...chosen].find((option) => option.value === value) ??
    known.get(value) ?? { value, label: String(value) }
  // Makes a new Map, as React would not notice a change inside the old one. A value picked again
  // takes its latest option, and the offer to add is never remembered.
  const remember = (picked: Offered<Value>[]) =>
    setKnown(new Map([...known, ...picked.filter(isOption).map((option) => [option.value, option] as const)]))

  return { type, offered, isSearched: query.trim() !== '', optionOf, remember }
}

/** An option, or the offer to add one, which has no value yet. */
type Offered<Value> = Omit<Option<Value>, 'value'> & { value: Value | null }
/**
 * Null is the sole mark of the offer to add, so no real option may have it as its value.
 */
const isOption = <Value,>(option: Offered<Value>): option is Option<Value> => option.value !== null
/**
 * Compared by value, because `optionOf` can build a new object on each render and identity would
 * then fail.
 */
const isSame = <Value,>(a: Offered<Value>, b: Offered<Value>) => a.value === b.value

/** One of a long list, found by typing. */
export function Combobox<Value extends string | number>(props: ComboboxProps<Value>) {
  const { value, onValueChange, onCreate, placeholder, name, disabled, className, ref, onBlur } = props
  const texts = useKitTexts()
  const { type, offered, isSearched, optionOf, remember } = useOffer(props)
  return (
    <Base.Root
      items={offered}
      filteredItems={offered}
      name={name}
      disabled={disabled}
      autoHighlight
      isItemEqualToValue={isSame}
      value={value === null ? null : optionOf(value)}
      onValueChange={(option) => {
        // The offer to add goes to `onCreate` alone. The value stays as it was until the caller
        // passes the new one in.
        if (option && !isOption(option)) return void onCreate?.(option.label)
        if (option) remember([option])
        // Clearing gives no option, and the caller hears null.
        onValueChange(option?.value ?? null)
      }}
      onOpenChange={(open) => open && props.onSearch?.('')}
      onInputValueChange={(text, { reason }) => type(text, reason === 'input-change')}
    >
      <span className={cx('k-affix k-combo', className)}>
        <Base.Input
          ref={ref}
          className="k-input"
          aria-label={props['aria-label']}
          placeholder={placeholder ?? texts.choose}
          onBlur={onBlur}
        />
        {value !== null && !disabled && <Base.Clear render={<IconButton icon={X} label={texts.clear} />} />}
        <Base.Icon>
          <ChevronDown aria-hidden />
        </Base.Icon>
      </span>
      <List offered={offered} isSearched={isSearched} loading={props.loading} />
    </Base.Root>
  )
}

/** Any number of a long list; each choice stands in the field until it is removed. */
export function MultiCombobox<Value extends string | number>(props: MultiComboboxProps<Value>) {
  const { value, onValueChange, onCreate, placeholder, name, disabled, className, ref, onBlur } = props
  const texts = useKitTexts()
  const { type, offered, isSearched, optionOf, remember } = useOffer(props)
  return (
    <Base.Root
      multiple
      items={offered}
      filteredItems={offered}
      name={name}
      disabled={disabled}
      autoHighlight
      isItemEqualToValue={isSame}
      value={value.map(optionOf)}
      onValueChange={(picked) => {
        // Base hands over the whole new selection. When the offer to add is in it, only `onCreate`
        // is called and the rest is dropped, which loses nothing: the earlier choices still stand
        // in `value`.
        const added = picked.find((option) => !isOption(option))
        if (added) return void onCreate?.(added.label)
        // The whole selection is remembered, not just the newest pick, so each chip keeps its
        // label when the options change.
        remember(picked)
        onValueChange(picked.filter(isOption).map((option) => option.value))
      }}
      onOpenChange={(open) => open && props.onSearch?.('')}
      onInputValueChange={(text, { reason }) => type(text, reason === 'input-change')}
    >
      <Base.Chips className={cx('k-input k-chips', className)}>
        <Base.Value>
          {(picked: Offered<Value>[]) =>
            picked.map((option) => (
              <Base.Chip key={option.value} className="k-chip">
                {option.label}
                <Base.ChipRemove aria-label={texts.fill(texts.remove, { name: option.label })}>
                  <X aria-hidden />
                </Base.ChipRemove>
              </Base.Chip>
            ))
          }
        </Base.Value>
        <Base.Input
          ref={ref}
          aria-label={props['aria-label']}
          placeholder={value.length ? '' : (placeholder ?? texts.choose)}
          onBlur={onBlur}
        />
      </Base.Chips>
      <List offered={offered} isSearched={isSearched} loading={props.loading} />
    </Base.Root>
  )
}

interface ListProps<Value> {
  offered: Offered<Value>[]
  /**
   * True once something other than spaces is typed; it decides whether an empty list says that
   * nothing was found or that nothing is there.
   */
  isSearched: boolean
  loading?: boolean
}

function List<Value extends string | number>({ offered, isSearched, loading }: ListProps<Value>) {
  const texts = useKitTexts()
  return (
    <Base.Portal>
      <Base.Positioner className="k-float" sideOffset={4}>
        <Base.Popup className="k-menu">
          <Base.Status className="k-menu__none">{loading && texts.searching}</Base.Status>
          {!loading && (
            <Base.Empty className="k-menu__none">{isSearched ? texts.nothingFound : texts.nothingThere}</Base.Empty>
          )}
          <Base.List>
            {grouped(offered).map(([group, options]) => {
              // Options without a group go into a Fragment, so no group without a label is drawn
              // around them.
              const Group = group ? Base.Group : Fragment
              return (
                <Group key={group}>
                  {group && <Base.GroupLabel className="k-menu__label">{group}</Base.GroupLabel>}
                  {options.map((option) => (
                    <Base.Item key={option.value ?? 'new'} value={option} disabled={option.disabled}>
                      {!isOption(option) && <Plus aria-hidden />}
                      {option.colour && <Dot colour={option.colour} />}
                      <span>
                        {isOption(option) ? option.label : texts.fill(texts.create, { text: option.label })}
                        {option.note && <small>{option.note}</small>}
                      </span>
                      <Base.ItemIndicator className="k-menu__mark">
                        <Check aria-hidden />
                      </Base.ItemIndicator>
                    </Base.Item>
                  ))}
                </Group>
              )
            })}
          </Base.List>
        </Base.Popup>
      </Base.Positioner>
    </Base.Portal>
  )
}
