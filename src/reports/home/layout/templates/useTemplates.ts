/*
 * Reads the organisation's layout templates and offers to save or delete one. Both mutations tell
 * the user how they went and then have the list read anew, whether they succeeded or failed.
 * Callers therefore need no messages of their own, but have to deal with the rejection when they
 * use `mutateAsync`.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { WidgetPlacement } from '../placement'

/**
 * Gives the column its type for the compiler only. Nothing is checked at run time, so
 * `TemplatePicker` tests for an array itself.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    'dashboard_layout_templates.layout_config': WidgetPlacement[]
  }
}

const key = 'dashboard-templates'

/** Layouts that the company keeps under names: everybody applies them, administrators make them. */
export function useTemplates() {
  const { t } = useLanguage()
  const cache = useQueryClient()
  // Throws when no organisation is chosen, so this may only be used where there is one.
  const organizationId = useOrganization().currentOrganization!.id
  // The key without the organisation matches the lists of all of them. The promise is returned so
  // that a mutation stays pending until the list has been fetched again; the save dialog thus
  // closes over a fresh list.
  const changed = () => cache.invalidateQueries({ queryKey: [key] })

  const { data: templates = [], isLoading } = useQuery({
    queryKey: [key, organizationId],
    // The default comes first, the others follow by name.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('dashboard_layout_templates')
          .select(['id', 'name', 'description', 'layout_config', 'is_default'])
          .eq('organization_id', organizationId)
          .order('is_default', 'desc')
          .order('name'),
      ),
  })
  const saveAsTemplate = useMutation({
    mutationFn: (template: { name: string; description: string | null; layout_config: WidgetPlacement[] }) =>
      fetchData(
        backendClient.from('dashboard_layout_templates').insert({ ...template, organization_id: organizationId }),
      ),
    onSuccess: () => notify.success(t('dashboard.layoutEditor.templateSaved')),
    // '23505' is PostgreSQL's code for a broken unique constraint, told here as a template that
    // exists already. Other failures are told with their own text.
    onError: (error) =>
      notify.error(
        (error as { code?: string }).code === '23505'
          ? t('dashboard.layoutEditor.templateExists')
          : `${t('dashboard.layoutEditor.templateNotSaved')}: ${failureText(error)}`,
      ),
    onSettled: changed,
  })
  const deleteTemplate = useMutation({
    mutationFn: (id: string) => fetchData(backendClient.from('dashboard_layout_templates').delete().eq('id', id)),
    onSuccess: () => notify.success(t('dashboard.layoutEditor.templateDeleted')),
    onError: (error) => notify.error(`${t('dashboard.layoutEditor.templateNotDeleted')}: ${failureText(error)}`),
    onSettled: changed,
  })
  return { templates, isLoading, saveAsTemplate, deleteTemplate }
}
export type Template = ReturnType<typeof useTemplates>['templates'][number]
