import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

const MOST = 1000
export const IMAGES_KEY = 'training-images'

/** The pictures of all trainings, newest first. */
export function useTrainingImages(isOpen: boolean) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: [IMAGES_KEY, organizationId],
    queryFn: () =>
      fetchRows(
        backendClient.call('get_training_images', {
          p_organization_id: organizationId!,
          p_search: null,
          p_limit: MOST,
          p_offset: 0,
        }),
      ),
    enabled: isOpen && organizationId !== undefined,
  })
}

export type TrainingImage = NonNullable<ReturnType<typeof useTrainingImages>['data']>[number]
