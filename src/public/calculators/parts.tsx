/*
 * Supplies the fields and outputs from which the calculator forms are built. Their name attributes
 * are what the scripts read from and write to.
 */
import type { ReactNode } from 'react'

interface EntryProps {
  name: string
  label: string
  value: string
}

/**
 * defaultValue sets only the starting text, so the field can be edited without React state.
 */
export const Entry = ({ name, label, value }: EntryProps) => (
  <label className="s-entry">
    <span>{label}</span>
    <input name={name} defaultValue={value} inputMode="decimal" autoComplete="off" />
  </label>
)

interface ChoiceProps {
  name: string
  label: string
  value: string
  options: readonly (readonly [value: string, label: string])[]
}

/**
 * Radio inputs of one name exclude each other, so the form data holds a single value for the
 * choice.
 */
export const Choice = ({ name, label, value, options }: ChoiceProps) => (
  <fieldset className="s-choice">
    <legend>{label}</legend>
    {options.map(([each, text]) => (
      <label key={each} className="k-btn">
        <input type="radio" className="k-sr" name={name} value={each} defaultChecked={each === value} />
        {text}
      </label>
    ))}
  </fieldset>
)

interface ResultProps {
  name: string
  label: string
  value: string
  /** the answer that the page is for */
  isMain?: boolean
  band?: string
}

export const Results = ({ children }: { children: ReactNode }) => <div className="s-results">{children}</div>

/**
 * undefined drops an attribute altogether, whereas false would be written out as data-main="false"
 * and still match a selector for the attribute.
 */
export const Result = ({ name, label, value, isMain, band }: ResultProps) => (
  <p data-main={isMain || undefined}>
    <span>{label}</span>
    <output name={name} data-band={band}>
      {value}
    </output>
  </p>
)
