import { useLanguage } from '@/core/texts'
import { usePeopleWhoAdd } from './useContractorChoice'

/** Said to somebody who may not add the contractor that he misses. */
export function WhoAdds({ organizationId }: { organizationId: string }) {
  const { t } = useLanguage()
  const people = usePeopleWhoAdd(organizationId)
  return people ? t('contractorCombobox.addedBy', { people }) : t('contractorCombobox.addedByOthers')
}
