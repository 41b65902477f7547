import type { ReactNode } from 'react'
import { Button } from '../buttons/Button'
import { Section } from '../layout/Section'
import { useKitTexts } from '../texts/KitTexts'
import { Picker, type PickerOption } from './Picker'

const shownAtOnce = 100

/** A Picker under its own heading, which also takes all of the list or none. Of a long list only the begin is drawn. */
export function PickerSection({
  title,
  none,
  options,
  value,
  onValueChange,
}: {
  title: string
  /** Where there is nothing to choose. */
  none?: ReactNode
  options: PickerOption<string>[]
  value: string[]
  onValueChange: (value: string[]) => void
}) {
  const texts = useKitTexts()
  const isAll = value.length === options.length
  const shown = options.slice(0, shownAtOnce)
  const hidden = new Set(options.slice(shownAtOnce).map((option) => option.value))
  return (
    <Section
      title={title}
      tools={
        options.length > 0 && (
          <Button variant="plain" onClick={() => onValueChange(isAll ? [] : options.map((option) => option.value))}>
            {isAll ? texts.selectNone : texts.selectAll}
          </Button>
        )
      }
    >
      {options.length ? (
        <>
          <Picker
            aria-label={title}
            options={shown}
            value={value}
            onValueChange={(chosen) => onValueChange([...chosen, ...value.filter((one) => hidden.has(one))])}
          />
          {hidden.size > 0 && <p className="k-soft">{texts.fill(texts.notShown, { count: hidden.size })}</p>}
        </>
      ) : (
        <p className="k-soft">{none}</p>
      )}
    </Section>
  )
}
