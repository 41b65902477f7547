/*
 * Decides which layout the dashboard shows and holds the changes to it until they are saved.
 * Changes replace `pending`, which outranks what the backend keeps; saving sends the layout as
 * shown, reads the page anew and only then drops `pending`. Closing without saving drops it at
 * once.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { pageKey, type useDashboardPage } from '../page/useDashboardPage'
import { DEFAULT_WIDGET_LAYOUT, mergeMissingWidgets, type WidgetPlacement } from './placement'

/**
 * An empty list counts as no layout, so that the next one in line is taken instead of a dashboard
 * without widgets.
 */
const isKept = (layout: unknown): layout is WidgetPlacement[] => Array.isArray(layout) && layout.length > 0

/** How the user's dashboard is arranged, and while he changes that, how it would be. */
export function useDashboardWidgetLayout(page: ReturnType<typeof useDashboardPage>['page']) {
  const { t } = useLanguage()
  const cache = useQueryClient()
  const organizationId = useOrganization().currentOrganization?.id
  const [isEditMode, setEditMode] = useState(false)
  const [pending, setPending] = useState<readonly WidgetPlacement[] | null>(null)

  // The first that is kept wins: the unsaved changes, then the user's own, then the default of the
  // page. With an own layout of [] and a default of five entries, the default is shown.
  const kept = [pending, page?.own_layout, page?.default_layout].find(isKept)
  const layout = kept ? mergeMissingWidgets(kept) : DEFAULT_WIDGET_LAYOUT
  const usual = isKept(page?.default_layout) ? page.default_layout : DEFAULT_WIDGET_LAYOUT

  const close = () => {
    setEditMode(false)
    setPending(null)
  }
  const { mutate, isPending } = useMutation({
    mutationFn: () =>
      fetchData(
        backendClient.call('save_user_dashboard_layout', {
          p_organization_id: organizationId!,
          p_layout: [...layout],
        }),
      ),
    onSuccess: async () => {
      // Awaited before `close`: if `pending` were dropped sooner, the old layout would show until
      // the new one has arrived.
      await cache.invalidateQueries({ queryKey: [pageKey] })
      close()
      notify.success(t('dashboard.layoutEditor.saved'))
    },
    // Edit mode and `pending` stay, so the user can try again.
    onError: (error) => notify.error(`${t('dashboard.layoutEditor.notSaved')}: ${failureText(error)}`),
  })
  return {
    layout,
    isEditMode,
    open: () => setEditMode(true),
    /** Leaves the dashboard as it was. */
    close,
    updateLayout: setPending,
    // Only proposes the default; it is kept once `saveLayout` has run.
    resetToDefault: () => setPending(usual),
    saveLayout: () => mutate(),
    isSaving: isPending,
  }
}
export type DashboardWidgetLayout = ReturnType<typeof useDashboardWidgetLayout>
