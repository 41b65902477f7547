import type { ReactNode } from 'react'
import { Button } from '../buttons/Button'
import { Section } from '../layout/Section'
import { useKitTexts } from '../texts/KitTexts'
import { Picker, type PickerOption } from './Picker'

/** A Picker under its own heading, which also takes all of the list or none. */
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
        <Picker aria-label={title} options={options} value={value} onValueChange={onValueChange} />
      ) : (
        <p className="k-soft">{none}</p>
      )}
    </Section>
  )
}
