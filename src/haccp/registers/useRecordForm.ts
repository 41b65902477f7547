import { useState } from 'react'
import type { FieldValues } from 'react-hook-form'
import type { ZodType } from 'zod'
import type { TableName } from '@/core/client/selection'
import { newestRow } from '@/core/queries'
import { type Draft, useForm } from '@/core/ui'

/** The form of a record, or of a new one that begins `empty` and has its id before it is saved. */
export function useRecordForm<Stored, Input extends FieldValues, Output>(
  table: TableName,
  record: (Stored & { id: string }) | null,
  schema: ZodType<Output, Input>,
  empty: Draft<Input>,
  enteredFrom: (stored: Stored) => Draft<Input>,
) {
  const [id] = useState(() => record?.id ?? crypto.randomUUID())
  // a form holds columns of its table, all of which the row has
  const newest = async () => enteredFrom((await newestRow(table, id)) as Stored)
  const form = useForm(schema, record ? { values: enteredFrom(record), newest } : { defaultValues: empty })
  return { id, form }
}
