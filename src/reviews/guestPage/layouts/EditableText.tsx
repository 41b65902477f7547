import type { KeyboardEvent, MouseEvent } from 'react'
import type { FormTextField } from './languages'

const stay = (event: MouseEvent) => {
  event.preventDefault()
  event.stopPropagation()
}
/** Leaving the text is what keeps it, also when a dialog around it closes. */
const finish = (event: KeyboardEvent<HTMLElement>) => {
  if (event.key === 'Enter') event.preventDefault()
  if (event.key === 'Enter' || event.key === 'Escape') event.currentTarget.blur()
}

/** A text of a form; while the form is edited, one writes right into it. */
export function EditableText({
  value,
  fallback,
  field,
  onEdit,
}: {
  value: string
  fallback: string
  field: FormTextField
  onEdit?: ((field: FormTextField, text: string) => void) | undefined
}) {
  const shown = value || fallback
  if (!onEdit) return shown
  return (
    <span
      className="k-feedback__text"
      // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- a field would not look as the guest will see it
      role="textbox"
      tabIndex={0}
      aria-label={fallback || field}
      contentEditable="plaintext-only"
      suppressContentEditableWarning
      spellCheck={false}
      onClick={stay}
      onKeyDown={finish}
      onBlur={({ currentTarget }) => {
        const text = currentTarget.textContent.trim() || fallback
        currentTarget.textContent = text
        // who only looked has not written the usual text himself
        if (text !== shown) onEdit(field, text)
      }}
    >
      {shown}
    </span>
  )
}
