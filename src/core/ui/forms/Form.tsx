import { createContext, use, useEffect, useRef, useState, type ReactNode, type RefObject } from 'react'
import {
  useController,
  useFormState,
  type FieldPath,
  type FieldPathValue,
  type FieldValues,
  type UseFormReturn,
} from 'react-hook-form'
import { Button, type ButtonProps } from '../buttons/Button'
import { cx } from '../cx'
import { Field, type FieldProps } from '../fields/Field'
import { Alert } from '../messages/Messages'
import { useKitTexts } from '../texts/KitTexts'
import { SaveBar } from './SaveBar'

/** What is wrong by the server's account: a message for each field, and `form` for what belongs to none. */
export type ServerErrors<Values> = { [Name in keyof Values | 'form']?: string }

type Surroundings = { marksChanges: boolean; sending: boolean }
const Surroundings = createContext<Surroundings>({ marksChanges: false, sending: false })

export type FormProps<Values extends FieldValues, Output> = {
  form: UseFormReturn<Values, unknown, Output>
  /** Saves the entries. What it returns is shown at the fields; when it throws, the entries stay and the form says so. */
  onSubmit: (values: Output) => Promise<ServerErrors<Values> | void> | ServerErrors<Values> | void
  /** For a saved entry that is edited: marks what differs and offers to save or discard it. */
  saveBar?: boolean
  className?: string
  children: ReactNode
}

export function Form<Values extends FieldValues, Output>({
  form,
  onSubmit,
  saveBar = false,
  className,
  children,
}: FormProps<Values, Output>) {
  const texts = useKitTexts()
  const element = useRef<HTMLFormElement>(null)
  const { isDirty, dirtyFields, errors, isSubmitting } = useFormState({ control: form.control })
  const lookForErrors = useFirstError(element)

  const send = async (output: Output) => {
    const sent = structuredClone(form.getValues())
    try {
      const refused = Object.entries((await onSubmit(output)) ?? {}).filter(([, message]) => message)
      for (const [name, message] of refused)
        form.setError(name === 'form' ? 'root' : (name as FieldPath<Values>), { type: 'server', message })
      if (!refused.length && saveBar) settle(form, sent)
    } catch (error) {
      console.error(error)
      form.setError('root', { type: 'server', message: texts.notSaved })
    }
  }
  const { root, ...wrong } = errors

  return (
    <Surroundings value={{ marksChanges: saveBar, sending: isSubmitting }}>
      <form
        ref={element}
        noValidate
        data-unsaved={isDirty || undefined}
        onSubmit={(event) => {
          // a form in a dialog is still inside the page's own form as far as React is concerned
          event.stopPropagation()
          void form.handleSubmit(send)(event).then(lookForErrors)
        }}
      >
        <div className={cx('k-form', className)}>
          {children}
          {root?.message && <Alert variant="destructive">{root.message}</Alert>}
        </div>
        {saveBar && isDirty && (
          <SaveBar
            changes={Object.values(dirtyFields).filter(hasTrue).length}
            errors={Object.keys(wrong).length}
            onShowErrors={lookForErrors}
            onDiscard={() => form.reset()}
            busy={isSubmitting}
          />
        )}
      </form>
    </Surroundings>
  )
}

const hasTrue = (mark: unknown): boolean =>
  mark === true || (typeof mark === 'object' && mark !== null && Object.values(mark).some(hasTrue))

/** What was sent is now what is saved; what was typed while it was on its way still is not. */
function settle<Values extends FieldValues, Output>(form: UseFormReturn<Values, unknown, Output>, sent: Values) {
  const now = structuredClone(form.getValues())
  form.reset(sent)
  for (const name of Object.keys(now) as FieldPath<Values>[])
    if (JSON.stringify(now[name]) !== JSON.stringify(sent[name])) form.setValue(name, now[name], { shouldDirty: true })
}

/** Goes to the first field that is marked wrong, once the marks are drawn. */
function useFirstError(form: RefObject<HTMLFormElement | null>) {
  const [asked, setAsked] = useState(0)
  useEffect(() => {
    if (!asked) return
    const marked = form.current?.querySelectorAll<HTMLElement>('[aria-invalid="true"]:not([aria-hidden="true"])') ?? []
    marked[0]?.focus()
  }, [asked, form])
  return () => setAsked((times) => times + 1)
}

/** What a control gets: spread it over any control of the kit. */
export type BoundField<Value> = {
  name: string
  value: Value
  onValueChange: (value: unknown) => void
  onBlur: () => void
  disabled?: boolean
}

/** Lists and switches always have a value; a text, a number or a choice can still be missing. */
type Entry<Value> = Value extends boolean | object ? Value : Value | null

export type FormFieldProps<Values extends FieldValues, Name extends FieldPath<Values>, Output> = Omit<
  FieldProps,
  'error' | 'changed' | 'children'
> & {
  form: UseFormReturn<Values, unknown, Output>
  name: Name
  /** `(field) => <TextInput {...field} />` */
  children: (field: BoundField<Entry<FieldPathValue<Values, Name>>>) => ReactNode
}

/** One entry of the form, with its label, its help and what is wrong with it. */
export function FormField<Values extends FieldValues, Name extends FieldPath<Values>, Output>({
  form,
  name,
  children,
  ...rest
}: FormFieldProps<Values, Name, Output>) {
  const { field, fieldState } = useController({ control: form.control, name, disabled: rest.disabled })
  const { marksChanges } = use(Surroundings)
  const error = fieldState.error?.message ?? fieldState.error?.root?.message
  return (
    <Field {...rest} error={error} changed={marksChanges && fieldState.isDirty}>
      {children({
        name: field.name,
        value: field.value as Entry<FieldPathValue<Values, Name>>,
        onValueChange: field.onChange,
        onBlur: field.onBlur,
        disabled: rest.disabled,
      })}
    </Field>
  )
}

/** The form's green button; busy while the form is being saved. */
export const SubmitButton = (props: ButtonProps) => (
  <Button variant="primary" type="submit" busy={use(Surroundings).sending} {...props} />
)
