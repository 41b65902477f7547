import { backendClient } from '@/core/client/backendClient'
import type { UserPermission } from '@/core/permissions'
import { fetchRows } from '@/core/queries'
import type { Rights } from '../record/rights'
import { useAtOnce } from '../useAtOnce'
import type { EmployeeHere } from './useEmployeeRights'

/** Writes at once which branches the reports show somebody. */
export const useSaveReportsBranches = ({ userId, organizationId }: EmployeeHere, records: UserPermission[]) =>
  useAtOnce({
    work: (changed: Rights) => {
      const rows = backendClient.from('user_permissions')
      const known = records.find(({ module_name }) => module_name === 'reports')
      const written = known
        ? rows.update(changed).eq('id', known.id)
        : rows.insert({
            user_id: userId,
            organization_id: organizationId,
            module_name: 'reports',
            // the scope alone: whoever is no administrator any more gets no right by it
            has_access: false,
            ...changed,
          })
      return fetchRows(written.select(['id']))
    },
    done: 'permissions.reportsScopeSaved',
    changes: [['user-permissions', userId, organizationId]],
  })
