import { useState } from 'react'
import { useUnsent } from '@/core/unsent'

/** Each kind of answer has an id of its own: "done" must not pass for the comment that may have arrived before it. */
type Draft = { ids: { comment: string; complete: string }; text: string }

const newDraft = (): Draft => ({ ids: { comment: crypto.randomUUID(), complete: crypto.randomUUID() }, text: '' })
const noPhotos: readonly File[] = []

/** The answer that somebody is writing in a thread, until it is sent. */
export function useDraft(thread: string) {
  const [blank, setBlank] = useState(newDraft)
  const [draft = blank, keepDraft] = useUnsent<Draft>(`${thread} answer`)
  // by themselves, for they are large and each letter is stored
  const [photos = noPhotos, keepPhotos] = useUnsent<readonly File[]>(`${thread} photos`)
  return {
    ...draft,
    photos,
    write: (text: string) => keepDraft({ ...draft, text }),
    choose: (chosen: readonly File[]) => {
      keepDraft(draft)
      keepPhotos(chosen)
    },
    clear: () => {
      setBlank(newDraft())
      keepDraft(undefined)
      keepPhotos(undefined)
    },
  }
}
