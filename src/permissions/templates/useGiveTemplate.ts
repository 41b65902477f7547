/*
 * Lists the people to whom a template can be given and gives it to those chosen. The giving runs
 * through useAtOnce, which has the cached rights and applied templates read again after success
 * and after failure alike.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import { useAtOnce } from '../useAtOnce'

/** Whose rights count: administrators have them all. */
export const useReceivers = (organizationId: string) =>
  useQuery({
    queryKey: ['template-receivers', organizationId],
    queryFn: async () => {
      const [employees, members] = await Promise.all([
        fetchRows(backendClient.call('get_organization_employees_secure', { p_organization_id: organizationId })),
        fetchRows(
          backendClient
            .from('user_roles')
            .select(['user_id'])
            .eq('organization_id', organizationId)
            .eq('role', 'member'),
        ),
      ])
      // The employee list has no filter by role, so it is cut down to those whose role here is
      // member.
      const own = new Set(members.map(({ user_id }) => user_id))
      return employees.filter(({ employee_id }) => own.has(employee_id))
    },
  })

/** Gives a template to one person after the other. Who has it is named at once: another try leaves him out. */
export const useGiveTemplate = (organizationId: string, templateId: string, onGiven: (person: string) => void) =>
  useAtOnce({
    work: async (people: string[]) => {
      for (const person of people) {
        // One call at a time: a refusal ends the loop. If the second of three people is refused,
        // the first has been reported and the third is not tried.
        await fetchData(
          backendClient.call('admin_apply_permission_template', {
            p_org_id: organizationId,
            p_target_user_id: person,
            p_template_id: templateId,
          }),
        )
        onGiven(person)
      }
    },
    done: 'permissionTemplates.given',
    changes: [['user-permissions'], ['user-applied-template']],
  })
