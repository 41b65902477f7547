import { useEffect, useRef, useState } from 'react'
import type { FieldPath, FieldValues, UseFormReturn } from 'react-hook-form'
import { useUnsent } from '@/core/unsent'
import { changesOf } from '@/core/ui'

const PAUSE_MS = 800

/** What somebody has typed, and what stood there before: somebody else may change the same meanwhile. */
interface Kept<Values> {
  before: Partial<Values>
  typed: Partial<Values>
}

/** The entries that a form begins with: those on which what was kept of it has been typed. */
export function useStart<Values extends object>(entries: Values, subject: string): Values {
  const [kept] = useUnsent<Kept<Values>>(subject)
  const [start] = useState(() => ({ ...entries, ...kept?.before }))
  return start
}

/**
 * Keeps on this device what is typed into a form until it is saved or discarded, so that an hour of writing survives a reload.
 * A phone may reload the page while its camera is open, so what is hidden is stored at once.
 */
export function useKeptEntries<Values extends FieldValues, Output>(
  form: UseFormReturn<Values, unknown, Output>,
  subject: string,
): void {
  const [known, keep] = useUnsent<Kept<Values>>(subject)
  const [found] = useState(known)
  const store = useRef(keep)
  useEffect(() => {
    store.current = keep
  })

  useEffect(() => {
    for (const [name, value] of Object.entries(found?.typed ?? {}))
      form.setValue(name as FieldPath<Values>, value, { shouldDirty: true })
  }, [form, found])

  useEffect(() => {
    let due: Kept<Values> | undefined
    let timer: ReturnType<typeof setTimeout> | undefined
    const write = () => {
      clearTimeout(timer)
      timer = undefined
      if (due) store.current(Object.keys(due.typed).length ? due : undefined)
      due = undefined
    }
    const unsubscribe = form.subscribe({
      formState: { values: true },
      callback: ({ values, defaultValues = {} }) => {
        const before = defaultValues as Partial<Values>
        const typed = changesOf(before, values)
        due = {
          before: Object.fromEntries(Object.keys(typed).map((name) => [name, before[name]])) as typeof before,
          typed,
        }
        timer ??= setTimeout(write, PAUSE_MS)
      },
    })
    document.addEventListener('visibilitychange', write)
    window.addEventListener('pagehide', write)
    return () => {
      unsubscribe()
      write()
      document.removeEventListener('visibilitychange', write)
      window.removeEventListener('pagehide', write)
    }
  }, [form])
}
