import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { startingFromThisRelease, useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'
import { useSignedIn } from '@/core/signedIn'
import type { WidgetPlacement } from '../layout/placement'

export interface EndingCredential {
  id: string
  name: string
  is_production: boolean
  is_certificate: boolean
  /** below 0 since it has ended */
  days_until_expiry: number
}

declare module '@/core/client/schema' {
  interface Shapes {
    'get_dashboard_page.own_layout': WidgetPlacement[]
    'get_dashboard_page.default_layout': WidgetPlacement[]
    'get_dashboard_page.ending_credentials': EndingCredential[]
    'save_user_dashboard_layout.p_layout': WidgetPlacement[]
  }
}

export const pageKey = 'dashboard-layout'

/** What the dashboard has to know before it draws its widgets. */
export function useDashboardPage() {
  const userId = useSignedIn().user?.id
  const organizationId = useOrganization().currentOrganization?.id
  const query = useQuery({
    ...startingFromThisRelease([pageKey, userId, organizationId], async () => {
      const [page] = await fetchRows(backendClient.call('get_dashboard_page', { p_organization_id: organizationId! }))
      return page!
    }),
    enabled: Boolean(userId && organizationId),
    staleTime: 5 * 60_000,
    retry: 1,
  })
  return {
    page: query.data,
    /** What was known last lets the widgets be read at once; they are drawn as they are arranged now. */
    isSettled: query.dataUpdatedAt > 0 || query.failureCount > 0 || query.fetchStatus === 'paused',
  }
}
