import { ChevronDown } from 'lucide-react'
import { type ReactNode, useId } from 'react'
import { Switch } from '../choices/Checkbox'
import './grants.css'

/** In a few lines, what a long list of switches comes to; `soft` is what there is not. */
export const Gist = ({ lines }: { lines: { name: ReactNode; value: ReactNode; soft?: boolean }[] }) => (
  <dl className="k-gist">
    {lines.map(({ name, value, soft }, place) => (
      <div key={place} className="contents">
        <dt>{name}</dt>
        <dd data-soft={soft ? '' : undefined}>{value}</dd>
      </div>
    ))}
  </dl>
)

export const Grants = ({ children }: { children: ReactNode }) => <ul>{children}</ul>

/** Something that is allowed or not, and in words how far; it opens to the details. */
export function Grant({
  title,
  says,
  was,
  value,
  onValueChange,
  disabled,
  open,
  onOpenChange,
  children,
}: {
  title: string
  says?: ReactNode
  /** What held before a change that is not saved yet. */
  was?: ReactNode
  value: boolean
  onValueChange: (value: boolean) => void
  disabled?: boolean
  open: boolean
  onOpenChange: (open: boolean) => void
  children: ReactNode
}) {
  const body = useId()
  return (
    <li className="k-grant" data-off={value ? undefined : ''}>
      <Switch aria-label={title} value={value} onValueChange={onValueChange} disabled={disabled} />
      <button type="button" aria-expanded={open} aria-controls={body} onClick={() => onOpenChange(!open)}>
        <b>{title}</b>
        {says && <span>{says}</span>}
        {was && <em>{was}</em>}
        <ChevronDown aria-hidden />
      </button>
      {open && (
        <div id={body} className="k-grant__body">
          {children}
        </div>
      )}
    </li>
  )
}

/** Inside a Grant: checkboxes, a RadioGroup or a Select under one word. */
export const Choices = ({ title, children }: { title: string; children: ReactNode }) => (
  <fieldset className="k-grant__choices">
    <legend>{title}</legend>
    <div>{children}</div>
  </fieldset>
)
