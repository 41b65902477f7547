/*
 * Loads the pictures of a lesson into the browser's cache ahead of its opening. Once atRest
 * resolves, paths from the text and the lesson's own picture are signed through the query cache
 * and fetched by throwaway Image objects.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { atRest } from '@/core/network'
import { pathsIn, storagePathFromReference } from '../lesson/files/references'
import { signedPathsQuery } from '../lesson/files/signing'
import type { Lesson } from './useCourse'

/** The pictures of the next lesson are there before it is opened: on the way to work the network comes and goes. */
export function useReadAhead(lesson: Lesson | undefined): void {
  const queryClient = useQueryClient()
  const text = lesson?.content_text ?? ''
  const picture = lesson?.content_type === 'image' ? (lesson.content_url ?? '') : ''
  useEffect(() => {
    // Turned off on cleanup, so a lesson that is no longer next starts no loading after the wait.
    let isNext = true
    const load = async (paths: string[]) => {
      if (!isNext || !paths.length) return
      const addresses = await queryClient.fetchQuery(signedPathsQuery(paths))
      // Paths containing '/files/' get a signed address but are not downloaded.
      for (const [path, address] of addresses) if (!path.includes('/files/')) new Image().src = address
    }
    const path = picture && storagePathFromReference(picture)
    // Failures are swallowed on purpose: this is only a head start, and nothing here depends on
    // it.
    void atRest()
      .then(() => Promise.all([load(pathsIn(text)), load(path ? [path] : [])]))
      .catch(() => undefined)
    return () => {
      isNext = false
    }
  }, [queryClient, text, picture])
}
