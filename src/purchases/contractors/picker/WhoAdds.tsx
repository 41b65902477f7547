/*
 * Names the people who can add a contractor, for someone who misses one.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'

/** Whom to ask for a contractor that is missing. */
export function WhoAdds({ organizationId }: { organizationId: string }) {
  const { t } = useLanguage()
  const { data = [] } = useQuery({
    queryKey: ['people-who-add-contractors', organizationId],
    queryFn: () =>
      fetchRows(backendClient.call('get_people_who_add_contractors', { p_organization_id: organizationId })),
    enabled: organizationId !== '',
  })
  // Wrapping in flatMap drops people without a name. If no name is left, or the answer isn't there
  // yet, the general wording is shown.
  const people = data.flatMap(({ full_name }) => full_name || []).join(', ')
  return people ? t('contractorCombobox.addedBy', { people }) : t('contractorCombobox.addedByOthers')
}
