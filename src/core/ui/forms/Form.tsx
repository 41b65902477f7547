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
import { hasUnread } from '../dates/hasUnread'
import { Field, type FieldProps } from '../fields/Field'
import { Alert } from '../messages/Messages'
import { useKitTexts } from '../texts/KitTexts'
import { SaveBar } from './SaveBar'
import { becomeSaved, changesOf, MEANWHILE, savedEntryOf, takeOver } from './savedEntry'
import { isRequired } from './schema'

/** What is wrong by the server's account: a message for each field, and `form` for what belongs to none. */
export type ServerErrors<Values> = { [Name in keyof Values | 'form']?: string }

type Surroundings = { marksChanges: boolean; unsaved: number; sending: boolean }
const Surroundings = createContext<Surroundings>({ marksChanges: false, unsaved: 0, sending: false })

export type FormProps<Values extends FieldValues, Output> = {
  form: UseFormReturn<Values, unknown, Output>
  /**
   * Saves the entries: all of a new one, of a saved one only `changes`, so that nothing undoes what others changed. What it
   * returns is shown at the fields; when it throws, the entries stay and the form says so. `false`: they are not saved, and
   * somebody else has said so. Where a record is worked out from the entries, `before` are those that are saved now:
   * `changesOf(recordOf(before), recordOf(values))`.
   */
  onSubmit: (
    values: Output,
    changes: Partial<Output>,
    before: Output,
  ) => Promise<ServerErrors<Values> | void | false> | ServerErrors<Values> | void | false
  /** For a saved entry on a page of its own: a bar that offers to save or discard what was changed. */
  saveBar?: boolean
  /** Its green button's own words: "Zaktualizuj". */
  saveLabel?: string
  /** The screen keeps on this device what is typed, so that nobody is asked before he leaves. */
  kept?: boolean
  /** Changes that the screen keeps itself and saves with the entries. */
  beside?: { changes: number; onDiscard: () => void }
  /** For a new entry: an ActionBar with the way out and a SubmitButton, which stays in sight. */
  foot?: ReactNode
  /** Takes the whole page, for documents with a Ledger; its bar does so, too. */
  wide?: boolean
  className?: string
  children: ReactNode
}

export function Form<Values extends FieldValues, Output>({
  form,
  onSubmit,
  saveBar = false,
  saveLabel,
  kept,
  beside,
  foot,
  wide = false,
  className,
  children,
}: FormProps<Values, Output>) {
  const texts = useKitTexts()
  const element = useRef<HTMLFormElement>(null)
  // taking over what others have changed resets the form, which then forgets that it is being sent
  const isSending = useRef(false)
  const { isDirty, dirtyFields, errors, isSubmitting } = useFormState({ control: form.control })
  const lookForErrors = useFirstError(element)
  const saved = savedEntryOf(form.control)
  const unsaved = Object.values(dirtyFields).filter(hasTrue).length + (beside?.changes ?? 0)
  const isUnsaved = isDirty || Boolean(beside?.changes)

  const send = async (output: Output) => {
    const typed = structuredClone(form.getValues())
    const before = saved?.entries ?? {}
    const now = await saved?.newest?.().catch(() => null) // then saving says what is wrong
    if (now && takeOver(form, now, texts.changedMeanwhile)) return
    const known = (saved ? saved.checked(saved.entries) : {}) as Output & object
    // what is worked out from the entries goes by what others have changed meanwhile
    const theirs = saved && changesOf(before, saved.entries)
    const values = theirs
      ? { ...output, ...Object.fromEntries(Object.entries(known).filter(([name]) => name in theirs)) }
      : output
    const changes = changesOf<object>(known, values as object) as Partial<Output>
    try {
      const answer = await onSubmit(values, changes, known)
      if (answer === false) return
      const refused = Object.entries(answer ?? {}).filter(([, message]) => message)
      for (const [name, message] of refused)
        form.setError(name === 'form' ? 'root' : (name as FieldPath<Values>), { type: 'server', message })
      if (refused.length || !saved) return
      becomeSaved(form, before, typed)
    } catch (error) {
      console.error(error)
      form.setError('root', { type: 'server', message: texts.notSaved })
    }
  }
  const { root, ...wrong } = errors

  return (
    <Surroundings value={{ marksChanges: Boolean(saved), unsaved: saveBar ? 0 : unsaved, sending: isSubmitting }}>
      <form
        ref={element}
        className={wide ? undefined : 'k-formed'}
        noValidate
        data-unsaved={isUnsaved ? (kept ? 'kept' : true) : undefined}
        onSubmit={(event) => {
          // a form in a dialog is still inside the page's own form as far as React is concerned
          event.stopPropagation()
          if (isSending.current) return event.preventDefault()
          if (hasUnread(event.currentTarget)) return event.preventDefault()
          isSending.current = true
          void form
            .handleSubmit(send)(event)
            .then(lookForErrors)
            .finally(() => (isSending.current = false))
        }}
      >
        <div className={cx('k-form', wide && 'max-w-none', className)}>
          {children}
          {root?.message && <Alert variant="destructive">{root.message}</Alert>}
        </div>
        {saveBar && isUnsaved && (
          <SaveBar
            changes={unsaved}
            errors={Object.keys(wrong).length}
            onShowErrors={lookForErrors}
            onDiscard={() => {
              form.reset()
              beside?.onDiscard()
            }}
            busy={isSubmitting}
            label={saveLabel}
            kept={kept}
          />
        )}
        {foot}
      </form>
    </Surroundings>
  )
}

const hasTrue = (mark: unknown): boolean =>
  mark === true || (typeof mark === 'object' && mark !== null && Object.values(mark).some(hasTrue))

/**
 * Goes to the first control that is marked wrong, once the marks are drawn; otherwise to what is said of a field of several
 * controls, or of the whole form at its end.
 */
function useFirstError(form: RefObject<HTMLFormElement | null>) {
  const [asked, setAsked] = useState(0)
  useEffect(() => {
    if (!asked) return
    const marked = form.current?.querySelectorAll<HTMLElement>('[aria-invalid="true"]:not([aria-hidden="true"])') ?? []
    if (marked[0]) marked[0].focus()
    else
      form.current
        ?.querySelector('.k-error:not([data-silent]), .k-form > [role="alert"]:last-child')
        ?.scrollIntoView({ block: 'center' })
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
  'aria-required'?: true
}

/** Lists and switches always have a value; a text, a number or a choice can still be missing. */
type Entry<Value> = Value extends undefined ? never : Value extends boolean | object ? Value : Value | null

export type FormFieldProps<Values extends FieldValues, Name extends FieldPath<Values>, Output> = Omit<
  FieldProps,
  'error' | 'changed' | 'children'
> & {
  form: UseFormReturn<Values, unknown, Output>
  name: Name
  /** `(field) => <TextInput {...field} />` */
  children: (field: BoundField<Entry<FieldPathValue<Values, Name>>>) => ReactNode
}

/**
 * One entry of the form, with its label, its help and what is wrong with it. What the schema does not let pass empty is marked;
 * `required` is for what depends on other entries.
 */
export function FormField<Values extends FieldValues, Name extends FieldPath<Values>, Output>({
  form,
  name,
  required = isRequired(form.control, name),
  children,
  ...rest
}: FormFieldProps<Values, Name, Output>) {
  // the form library would leave out what is disabled
  const { field, fieldState } = useController({ control: form.control, name })
  const { marksChanges } = use(Surroundings)
  const texts = useKitTexts()
  const message = fieldState.error?.message ?? fieldState.error?.root?.message
  const error = fieldState.error?.type === MEANWHILE && (
    <>
      {message}{' '}
      <button type="button" onClick={() => form.resetField(name)}>
        {texts.takeTheirs}
      </button>
    </>
  )
  return (
    <Field {...rest} required={required} error={error || message} changed={marksChanges && fieldState.isDirty}>
      {children({
        name: field.name,
        value: field.value as Entry<FieldPathValue<Values, Name>>,
        onValueChange: field.onChange,
        onBlur: field.onBlur,
        disabled: rest.disabled,
        ...(required && { 'aria-required': true }),
      })}
    </Field>
  )
}

/** The form's green button; busy while the form is being saved. Of a saved entry it says how much is not saved yet. */
export function SubmitButton(props: ButtonProps) {
  const { marksChanges, unsaved, sending } = use(Surroundings)
  const texts = useKitTexts()
  return (
    <>
      {marksChanges && <output className="k-unsaved">{unsaved > 0 && texts.count(texts.unsaved, unsaved)}</output>}
      <Button variant="primary" type="submit" busy={sending} {...props} />
    </>
  )
}
