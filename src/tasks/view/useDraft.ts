import { useState } from 'react'

/** Each kind of answer has an id of its own: "done" must not pass for the comment that may have arrived before it. */
export type Draft = { ids: { comment: string; complete: string }; text: string; photos: readonly File[] }

const drafts = new Map<string, Draft>()
const newDraft = (): Draft => ({
  ids: { comment: crypto.randomUUID(), complete: crypto.randomUUID() },
  text: '',
  photos: [],
})

/** What somebody has begun to write in a thread stays while he looks at another one, until it is sent. */
export function useDraft(thread: string) {
  const [draft, setDraft] = useState(() => drafts.get(thread) ?? newDraft())
  const keep = (next: Draft) => {
    drafts.set(thread, next)
    setDraft(next)
  }
  return {
    draft,
    change: (changes: Partial<Draft>) => keep({ ...draft, ...changes }),
    clear: () => {
      drafts.delete(thread)
      setDraft(newDraft())
    },
  }
}
