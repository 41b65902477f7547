import { useQueries } from '@tanstack/react-query'
import { useOrganization } from '@/core/organisation'
import { useSignedIn } from '@/core/signedIn'
import type { Widget } from '../widget'

export const widgetsKey = 'dashboard-widgets'

export interface WidgetRead {
  widget: Widget
  data: unknown
  /** It was read, or could not be: what follows it may be drawn. */
  isSettled: boolean
  /** The backend does not let the user see it, for one because he is elsewhere. */
  isRefused: boolean
  retry: () => void
}

const isRefusal = (error: unknown) => (error as { code?: string } | null)?.code === '42501'

/** Reads all widgets at once, each by one question. */
export function useWidgetReads(widgets: readonly Widget[]): WidgetRead[] {
  const userId = useSignedIn().user?.id
  const organizationId = useOrganization().currentOrganization?.id
  return useQueries({
    queries: widgets.map((widget) => ({
      queryKey: [widgetsKey, organizationId, userId, widget.id],
      queryFn: () => widget.read(organizationId!),
      enabled: Boolean(organizationId && userId),
      staleTime: 30_000,
      // whoever comes back from the employee whose paper was missing sees whether it still is
      refetchOnMount: widget.area === 'now' || 'always',
      refetchInterval: widget.everyMs ?? false,
      retry: (count: number, error: unknown) => count < 2 && !isRefusal(error),
    })),
  }).map(({ data, error, failureCount, fetchStatus, refetch }, place) => ({
    widget: widgets[place]!,
    data,
    isSettled: data !== undefined || error !== null || failureCount > 0 || fetchStatus === 'paused',
    isRefused: isRefusal(error),
    retry: () => void refetch(),
  }))
}
