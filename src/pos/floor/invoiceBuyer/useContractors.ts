import { keepPreviousData, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { nipIn } from '@/core/nip'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useSettled } from '@/core/useSettled'

export interface PickedContractor {
  id: string
  /** empty when the contractor has none */
  nip: string
  company_name: string
}

const [PAUSE_MS, FEWEST_LETTERS, MOST_FOUND] = [300, 2, 20]

const columns = ['id', 'company_name', 'nip'] as const
const picked = ({ id, company_name, nip }: { id: string; company_name: string; nip: string | null }) => ({
  id,
  company_name,
  nip: nip ?? '',
})

const contractorKey = (organizationId: string, id: string | null) => ['pos-contractor', organizationId, id]

/** Shows the contractor that was just picked without asking for him again, also when the network is gone by then. */
export function useRememberContractor(organizationId: string) {
  const queryClient = useQueryClient()
  return (contractor: PickedContractor) =>
    queryClient.setQueryData(contractorKey(organizationId, contractor.id), contractor)
}

export function useContractor(organizationId: string, id: string | null) {
  return useQuery({
    queryKey: contractorKey(organizationId, id),
    queryFn: async () => {
      const row = await fetchData(
        backendClient
          .from('invoice_buyers')
          .select(columns)
          .eq('id', id!)
          .eq('organization_id', organizationId)
          .maybeSingle(),
      )
      return row && picked(row)
    },
    enabled: Boolean(organizationId && id),
  }).data
}

/** Companies whose name or NIP holds the text, once typing pauses. */
export function useContractorSearch(organizationId: string, text: string) {
  const query = useSettled(text.trim(), PAUSE_MS)
  const search = useQuery({
    queryKey: ['pos-contractor-search', organizationId, query],
    queryFn: async () => {
      const pattern = (sought: string) => `%${sought.replace(/[\\%_]/g, String.raw`\$&`)}%`
      const rows = await fetchRows(
        backendClient
          .from('invoice_buyers')
          .select(columns)
          .eq('organization_id', organizationId)
          .or((row) =>
            row
              .ilike('company_name', pattern(query))
              .ilike('nip', pattern(query))
              .ilike('nip', pattern(nipIn(query) ?? query)),
          )
          .order('company_name')
          .limit(MOST_FOUND),
      )
      return rows.map(picked)
    },
    enabled: Boolean(organizationId) && query.length >= FEWEST_LETTERS,
    placeholderData: keepPreviousData,
  })
  const isTooShort = text.trim().length < FEWEST_LETTERS
  return {
    found: isTooShort ? null : (search.data ?? null),
    isSearching: !isTooShort && (search.isFetching || query !== text.trim()),
  }
}

const isRefused = ({ code, message }: { code?: string; message?: string }) =>
  code === '42501' || (message ?? '').includes('row-level security policy')

/** Makes a contractor of the company with this NIP, as the public register knows it. Nothing when that fails. */
export function useContractorFromRegister(organizationId: string) {
  const { t } = useLanguage()
  async function add(nip: string, isAgain = false): Promise<PickedContractor | null> {
    const find = () =>
      backendClient
        .from('invoice_buyers')
        .select(columns)
        .eq('organization_id', organizationId)
        .eq('nip', nip)
        .order('created_at')
        .limit(1)
        .maybeSingle()
    const known = await find()
    if (known.error) {
      notify.error(`${t('pos.gusError')}: ${failureText(known.error)}`)
      return null
    }
    if (known.data) {
      notify.info(t('pos.contractorExists'))
      return picked(known.data)
    }
    const { data, error } = await backendClient.invoke('gus-lookup', { body: { action: 'fetch_data', nip } })
    if (error || !data.success) {
      notify.error(error ? `${t('pos.gusError')}: ${error.message}` : data.error || t('pos.gusNotFound'))
      return null
    }
    const added = await backendClient.from('contractors').insert({
      organization_id: organizationId,
      nip,
      company_name: data.company_name || nip,
      address: data.address,
      city: data.city,
      postal_code: data.postal_code,
      regon: data.regon,
      country_type: 'krajowy',
    })
    // somebody else has just added the company
    if (added.error?.code === '23P01' && !isAgain) return add(nip, true)
    if (added.error) {
      if (isRefused(added.error)) notify.info(t('access.noPermission'))
      else notify.error(`${t('pos.gusError')}: ${added.error.message || t('common.unknownError')}`)
      return null
    }
    notify.success(t('pos.contractorAdded'))
    // who may add a company does not always see all about it
    const { data: stored } = await find()
    return stored && picked(stored)
  }
  return useMutation({ mutationFn: (nip: string) => add(nip) })
}
