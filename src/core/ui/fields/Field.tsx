import { Field as Base } from '@base-ui/react/field'
import { CircleAlert } from 'lucide-react'
import { useState, type ReactNode } from 'react'
import { cx } from '../cx'
import { useKitTexts } from '../texts/KitTexts'

export type FieldProps = {
  label?: ReactNode
  /** What the entry should look like, or what it is for. */
  help?: ReactNode
  /** What to do, then why. */
  error?: ReactNode
  /** Marks an entry that differs from what is saved. */
  changed?: boolean
  /** May not stay empty; a FormField knows by itself. */
  required?: boolean
  /** Shares its row with the short field beside it. */
  short?: boolean
  disabled?: boolean
  className?: string
  children: ReactNode
}

/** Names the control inside it and says what is wrong with the entry. */
export function Field({
  label,
  help,
  error,
  changed = false,
  required = false,
  short,
  disabled,
  className,
  children,
}: FieldProps) {
  const texts = useKitTexts()
  const [said, setSaid] = useState(error)
  if (error && error !== said) setSaid(error)

  return (
    <Base.Root
      className={cx('k-field', short && 'k-short', className)}
      invalid={Boolean(error)}
      dirty={changed}
      disabled={disabled}
    >
      {label && (
        <Base.Label className="k-label" data-required={required ? '' : undefined}>
          <span>{label}</span>
          {changed && <span className="k-changed"> {texts.changed}</span>}
        </Base.Label>
      )}
      {children}
      {(help || said) && (
        <div className="k-says">
          {help && (
            <Base.Description className="k-help" data-silent={error ? '' : undefined}>
              {help}
            </Base.Description>
          )}
          {error ? (
            <Base.Error match className="k-error">
              <CircleAlert aria-hidden /> <span>{error}</span>
            </Base.Error>
          ) : (
            said && (
              <p className="k-error" data-silent="" aria-hidden>
                <CircleAlert /> <span>{said}</span>
              </p>
            )
          )}
        </div>
      )}
    </Base.Root>
  )
}
