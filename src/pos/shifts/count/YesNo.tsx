import { Button } from '@/core/ui'

/** A question with its two answers. */
export function YesNo({
  question,
  value,
  onChange,
  mustBeYes = false,
}: {
  question: string
  value: boolean
  onChange: (value: boolean) => void
  mustBeYes?: boolean
}) {
  return (
    <fieldset>
      <legend className="mb-2 font-semibold">{question}</legend>
      <div className="grid grid-cols-2 gap-2">
        <Button aria-pressed={value} data-pressed={value ? '' : undefined} onClick={() => onChange(true)}>
          Tak
        </Button>
        <Button
          aria-pressed={!value}
          data-pressed={value ? undefined : ''}
          disabled={mustBeYes}
          onClick={() => onChange(false)}
        >
          Nie
        </Button>
      </div>
    </fieldset>
  )
}
