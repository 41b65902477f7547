import { Autocomplete as Base } from '@base-ui/react/autocomplete'
import { Check } from 'lucide-react'
import type { ReactNode, Ref } from 'react'
import { cx } from '../cx'
import { matches } from '../search'

export type Suggestion = { text: string; note?: string }

export type SuggestInputProps = {
  value: string | null
  onValueChange: (value: string) => void
  suggestions: readonly Suggestion[]
  /** Told when one of the suggestions is taken, not when the same text is typed. */
  onPick?: (suggestion: Suggestion) => void
  /** Asked for when the list first opens. */
  onOpen?: () => void
  /** Over the suggestions: "Ostatnie faktury". */
  label?: string
  /** Shown where no suggestion fits to what was typed. */
  nothingFits?: ReactNode
  placeholder?: string
  name?: string
  disabled?: boolean
  className?: string
  'aria-label'?: string
  onBlur?: () => void
  ref?: Ref<HTMLInputElement>
}

const shownAtOnce = 50

/** Any text; what fits to it is offered below. */
export function SuggestInput({
  value,
  onValueChange,
  suggestions,
  onPick,
  onOpen,
  label,
  nothingFits,
  name,
  disabled,
  className,
  ...input
}: SuggestInputProps) {
  const text = value ?? ''
  const fitting = suggestions.filter((one) => matches(one.text, text)).slice(0, shownAtOnce)
  const isTaken = fitting.length === 1 && fitting[0]!.text === text
  const offered = isTaken ? [] : fitting
  // what was typed may be chosen, too
  const ownWords = nothingFits && text && fitting.length === 0 ? [{ text }] : offered
  const hasList = offered.length > 0 || (Boolean(nothingFits) && !isTaken)
  return (
    <Base.Root
      items={ownWords}
      filteredItems={ownWords}
      itemToStringValue={(one: Suggestion) => one.text}
      value={text}
      openOnInputClick
      name={name}
      disabled={disabled}
      onOpenChange={(open) => open && onOpen?.()}
      onValueChange={(typed, { reason }) => {
        onValueChange(typed)
        const picked = reason === 'item-press' && offered.find((one) => one.text === typed)
        if (picked) onPick?.(picked)
      }}
    >
      <Base.Input
        {...input}
        className={cx('k-input', className)}
        onKeyDown={(event) => {
          // it answers the list; the form is sent by the next one
          const isOpen = event.currentTarget.getAttribute('aria-expanded') === 'true'
          if (event.key === 'Enter' && hasList && isOpen) event.preventDefault()
        }}
      />
      {hasList && (
        <Base.Portal>
          <Base.Positioner className="k-float" sideOffset={4}>
            <Base.Popup className="k-menu">
              {label && offered.length > 0 && <span className="k-menu__label">{label}</span>}
              {nothingFits && <Base.Empty className="k-menu__none">{nothingFits}</Base.Empty>}
              <Base.List>
                {(one: Suggestion, place: number) => (
                  <Base.Item key={place} value={one}>
                    <span>
                      {offered.length > 0 ? one.text : nothingFits}
                      {one.note && <small>{one.note}</small>}
                    </span>
                    {offered.length > 0 && one.text === text && <Check aria-hidden />}
                  </Base.Item>
                )}
              </Base.List>
            </Base.Popup>
          </Base.Positioner>
        </Base.Portal>
      )}
    </Base.Root>
  )
}
