import { zodResolver } from '@hookform/resolvers/zod'
import { useEffect, useMemo, useRef } from 'react'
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

/** What a form holds before it is complete: a number not yet typed and a choice not yet made are null. */
export type Draft<Values> = { [Name in keyof Values]: Values[Name] | null }

/**
 * A form whose entries the schema checks: first when it is sent, then with every change.
 * `defaultValues` begin a new entry; `values` are a saved one, which may still be on its way or change meanwhile
 * without taking away what somebody has typed.
 */
export function useForm<Input extends FieldValues, Output>(
  schema: z.ZodType<Output, Input>,
  { defaultValues, values }: { defaultValues?: Draft<Input>; values?: Draft<Input> },
): UseFormReturn<Input, unknown, Output> {
  const texts = useKitTexts()
  const resolver = useMemo(
    () => zodResolver<Input, unknown, Output>(schema, { error: messageFor(texts) as never }),
    [schema, texts],
  )
  const form = useBase<Input, unknown, Output>({
    resolver: resolver as Resolver<Input, unknown, Output>,
    defaultValues: (values ?? defaultValues) as DefaultValues<Input>,
    shouldFocusError: false,
  })

  const { reset } = form
  const saved = values && JSON.stringify(values)
  const known = useRef(saved)
  useEffect(() => {
    if (saved === undefined || saved === known.current) return
    known.current = saved
    reset(values as Input, { keepDirtyValues: true })
  }, [saved, values, reset])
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
