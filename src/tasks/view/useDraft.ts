import { useState } from 'react'

export type Draft = { id: string; text: string; photos: readonly File[] }

const drafts = new Map<string, Draft>()

/** What somebody has begun to write in a thread stays while he looks at another one, until it is sent. */
export function useDraft(thread: string) {
  const [draft, setDraft] = useState<Draft>(
    () => drafts.get(thread) ?? { id: crypto.randomUUID(), text: '', photos: [] },
  )
  const keep = (next: Draft) => {
    drafts.set(thread, next)
    setDraft(next)
  }
  return {
    draft,
    change: (changes: Partial<Draft>) => keep({ ...draft, ...changes }),
    clear: () => {
      drafts.delete(thread)
      setDraft({ id: crypto.randomUUID(), text: '', photos: [] })
    },
  }
}
