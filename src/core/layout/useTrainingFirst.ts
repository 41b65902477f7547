import { useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization, usePosTerminal } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { fetchData } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { isAt, TIME_CLOCK } from './navigation'

const FRESH_MS = 60_000
/** What stays open whatever there is to learn: guests are served, and everybody comes, goes and signs out. */
const open = ['/dashboard/pos', '/dashboard/kitchen', TIME_CLOCK, '/dashboard/account', '/dashboard/trainings']

/**
 * Leads to a training that has to come before other work. It asks when a page opens: nobody is taken away from what he has
 * begun.
 */
export function useTrainingFirst(): void {
  const { pathname } = useLocation()
  const navigate = useNavigate()
  const queryClient = useQueryClient()
  const { currentOrganization, hasModuleAccess } = useOrganization()
  const { isTerminal, isTerminalLoading } = usePosTerminal()
  const { loading, hasModulePermission } = usePermissions()
  const organizationId = currentOrganization?.id
  const mayLearn = !loading && hasModuleAccess('trainings') && hasModulePermission('trainings', 'view')
  const isDue = mayLearn && !isTerminal && !isTerminalLoading && !open.some((href) => isAt(href, pathname))

  useEffect(() => {
    if (!isDue || !organizationId) return
    let isHere = true
    const ask = queryClient.fetchQuery({
      queryKey: ['blocking-training', organizationId],
      queryFn: () => fetchData(backendClient.call('get_blocking_training', { p_organization_id: organizationId })),
      staleTime: FRESH_MS,
    })
    ask.then(
      (training) => {
        if (!isHere || !training || document.querySelector('[data-unsaved]')) return
        notify.info(translate('layout.trainingFirst'), { id: 'training-first' })
        void navigate(`/dashboard/trainings/${training}/view`, { replace: true })
      },
      () => undefined,
    )
    return () => {
      isHere = false
    }
  }, [isDue, organizationId, pathname, navigate, queryClient])
}
