import { useState } from 'react'
import { type CompanyData, lookUpCompany } from '@/core/contractors'
import { useLanguage } from '@/core/texts'
import { answerLater, notify } from '@/core/ui'
import type { BranchForm } from '../record'

/** What is empty leaves its field as it was. */
const sellerIn = (company: CompanyData) => ({
  company_legal_name: company.company_name || undefined,
  company_address: company.address || undefined,
  company_postal_code: company.postal_code || undefined,
  company_city: company.city || undefined,
  company_regon: company.regon || undefined,
})

/** Fills in the company that belongs to the typed NIP, from the company's contractors or from the public register. */
export function useCompanyLookup(form: BranchForm, organizationId: string | undefined) {
  const { t } = useLanguage()
  const [isRunning, setRunning] = useState(false)
  const [known, setKnown] = useState(form.getValues('company_nip') ?? '')

  async function lookupCompanyData(): Promise<void> {
    const nip = (form.getValues('company_nip') ?? '').trim()
    // whoever only passes through the field keeps what was typed below it
    if (nip.length !== 10 || !organizationId || nip === known) return
    setKnown(nip)
    setRunning(true)
    const fillIn = answerLater(form, 'company_nip')
    try {
      const found = await lookUpCompany(organizationId, nip)
      if (found.company) {
        fillIn(sellerIn(found.company))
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
