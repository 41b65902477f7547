/*
 * Lets one value or several be chosen from a list that opens under a button. `useKept` first adds
 * back options that are chosen but no longer offered; Base.Root then holds the selection and
 * `Parts` draws button and list for both controls. Not every change that Base reports is a user's
 * choice, so each control looks at the reason before it tells the caller.
 */
import { Select as Base } from '@base-ui/react/select'
import { Check, ChevronDown } from 'lucide-react'
import { type Ref, useRef } from 'react'
import { cx } from '../cx'
import { Dot } from '../messages/Dot'
import { useKitTexts } from '../texts/KitTexts'
import { grouped, type Option } from './options'
import { useKept } from './useKept'

type Shared<Value> = {
  options: Option<Value>[]
  placeholder?: string
  name?: string
  className?: string
  id?: string
  'aria-label'?: string
  onBlur?: () => void
  ref?: Ref<HTMLButtonElement>
  /**
   * Set by `Select` alone, to note that a key was pressed on the button.
   */
  onKeyDownCapture?: () => void
}

export type SelectProps<Value> = Shared<Value> & {
  disabled?: boolean
  value: Value | null
  onValueChange: (value: Value) => void
}

/** One of a list that is short enough to be read; for longer ones there is Combobox. */
export function Select<Value extends string | number | boolean | null>({
  value,
  onValueChange,
  name,
  disabled,
  options: offered,
  ...rest
}: SelectProps<Value>) {
  // Null is passed along like other values, since an option may have it as its own. The cast takes
  // back the widening that this needs.
  const options = useKept<Value | null>(offered, [value]) as Option<Value>[]
  // without a reason comes what is typed on the closed field, and what the list makes up once an option has left it
  const isTyped = useRef(false)
  return (
    <Base.Root
      items={options.map((option) => ({ value: option.value, label: option.chosenLabel ?? option.label }))}
      name={name}
      disabled={disabled}
      value={value}
      onValueChange={(chosen, { reason }) => {
        // With the reason "none" and no key before it, the change is the list's own and is
        // dropped. Say "nowa" is chosen and the options become "stara" and "inna": passing such a
        // change on would overwrite "nowa" at once.
        if (reason !== 'none' || isTyped.current) onValueChange(chosen as Value)
        // Cleared on every change, so one key lets through at most one change without a reason.
        isTyped.current = false
      }}
    >
      <Parts {...rest} options={options} onKeyDownCapture={() => (isTyped.current = true)} />
    </Base.Root>
  )
}

/** Any number of a list. */
export function MultiSelect<Value extends string | number>({
  value,
  onValueChange,
  name,
  disabled,
  options: offered,
  ...rest
}: Shared<Value> & { disabled?: boolean; value: Value[]; onValueChange: (value: Value[]) => void }) {
  // All chosen values are kept, so each still has its label here. Changes with the reason "none"
  // are dropped without exception, as no key is noted for this control.
  const options = useKept(offered, value)
  return (
    <Base.Root
      multiple
      items={options}
      name={name}
      disabled={disabled}
      value={value}
      onValueChange={(chosen, { reason }) => reason !== 'none' && onValueChange(chosen)}
    >
      <Parts {...rest} options={options} />
    </Base.Root>
  )
}

/**
 * Must stand inside a Base.Root, from which Base's parts take the selection. What is left in
 * `trigger`, such as `ref`, `id` and `onBlur`, goes to the button. The list shows `label`, while
 * the button in `Select` shows `chosenLabel` where there is one, because the root's `items` were
 * built that way.
 */
function Parts<Value>({ options, placeholder, className, ...trigger }: Shared<Value>) {
  const texts = useKitTexts()
  return (
    <>
      <Base.Trigger {...trigger} className={cx('k-select', className)}>
        <Base.Value
          // null can be an answer as good as others: "Wszystkie lokale"
          className={options.some(({ value }) => value === null) ? 'text-ink' : undefined}
          placeholder={placeholder ?? texts.choose}
        />
        <Base.Icon>
          <ChevronDown aria-hidden />
        </Base.Icon>
      </Base.Trigger>
      <Base.Portal>
        <Base.Positioner className="k-float" sideOffset={4} alignItemWithTrigger={false}>
          <Base.Popup className="k-menu">
            <Base.List>
              {grouped(options).map(([group, entries]) => (
                <Base.Group key={group}>
                  {group && <Base.GroupLabel className="k-menu__label">{group}</Base.GroupLabel>}
                  {entries.map((option) => (
                    <Base.Item key={String(option.value)} value={option.value} disabled={option.disabled}>
                      {option.colour && <Dot colour={option.colour} />}
                      <span>
                        <Base.ItemText render={<span className={option.heavy ? 'font-semibold' : undefined} />}>
                          {option.label}
                        </Base.ItemText>
                        {option.note && <small>{option.note}</small>}
                      </span>
                      <Base.ItemIndicator className="k-menu__mark">
                        <Check aria-hidden />
                      </Base.ItemIndicator>
                    </Base.Item>
                  ))}
                </Base.Group>
              ))}
            </Base.List>
          </Base.Popup>
        </Base.Positioner>
      </Base.Portal>
    </>
  )
}
