/*
 * Turns a typed NIP into a contractor of the organisation: an existing one is looked for first,
 * then the register is asked and its answer inserted. Failures that the backend reports are told
 * to the user here and come back as null, so the caller needs to handle just a contractor or
 * nothing.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { nipIn } from '@/core/nip'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { contractorsOf, type PickedContractor } from './useContractorChoice'

/** Makes a contractor of the company with this NIP, as the public register knows it. Null when there is none to choose. */
export function useAddFromRegister(organizationId: string, onCreated?: () => void) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const failed = (error: { code?: string | null; message?: string }) => {
    // 42501 is PostgreSQL's code for a missing privilege, so it is told as information and not as
    // an error.
    if (error.code === '42501') notify.info(t('contractorCombobox.mayNotAdd'))
    else
      notify.error(t('contractorCombobox.error', { error: failureText(error) || t('contractorCombobox.unknownError') }))
    return null
  }

  // `isAgain` allows a single second round: when the insert hits a row added meanwhile, the
  // repeated search finds that row and returns it.
  async function add(text: string, isAgain = false): Promise<PickedContractor | null> {
    // The caller must have checked that the text holds a NIP.
    const nip = nipIn(text)!
    const known = await contractorsOf(organizationId).eq('nip', nip).order('created_at').limit(1).maybeSingle()
    if (known.error) return failed(known.error)
    if (known.data) {
      notify.error(t('contractorCombobox.known'))
      // Told as an error, yet returned, so the existing contractor gets chosen.
      return known.data
    }
    const { data: company, error } = await backendClient.invoke('gus-lookup', { body: { action: 'fetch_data', nip } })
    if (error) {
      notify.error(t('contractorCombobox.functionError', { error: failureText(error) || JSON.stringify(error) }))
      return null
    }
    if (!company.success) {
      notify.error(company.error || t('contractorCombobox.unknownCompany'))
      return null
    }
    // who may add a company does not always see all about it
    const contractor = { id: crypto.randomUUID(), company_name: company.company_name || nip, nip }
    // The register may lack a name, in which case the NIP stands in for it.
    const added = await backendClient.from('contractors').insert({
      ...contractor,
      organization_id: organizationId,
      address: company.address,
      city: company.city,
      postal_code: company.postal_code,
      regon: company.regon,
      country_type: 'krajowy',
    })
    // somebody else has just added the company
    if (added.error?.code === '23P01' && !isAgain) return add(text, true)
    if (added.error) return failed(added.error)
    notify.success(t('contractorCombobox.added'))
    void queryClient.invalidateQueries({ queryKey: ['contractors-paginated'] })
    onCreated?.()
    return contractor
  }
  // Passes the text alone, so `isAgain` starts out false.
  return useMutation({ mutationFn: (text: string) => add(text) })
}
