import { useState } from 'react'
import { type CompanyData, lookUpCompany } from '@/core/contractors'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { BranchColumn, BranchForm } from '../record'

const fields: [BranchColumn, keyof CompanyData][] = [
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

/** Fills in the company that belongs to the typed NIP, from the company's contractors or from the public register. */
export function useCompanyLookup(form: BranchForm, organizationId: string | undefined) {
  const { t } = useLanguage()
  const [isRunning, setRunning] = useState(false)
  const [known, setKnown] = useState(form.getValues('company_nip') ?? '')
  const take = (company: CompanyData) =>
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
      const found = await lookUpCompany(organizationId, nip)
      if (found.company) {
        take(found.company)
        notify.success(t(found.isKnown ? 'branch.dataFetchedFromContractors' : 'branch.dataFetchedFromGUS'))
      } else notify.info(found.why || t('branch.noDataFoundInGUS'))
    } catch (error) {
      console.error('[BranchProfile] Company lookup error:', error)
      notify.error(t('branch.failedToFetchCompanyData'))
    } finally {
      setRunning(false)
    }
  }
  return { lookupCompanyData, isRunning }
}
