import { zodResolver } from '@hookform/resolvers/zod'
import { useEffect, useMemo, useRef, useState } from 'react'
import {
  useForm as useBase,
  type DefaultValues,
  type FieldValues,
  type Resolver,
  type UseFormReturn,
} from 'react-hook-form'
import { z } from 'zod'
import { useKitTexts } from '../texts/KitTexts'
import { messageFor } from './messages'
import { rememberSaved, savedEntryOf, takeOver } from './savedEntry'
import { entriesOf, rememberSchema, startsOf } from './schema'

/** What a form holds before it is complete: a number not yet typed and a choice not yet made are null. */
export type Draft<Values> = { [Name in keyof Values]: Values[Name] | null }

/**
 * A form whose entries the schema checks: first when it is sent, then with every change.
 *
 * A new entry begins as the schema says, `defaultValues` name only what begins otherwise. `values` are a saved one, such as the
 * row as it was read: the form takes what its schema names, marks what differs from it and hands over what was changed. With `newest`, which reads the entry anew, it begins with the entry as it is now, not as some list remembers
 * it, and looks once more before it saves. What others change meanwhile comes in by itself; where both change the same,
 * nobody's words are lost without a question.
 */
export function useForm<Input extends FieldValues, Output>(
  schema: z.ZodType<Output, Input>,
  {
    defaultValues,
    values: row,
    newest,
  }: { defaultValues?: Partial<Draft<Input>>; values?: Draft<Input>; newest?: () => Promise<Draft<Input>> } = {},
): UseFormReturn<Input, unknown, Output> {
  const values = row && (entriesOf(schema, row) as Draft<Input>)
  const [starts] = useState(() => (row ? undefined : { ...startsOf(schema), ...defaultValues }))
  const texts = useKitTexts()
  const resolver = useMemo(
    () => zodResolver<Input, unknown, Output>(schema, { error: messageFor(texts) as never }),
    [schema, texts],
  )
  const form = useBase<Input, unknown, Output>({
    resolver: resolver as Resolver<Input, unknown, Output>,
    defaultValues: (values ?? starts) as DefaultValues<Input>,
    shouldFocusError: false,
  })

  rememberSchema(form.control, schema)
  if (values && !savedEntryOf(form.control))
    rememberSaved(form.control, {
      entries: values as Partial<Input>,
      checked: (entries) => {
        const checked = schema.safeParse(entries)
        return checked.success ? (checked.data as Partial<Output>) : (entries as unknown as Partial<Output>)
      },
      newest: newest as (() => Promise<Partial<Input>>) | undefined,
    })

  const saved = values && JSON.stringify(values)
  const known = useRef(saved)
  const hear = useRef((now: Draft<Input>) => void takeOver(form, now as Partial<Input>, texts.changedMeanwhile))
  useEffect(() => {
    if (saved === undefined || saved === known.current) return
    known.current = saved
    hear.current(values!)
  }, [saved, values])
  const reread = useRef(newest)
  useEffect(() => {
    let isOpen = true
    // what cannot be read now is looked at once more before it is saved
    reread.current?.().then(
      (now) => isOpen && hear.current(now),
      () => undefined,
    )
    return () => void (isOpen = false)
  }, [])
  return form
}

/** A text that may not be left out; blanks do not count. */
export const requiredText = () => z.string().trim().min(1)

/** A text that may be left out and is then null, as the database keeps it. */
export const optionalText = () =>
  z
    .string()
    .nullable()
    .transform((text) => text?.trim() || null)
