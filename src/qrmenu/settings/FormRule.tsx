/*
 * Binds one boolean field of a form to a Rule switch, so that a press changes the form's value and
 * nothing is stored here.
 */
import type { ReactNode } from 'react'
import { type FieldPathByValue, type FieldValues, useController, type UseFormReturn } from 'react-hook-form'
import { Rule } from '@/core/ui'

/** A switch that waits for the form around it to be saved. */
export function FormRule<Values extends FieldValues, Output>({
  form,
  name,
  title,
  note,
  onChange,
}: {
  form: UseFormReturn<Values, unknown, Output>
  name: FieldPathByValue<Values, boolean>
  title: string
  note?: ReactNode
  onChange?: (value: boolean) => void
}) {
  const { field } = useController({ control: form.control, name })
  return (
    <Rule
      title={title}
      note={note}
      value={field.value as boolean}
      onValueChange={(value) => {
        // The field takes its value first, so an onChange that reads or sets other fields works on
        // the form as it now stands.
        field.onChange(value)
        onChange?.(value)
      }}
    />
  )
}
