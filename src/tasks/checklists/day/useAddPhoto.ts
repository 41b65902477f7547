/*
 * Stores a photo and then marks the item with its path, in that order, so an item never points to
 * a photo that failed to upload. The photo is put in the unsent store before sending and removed
 * after both steps succeed; a failure in either leaves it there to be sent again.
 */
import { useIsMutating, useMutation } from '@tanstack/react-query'
import { storePhoto } from '@/core/files'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useUnsent } from '@/core/unsent'
import { subjectOf } from '../records/checklist'
import { BUCKET, type ChecklistInstance } from '../records/useChecklists'
import { useMarkItem } from './useMarkItem'

/** Large enough to see on it whether a worktop is clean. */
const LONGEST_SIDE = 1920

export interface ProofPhoto {
  photo: File
  takenAt: number
  /** whether the item waits for it */
  ticks: boolean
}

/** One photo more for an item. One that did not arrive waits for another press. */
export function useAddPhoto(list: ChecklistInstance, itemId: string) {
  const { t } = useLanguage()
  const mark = useMarkItem(list, itemId)
  const [waiting, keep] = useUnsent<ProofPhoto>(`${subjectOf(list, itemId)}photo`)
  const mutationKey = ['send-proof', list.id, itemId]
  // Counted in the query client by key, not taken from this hook's own mutation, so an item that
  // is closed and opened again still shows its upload running.
  const isSending = useIsMutating({ mutationKey }) > 0
  const { mutate } = useMutation({
    mutationKey,
    mutationFn: async ({ photo, takenAt, ticks }: ProofPhoto) => {
      const folder = `checklist-photos/${list.organization_id}/${list.id}`
      // Only the upload is caught here, since a failed mark is reported by `useMarkItem`. The
      // error is thrown on, or the item would be marked without a photo.
      const stored = await storePhoto(BUCKET, `${folder}/${itemId}_${takenAt}`, photo, LONGEST_SIDE).catch(
        (error: unknown) => {
          console.error('Upload error:', error)
          notify.error(`${t('checklists.uploadError')}: ${failureText(error)}`)
          throw error
        },
      )
      // Cuts the bucket name and the separator after it from the front. For an extra photo `done`
      // is left out, so the mark does not touch the tick.
      await mark.mutateAsync({ photo: stored.slice(BUCKET.length + 1), ...(ticks && { done: true }) })
    },
    onMutate: keep,
    onSuccess: () => {
      keep(undefined)
      notify.success(t('checklists.photoAdded'))
    },
  })
  return { add: mutate, isSending, notSent: isSending ? undefined : waiting, forget: () => keep(undefined) }
}
