import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { BranchColumn, BranchForm } from '../record'

interface Company {
  company_name?: string | null
  address?: string | null
  postal_code?: string | null
  city?: string | null
  regon?: string | null
}

const fields: [BranchColumn, keyof Company][] = [
  ['company_legal_name', 'company_name'],
  ['company_address', 'address'],
  ['company_postal_code', 'postal_code'],
  ['company_city', 'city'],
  ['company_regon', 'regon'],
]

/** What is empty leaves its field as it was. */
function fillIn(form: BranchForm, entries: [BranchColumn, string | null | undefined][]): void {
  for (const [column, value] of entries) if (value) form.setValue(column, value, { shouldDirty: true })
}

const readContractor = (organizationId: string, nip: string) =>
  fetchData(
    backendClient
      .from('contractors')
      .select(['company_name', 'address', 'postal_code', 'city', 'regon'])
      .eq('organization_id', organizationId)
      .eq('nip', nip)
      .order('created_at')
      .limit(1)
      .maybeSingle(),
  )

/** Fills in the company that belongs to the typed NIP, from the company's contractors or from the public register. */
export function useCompanyLookup(form: BranchForm, organizationId: string | undefined) {
  const { t } = useLanguage()
  const [isRunning, setRunning] = useState(false)
  const [known, setKnown] = useState(form.getValues('company_nip') ?? '')
  const take = (company: Company) =>
    fillIn(
      form,
      fields.map(([column, from]) => [column, company[from]]),
    )

  async function lookupCompanyData(): Promise<void> {
    const nip = (form.getValues('company_nip') ?? '').trim()
    // whoever only passes through the field keeps what was typed below it
    if (nip.length !== 10 || !organizationId || nip === known) return
    setKnown(nip)
    setRunning(true)
    try {
      const contractor = await readContractor(organizationId, nip)
      if (contractor) {
        take(contractor)
        notify.success(t('branch.dataFetchedFromContractors'))
        return
      }
      const answer = await fetchData(backendClient.invoke('gus-lookup', { body: { action: 'fetch_data', nip } }))
      if (answer?.success) {
        take(answer)
        notify.success(t('branch.dataFetchedFromGUS'))
      } else notify.info(answer?.error || t('branch.noDataFoundInGUS'))
    } catch (error) {
      console.error('[BranchProfile] Company lookup error:', error)
      notify.error(t('branch.failedToFetchCompanyData'))
    } finally {
      setRunning(false)
    }
  }
  return { lookupCompanyData, isRunning }
}
