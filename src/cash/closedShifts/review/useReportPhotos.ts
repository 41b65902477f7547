/*
 * Loads time-limited addresses for the report photos of a shift, and adds or removes a photo. The
 * shift row keeps a map from photo key to file reference; the files themselves lie in storage.
 * Both changes run through change, which holds the busy flag, reports the result and refreshes the
 * shift before the addresses.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { removeStorageFiles, storePhoto } from '@/core/files'
import { failureText, fetchData, newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { toast } from '@/core/ui'
import { savePhotos } from '../corrections'

const BUCKET = 'cashier-report-attachments'
/**
 * An address works for one hour but counts as stale after half of that, 1800 seconds, so it can be
 * renewed before it expires.
 */
const SIGNED_SECONDS = 3600

/** The reference that a shift keeps begins with the bucket. */
const pathOf = (reference: string) => reference.slice(reference.indexOf('/') + 1)

/** A shift's photos of printed reports: their addresses, and the way to add and remove one. One change at a time. */
export function useReportPhotos(shift: Row<'pos_cashier_shifts'>, onUpdated: () => Promise<void>) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const [isBusy, setBusy] = useState(false)
  const attachments = shift.attachments ?? {}
  // The attachments are part of the key, so a changed map loads its own addresses.
  const queryKey = ['shift-photos', shift.id, attachments]
  const { data } = useQuery({
    queryKey,
    queryFn: async () => {
      const entries = Object.entries(attachments)
      const paths = entries.map(([, reference]) => pathOf(reference))
      const addresses = await fetchData(backendClient.files(BUCKET).signedUrls(paths, SIGNED_SECONDS))
      // Addresses are matched to keys by position, so paths must keep the order of entries.
      return Object.fromEntries(entries.map(([key], place) => [key, addresses[place] ?? undefined]))
    },
    enabled: Object.keys(attachments).length > 0,
    staleTime: (SIGNED_SECONDS * 1000) / 2,
  })

  const change = async (done: string, action: () => Promise<string | null>) => {
    setBusy(true)
    const problem = await action().catch((error: unknown) => failureText(error) || t('shiftReview.noPhotoAdded'))
    if (problem !== null) toast({ title: t('closedShifts.error'), description: problem, variant: 'destructive' })
    else {
      toast({ title: done })
      await onUpdated()
      // The first two parts match this shift's addresses under any set of attachments.
      await queryClient.invalidateQueries({ queryKey: queryKey.slice(0, 2) })
    }
    setBusy(false)
  }
  /** somebody else may have added one since the shift was opened */
  const newest = async () => (await newestRow('pos_cashier_shifts', shift.id)).attachments ?? {}
  return {
    addresses: data ?? {},
    isBusy,
    add: (key: string, photo: File) =>
      change(t('shiftReview.photoAdded'), async () => {
        const stored = await storePhoto(BUCKET, `${shift.organization_id}/${shift.id}/${key}`, photo)
        return savePhotos(shift.id, { ...(await newest()), [key]: stored })
      }),
    remove: (key: string) =>
      change(t('shiftReview.photoRemoved'), async () => {
        const { [key]: reference, ...kept } = await newest()
        // The row is saved before the file is deleted, so that a failed save does not leave it
        // pointing at a missing file.
        const problem = await savePhotos(shift.id, kept)
        // a file that stays behind is in nobody's way
        if (problem === null && reference) await removeStorageFiles(BUCKET, [pathOf(reference)]).catch(console.error)
        return problem
      }),
  }
}
