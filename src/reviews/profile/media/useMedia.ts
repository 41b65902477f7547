/*
 * Reads the media of a listing and changes them, with all requests going through one backend
 * function that tells them apart by action. Creating and deleting are single changes built on
 * useListingChange. Uploading is a loop of its own, since it has to send file contents, report
 * progress and wait when Google's quota is used up. Reading and changing meet in one cache key,
 * made of the shared part and the credentials id.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { toBase64 } from '@/core/files'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { pause } from '@/core/waiting'
import { invokeReviewsFunction } from '../../connection/invokeReviewsFunction'
import type { MediaItem } from '../listing'
import { freshFor, useListingChange } from '../useListing'

/**
 * First half of the query key. The upload must invalidate exactly what useBusinessMedia reads, so
 * both take it from here.
 */
const part = 'gbp-media'

export const useBusinessMedia = (credentialsId: string) =>
  useQuery({
    queryKey: [part, credentialsId],
    queryFn: async () => {
      const body = { action: 'list_media', credentials_id: credentialsId } as const
      return (await invokeReviewsFunction('google-business-extras', body)).mediaItems
    },
    ...freshFor(1),
  })

export interface NewMedia {
  mediaFormat: 'PHOTO' | 'VIDEO'
  sourceUrl: string
  category: string
  description: string
}

/**
 * The flat category of the form is nested into locationAssociation, and an empty description is
 * left out instead of being sent as ''.
 */
export const useCreateMedia = (credentialsId: string) =>
  useListingChange(credentialsId, part, 'googleProfile.photos.added', ({ category, description, ...media }: NewMedia) =>
    invokeReviewsFunction('google-business-extras', {
      action: 'create_media',
      credentials_id: credentialsId,
      ...media,
      locationAssociation: { category },
      ...(description && { description }),
    }),
  )

export const useDeleteMedia = (credentialsId: string) =>
  useListingChange(credentialsId, part, 'googleProfile.photos.deleted', ({ name }: MediaItem) =>
    invokeReviewsFunction('google-business-extras', {
      action: 'delete_media',
      credentials_id: credentialsId,
      media_name: name,
    }),
  )

const isQuota = (error: unknown) => (error as { status?: number }).status === 429
/** Google counts changes by the minute. */
const pauseMs = 20_000
/**
 * Waits for each photo, not attempts: refusals 1 to 4 are each followed by 20 seconds, and a fifth
 * is thrown. One photo can thus hold the queue for 80 seconds of waiting.
 */
const pauses = 4

/** Sends photos one after another; one that fails does not hold up the others. */
export function useUploadPhotos(credentialsId: string) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const [progress, setProgress] = useState<string | null>(null)

  async function send(file: File, category: string) {
    // Read and encoded once, before the loop, so that a retry sends the same bytes again.
    const base64Data = toBase64(new Uint8Array(await file.arrayBuffer()))
    const photo = { base64Data, mimeType: file.type, category }
    for (let attempt = 1; ; attempt++) {
      try {
        return await invokeReviewsFunction('google-business-extras', {
          action: 'upload_media_bytes',
          credentials_id: credentialsId,
          ...photo,
        })
      } catch (error) {
        // Only a 429 is worth waiting for; another failure goes straight to upload, which reports
        // it and moves on.
        if (!isQuota(error) || attempt > pauses) throw error
        setProgress(t('googleProfile.photos.waiting', { name: file.name }))
        await pause(pauseMs)
      }
    }
  }

  async function upload(files: readonly File[], category: string): Promise<void> {
    let sent = 0
    for (const file of files.filter(({ type }) => type.startsWith('image/'))) {
      setProgress(t('googleProfile.photos.sending', { number: sent + 1, all: files.length, name: file.name }))
      try {
        await send(file, category)
        sent++
        notify.success(t('googleProfile.photos.uploaded'))
        // Not awaited, so the next photo does not wait for the gallery to be read again.
        void queryClient.invalidateQueries({ queryKey: [part, credentialsId] })
      } catch (error) {
        console.error('Failed to upload', file.name, error)
        notify.error(failureText(error))
      }
    }
    setProgress(null)
  }
  return { progress, upload }
}
