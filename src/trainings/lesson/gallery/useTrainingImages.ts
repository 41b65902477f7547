/*
 * Asks the backend for the current organization's pictures whose names match what was typed. The
 * words are trimmed and settled before they enter the key, and the earlier rows stay on show while
 * a new search runs.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'
import { useSettled } from '@/core/useSettled'

/**
 * Pictures past the first 1000 matches come up only through a narrower search.
 */
const MOST = 1000
/**
 * Shared with the gallery dialog, which renews the lists by it after an upload.
 */
export const IMAGES_KEY = 'training-images'

/** The pictures of all trainings whose names hold the words, newest first. */
export function useTrainingImages(isOpen: boolean, typed: string) {
  const search = useSettled(typed.trim(), 300)
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: [IMAGES_KEY, organizationId, search],
    queryFn: () =>
      fetchRows(
        backendClient.call('get_training_images', {
          p_organization_id: organizationId!,
          p_search: search || null,
          p_limit: MOST,
          p_offset: 0,
        }),
      ),
    enabled: isOpen && organizationId !== undefined,
    placeholderData: keepPreviousData,
  })
}

export type TrainingImage = NonNullable<ReturnType<typeof useTrainingImages>['data']>[number]
