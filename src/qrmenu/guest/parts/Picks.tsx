import { Check } from 'lucide-react'

interface Pick {
  value: string
  name: string
  note?: string | null
}

interface PicksProps {
  /** the name of the group of fields, which no other on the page has */
  name: string
  legend: string
  options: readonly Pick[]
  value: string | null
  onChange: (value: string) => void
}

/** One of a few, in two columns. */
export const Picks = ({ name, legend, options, value, onChange }: PicksProps) => (
  <fieldset className="g-picks">
    <legend>{legend}</legend>
    {options.map((option) => (
      <label key={option.value} className="g-pick">
        <input
          type="radio"
          name={name}
          className="k-sr"
          checked={option.value === value}
          onChange={() => onChange(option.value)}
        />
        <b>{option.name}</b>
        {option.note && <span>{option.note}</span>}
        <i className="g-box">
          <Check aria-hidden />
        </i>
      </label>
    ))}
  </fieldset>
)
