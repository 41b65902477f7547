/*
 * Reads templates for display: a light list with the names of the opened modules, and a single
 * template with all its settings. Both keep their answer fresh for a minute under keys with the
 * same beginning, so one invalidation reaches both.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import type { PermissionTemplate } from '../record/templates'

/** For administrators all templates with the modules that they open; for others those that they may give. */
export const useTemplates = (organizationId: string | undefined) =>
  useQuery({
    queryKey: ['permission-templates', organizationId],
    // The assertion on organizationId holds because enabled keeps the query from running without
    // one. Sorting by id after the name gives equal names a steady order.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('permission_templates')
          .select(['id', 'name', 'description', { template_modules: ['module_name'] }])
          .eq('organization_id', organizationId!)
          .order('name')
          .order('id'),
      ),
    enabled: Boolean(organizationId),
    staleTime: 60_000,
  })

/**
 * A plain function beside the hook, so that copying can read a template outside of rendering.
 */
export const readTemplate = (id: string): Promise<PermissionTemplate> =>
  fetchData(
    backendClient
      .from('permission_templates')
      .select(['id', 'name', 'description', { template_modules: ['*'] }])
      .eq('id', id)
      .single(),
  )

/** All that a template grants. */
export const useTemplate = (organizationId: string, id: string) =>
  useQuery({
    queryKey: ['permission-templates', organizationId, id],
    queryFn: () => readTemplate(id),
    staleTime: 60_000,
  })
