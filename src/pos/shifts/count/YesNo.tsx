import { Button } from '@/core/ui'

/** A question with its two answers; the given one is green or red. */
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
        <Button variant={value ? 'primary' : 'quiet'} aria-pressed={value} onClick={() => onChange(true)}>
          Tak
        </Button>
        <Button
          variant={value ? 'quiet' : 'danger'}
          aria-pressed={!value}
          disabled={mustBeYes}
          onClick={() => onChange(false)}
        >
          Nie
        </Button>
      </div>
    </fieldset>
  )
}
