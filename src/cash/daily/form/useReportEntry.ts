import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { isUnreached } from '@/core/queries'
import { type Filing, isFiledMeanwhile, saveReport } from './saveReport'
import type { StoredReport } from './useReportSources'
import { changesBetween, type DailyReportFormValues, emptyReport, isBegun, valuesOf, withChanges } from './values'

const PAUSE_MS = 500
const RETRY_MS = 5000
/** A save that has no answer by then is not waited for; the backend takes them in turn. */
const PATIENCE_MS = 10_000

interface Entry {
  values: DailyReportFormValues
  /** what the backend has of them */
  saved: DailyReportFormValues
  isStored: boolean
}

export interface DraftState {
  kind: 'quiet' | 'saving' | 'saved' | 'offline' | 'refused'
  /** when it was saved */
  at?: Date
  /** why it was refused */
  error?: unknown
}

/** What is typed into a report, and its way to the backend: a draft stores itself, a filed report waits to be saved. */
export function useReportEntry({
  id,
  stored,
  first,
  isFiled,
  onStored,
}: {
  id: string
  stored: StoredReport | undefined
  /** what a new report begins with */
  first: Partial<DailyReportFormValues>
  isFiled: boolean
  /** A new report has got its row. */
  onStored: () => void
}) {
  const queryClient = useQueryClient()
  const [entry, setEntry] = useState<Entry>(() => {
    const saved = stored ? valuesOf(stored) : emptyReport
    return { values: stored ? saved : { ...saved, ...first }, saved, isStored: Boolean(stored) }
  })
  const [draft, setDraft] = useState<DraftState>({ kind: 'quiet' })
  // saving goes on while people type, and after they have left
  const latest = useRef(entry)
  const queue = useRef<Promise<unknown>>(Promise.resolve())
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const isClosed = useRef(false)
  const update = (change: (entry: Entry) => Entry) => {
    latest.current = change(latest.current)
    setEntry(latest.current)
  }

  /** One save at a time, each with all that the one before it did not have. */
  const store = (file?: Filing): Promise<void> => {
    const before = Promise.race([queue.current, new Promise((resolve) => setTimeout(resolve, PATIENCE_MS))])
    const work = before.then(async () => {
      const { values, saved, isStored } = latest.current
      const changes = changesBetween(saved, values)
      if (!file && isStored && Object.keys(changes).length === 0) return
      await saveReport(id, changes, file)
      void queryClient.invalidateQueries({ queryKey: ['daily-reports-paginated'] })
      update((now) => ({ ...now, saved: values, isStored: true }))
      if (!isStored && !isClosed.current) onStored()
    })
    queue.current = work.catch(() => {})
    return work
  }

  /** Stores the draft; `force` also one in which nothing was entered. Fails when it could not be stored. */
  const saveDraft = async (force = false): Promise<void> => {
    clearTimeout(timer.current)
    const { values, isStored } = latest.current
    if (isFiled || !values.branch_id || !values.report_date) return
    if (!force && !isStored && !isBegun(values)) return
    // while there is no network, each new try says nothing new
    setDraft((now) => (now.kind === 'offline' ? now : { kind: 'saving' }))
    try {
      await store()
      setDraft({ kind: 'saved', at: new Date() })
    } catch (error) {
      console.error('The draft of the daily report was not saved:', error)
      setDraft(isUnreached(error) ? { kind: 'offline' } : { kind: 'refused', error })
      if (isUnreached(error) && !isClosed.current) saveSoon(RETRY_MS)
      // from here on it is a correction
      if (isFiledMeanwhile(error)) void queryClient.invalidateQueries({ queryKey: ['daily-report', id] })
      throw error
    }
  }
  const saveQuietly = () => void saveDraft().catch(() => {})
  const saveSoon = (pause = PAUSE_MS) => {
    if (isFiled || isClosed.current) return
    clearTimeout(timer.current)
    timer.current = setTimeout(saveQuietly, pause)
  }

  const saveNow = useEffectEvent(saveQuietly)
  useEffect(() => {
    isClosed.current = false
    const onHidden = () => document.visibilityState === 'hidden' && saveNow()
    document.addEventListener('visibilitychange', onHidden)
    window.addEventListener('online', saveNow)
    return () => {
      document.removeEventListener('visibilitychange', onHidden)
      window.removeEventListener('online', saveNow)
      clearTimeout(timer.current)
      if (!isClosed.current) saveNow()
      isClosed.current = true
    }
  }, [])

  // others fill in the same report: theirs is taken over, what was typed here stays
  const takeOver = useEffectEvent((report: StoredReport) =>
    update(({ values, saved }) => {
      const theirs = valuesOf(report)
      return { values: withChanges(theirs, changesBetween(saved, values)), saved: theirs, isStored: true }
    }),
  )
  useEffect(() => {
    if (stored) takeOver(stored)
  }, [stored])

  return {
    values: entry.values,
    isStored: entry.isStored,
    isChanged: Object.keys(changesBetween(entry.saved, entry.values)).length > 0,
    draft,
    change: (changes: Partial<DailyReportFormValues>) =>
      update((now) => ({ ...now, values: withChanges(now.values, changes) })),
    saveSoon: () => saveSoon(),
    saveDraft,
    submitReport: async (file: Filing) => {
      clearTimeout(timer.current)
      await store(file)
    },
    /** Nothing is stored from here on. */
    close: async () => {
      clearTimeout(timer.current)
      isClosed.current = true
      await queryClient.invalidateQueries({ queryKey: ['daily-reports-paginated'] })
    },
  }
}
