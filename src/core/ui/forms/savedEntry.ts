import type { Control, FieldPath, FieldValues, UseFormReturn } from 'react-hook-form'

/** What a form knows of the saved entry that it changes. */
export interface SavedEntry<Values = FieldValues, Output = unknown> {
  /** as it was last heard of */
  entries: Partial<Values>
  /** as the form hands it over */
  checked: (entries: Partial<Values>) => Partial<Output>
  /** reads it anew */
  newest?: () => Promise<Partial<Values>>
}

const known = new WeakMap<object, SavedEntry>()

/** Undefined for a form that makes a new entry. */
export const savedEntryOf = <Values extends FieldValues, Output>(control: Control<Values, unknown, Output>) =>
  known.get(control) as SavedEntry<Values, Output> | undefined

export const rememberSaved = <Values extends FieldValues, Output>(
  control: Control<Values, unknown, Output>,
  saved: SavedEntry<Values, Output>,
) => void known.set(control, saved as SavedEntry)

/** A blank text is nothing, and how an entry is spelled apart from that does not matter. */
const written = (value: unknown) =>
  JSON.stringify(typeof value === 'string' ? value.trim() || null : (value ?? null)) ?? ''
export const isSame = (one: unknown, other: unknown): boolean => written(one) === written(other)

/** The columns of a record that differ from what they were. */
export function changesOf<Row extends object>(before: Partial<Row>, now: Row): Partial<Row> {
  const changed = Object.entries(now).filter(([name, value]) => !isSame(value, before[name as keyof Row]))
  return Object.fromEntries(changed) as Partial<Row>
}

/** Lets a form stand on what is saved now; what somebody has typed since `before` stays, as an unsaved change. */
function settle<Values extends FieldValues, Output>(
  form: UseFormReturn<Values, unknown, Output>,
  before: Partial<Values>,
  now: Partial<Values>,
): void {
  const typed = structuredClone(form.getValues())
  form.reset(now as Values)
  for (const name of Object.keys(typed) as FieldPath<Values>[])
    if (!isSame(typed[name], before[name])) form.setValue(name, typed[name], { shouldDirty: true })
}

/** What was sent is now what is saved, on top of what others have changed. */
export function becomeSaved<Values extends FieldValues, Output>(
  form: UseFormReturn<Values, unknown, Output>,
  before: Partial<Values>,
  sent: Values,
): void {
  const saved = savedEntryOf(form.control)
  if (!saved) return
  saved.entries = { ...saved.entries, ...changesOf(before, sent) }
  settle(form, sent, saved.entries)
}

/** Marks an entry that somebody else has changed too. */
export const MEANWHILE = 'meanwhile'

/**
 * Takes over what has been saved meanwhile. Where somebody is changing the same here, his words stay and the field says
 * so; the number of such fields comes back.
 */
export function takeOver<Values extends FieldValues, Output>(
  form: UseFormReturn<Values, unknown, Output>,
  read: Partial<Values>,
  message: string,
): number {
  const saved = savedEntryOf(form.control)
  if (!saved) return 0
  const { entries: before } = saved
  // a row that is read anew may have more columns than the form began with
  const now = Object.fromEntries(
    Object.entries(before).map(([name, value]) => [name, name in read ? read[name] : value]),
  ) as Partial<Values>
  saved.entries = now
  if (Object.keys(now).every((name) => isSame(now[name], before[name]))) return 0
  const typed = form.getValues()
  const both = (Object.keys(now) as FieldPath<Values>[]).filter(
    (name) => !isSame(now[name], before[name]) && !isSame(typed[name], before[name]) && !isSame(typed[name], now[name]),
  )
  settle(form, before, now)
  for (const name of both) form.setError(name, { type: MEANWHILE, message })
  return both.length
}
