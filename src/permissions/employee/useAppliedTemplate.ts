/*
 * Reads which template somebody was last shown to have, applies another, and stores which ones he
 * may pass on. Both writes go through useAtOnce, which reports the result and has the listed
 * queries read again. Their keys must begin like those of the queries that hold the rights, or the
 * screen would keep showing the old ones.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { UserPermission } from '@/core/permissions'
import { fetchData, fetchRows } from '@/core/queries'
import { translate } from '@/core/texts'
import { useAtOnce } from '../useAtOnce'
import type { EmployeeHere } from './useEmployeeRights'

/**
 * Hands out just the name; loading, failure and no template all look the same to the caller,
 * namely undefined.
 */
export const useAppliedTemplate = ({ userId, organizationId }: EmployeeHere) =>
  useQuery({
    queryKey: ['user-applied-template', userId, organizationId],
    // A person without a template is an ordinary case, so a missing row is accepted here.
    queryFn: () =>
      fetchData(
        backendClient
          .from('user_applied_templates')
          .select(['template_name'])
          .eq('user_id', userId)
          .eq('organization_id', organizationId)
          .maybeSingle(),
      ),
    staleTime: 30_000,
    refetchOnWindowFocus: false,
  }).data?.template_name

/**
 * An administrator's call names the organisation, while the other passes only the person and the
 * template.
 */
export const useApplyTemplate = ({ userId, organizationId }: EmployeeHere, asAdministrator: boolean) =>
  useAtOnce({
    // Applying changes the rights as well as the name of the template, so both queries are listed
    // below.
    work: (template: string) =>
      fetchData(
        asAdministrator
          ? backendClient.call('admin_apply_permission_template', {
              p_org_id: organizationId,
              p_target_user_id: userId,
              p_template_id: template,
            })
          : backendClient.call('apply_permission_template', { p_target_user_id: userId, p_template_id: template }),
      ),
    done: 'permissions.templateAdded',
    changes: [
      ['user-permissions', userId, organizationId],
      ['user-applied-template', userId, organizationId],
    ],
  })

/** Writes which templates somebody may give to others, into his record of the employees module. */
export const useSaveTemplateRight = ({ userId, organizationId }: EmployeeHere, own: UserPermission | undefined) =>
  useAtOnce({
    work: async (allowed: Pick<UserPermission, 'can_apply_templates' | 'allowed_template_ids'>) => {
      // The right lives in an existing record and none is created here. Thrown inside the work,
      // the error reaches the user as a message through useAtOnce.
      if (!own) throw new Error(translate('permissions.noEmployeesRow'))
      return fetchRows(backendClient.from('user_permissions').update(allowed).eq('id', own.id).select(['id']))
    },
    done: 'permissions.templateRightSaved',
    changes: [['user-permissions', userId, organizationId]],
  })
