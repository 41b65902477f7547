/*
 * Ties a combobox that works with contractor ids to a form value that is only a name. A pick is
 * kept in local state and its name handed to the form; for a name that came from elsewhere, a
 * search by that name supplies the id to show. When the search finds nobody, the form's value is
 * left alone and a note is shown.
 */
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { ContractorCombobox, findContractors, type PickedContractor } from '@/core/contractors'

const plain = (name: string) => name.trim().toLowerCase()

/** The contractor of this name, which is all that a contract keeps of him. */
function useContractorNamed(organizationId: string | undefined, name: string) {
  return useQuery({
    queryKey: ['contractor-named', organizationId, name],
    // An exact match wins over one that differs only in case or outer spaces: for "Abc", a found
    // "Abc" is taken even if "ABC" stands before it.
    queryFn: async () => {
      const found = await findContractors(organizationId!, name)
      const isSame = ({ company_name }: PickedContractor) => company_name === name
      const isAlike = ({ company_name }: PickedContractor) => plain(company_name) === plain(name)
      // Null says that the search found nobody, while undefined says there is no answer yet. The
      // note under the combobox depends on that difference, and a query function may not return
      // undefined.
      return found.find(isSame) ?? found.find(isAlike) ?? null
    },
    enabled: Boolean(organizationId) && plain(name) !== '',
  }).data
}

/** Chooses the supplier by name. One who is no contractor of the company any more stays as he was written. */
export function ProviderPicker({
  value,
  onValueChange,
}: {
  value: string | null
  onValueChange: (name: string) => void
}) {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const [chosen, choose] = useState<PickedContractor | null>(null)
  const name = value ?? ''
  // If the form's value changes by other means, the names differ and the earlier pick no longer
  // counts.
  const isChosen = chosen?.company_name === name
  // The empty name switches the search off, as the picked contractor already brings its id.
  const named = useContractorNamed(organizationId, isChosen ? '' : name)
  return (
    <>
      <ContractorCombobox
        value={isChosen ? chosen.id : named?.id}
        organizationId={organizationId}
        onValueChange={(_, contractor) => {
          choose(contractor)
          onValueChange(contractor.company_name)
        }}
      />
      {!isChosen && named === null && name && (
        <p className="k-help">{t('serviceContracts.providerAsWritten', { name })}</p>
      )}
    </>
  )
}
