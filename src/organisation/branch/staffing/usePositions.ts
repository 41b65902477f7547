/*
 * Reads an organization's positions and offers adding and removing them. Both changes name the
 * query key of the list as one to renew, so it has to stay equal to the key in usePositions.
 * Removal names the employees' positions as well.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { useChange } from '@/core/queries/useChange'

/** The jobs that the company knows, by name. */
export const usePositions = (organizationId: string) =>
  useQuery({
    queryKey: ['organization-positions', organizationId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('organization_positions')
          .select(['id', 'position_name'])
          .eq('organization_id', organizationId)
          .order('position_name'),
      ),
  })
/**
 * Taken from the query's result, so it follows the selected columns.
 */
export type Position = NonNullable<ReturnType<typeof usePositions>['data']>[number]

export function usePositionChanges(organizationId: string) {
  const { t } = useLanguage()
  const positions = ['organization-positions', organizationId]
  return {
    add: useChange(
      (position_name: string) =>
        fetchData(
          backendClient.from('organization_positions').insert({ organization_id: organizationId, position_name }),
        ),
      {
        renews: [positions],
        done: t('positions.added'),
        // 23505 is PostgreSQL's code for a broken unique constraint: the name is already there.
        failed: ({ code, message }) =>
          code === '23505' ? t('positions.known') : message || t('positions.addingFailed'),
      },
    ),
    remove: useChange((id: string) => fetchData(backendClient.from('organization_positions').delete().eq('id', id)), {
      renews: [positions, ['employee-positions']],
      done: t('positions.removed'),
      // 23503 is a broken foreign key: something still refers to the position.
      failed: ({ code, message }) =>
        code === '23503' ? t('positions.inUse') : message || t('positions.removingFailed'),
    }),
  }
}
