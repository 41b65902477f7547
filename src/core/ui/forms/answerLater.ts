import type { FieldPath, FieldValues, UseFormReturn } from 'react-hook-form'

/**
 * For an answer about one field's entry, which comes while somebody types on. Begin it before asking; it fills in what the
 * answer holds, but for what was typed meanwhile, and nothing once another entry stands in that field.
 */
export function answerLater<Values extends FieldValues, Output>(
  form: UseFormReturn<Values, unknown, Output>,
  about: FieldPath<Values>,
) {
  const asked: FieldValues = structuredClone(form.getValues())
  const isAsAsked = (name: string) => form.getValues(name as FieldPath<Values>) === asked[name]
  return (answer: { [Name in keyof Values]?: Values[Name] | undefined }): void => {
    if (!isAsAsked(about)) return
    for (const [name, entry] of Object.entries(answer))
      if (entry !== undefined && isAsAsked(name))
        form.setValue(name as FieldPath<Values>, entry as never, { shouldDirty: true, shouldValidate: true })
  }
}
