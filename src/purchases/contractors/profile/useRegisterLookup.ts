/*
 * Looks a company up by the NIP in the form and writes the answer back into the same form; nothing
 * is saved here. A NIP that does not pass ends the lookup before any request. After that each
 * outcome, be it a failed call, an empty answer, an unknown company or a thrown error, has its own
 * message, and only a successful answer reaches the form.
 */
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { nipIn } from '@/core/nip'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { answerLater, notify } from '@/core/ui'
import type { ContractorForm } from './contractor'

/**
 * Each name is both a key in the register's answer and a field of the form, so it must be spelled
 * the same on both sides.
 */
const filled = ['company_name', 'address', 'city', 'postal_code', 'regon'] as const

/** Fills in what the public register knows of the company with the typed NIP; what it leaves empty stays as typed. */
export function useRegisterLookup(form: ContractorForm) {
  const { t } = useLanguage()
  const [isRunning, setRunning] = useState(false)

  async function fetchCompanyByNip(): Promise<void> {
    const nip = nipIn(form.getValues('nip'))
    if (!nip) return void notify.error(t('contractors.enterValidNip'))
    setRunning(true)
    // Made before the request goes out, so it is tied to the form as it was when the question was
    // asked and not when the answer came.
    const fillIn = answerLater(form, 'nip')
    console.log('[GUS] Fetching data for NIP:', nip)
    try {
      const { data, error } = await backendClient.invoke('gus-lookup', { body: { action: 'fetch_data', nip } })
      console.log('[GUS] Response:', data, error)
      if (error) {
        console.error('[GUS] Function error:', error)
        notify.error(`${t('contractors.gusFunctionError')}: ${failureText(error)}`)
      } else if (!data) notify.error(t('contractors.noGusResponse'))
      else if (!data.success) notify.error(data.error || t('contractors.companyNotFound'))
      else {
        // An empty string or null becomes undefined, so a company without a REGON gives regon:
        // undefined and not an empty text to write over the field.
        fillIn(Object.fromEntries(filled.map((column) => [column, data[column] || undefined])))
        notify.success(t('contractors.dataFetchedFromGus'))
      }
    } catch (error) {
      console.error('GUS lookup error:', error)
      notify.error(`${t('contractors.gusLookupError')}: ${failureText(error)}`)
    } finally {
      // Runs after each outcome, the early error branches included, so the running state cannot
      // stick. The return for a bad NIP comes before setRunning(true) and needs no reset.
      setRunning(false)
    }
  }
  return { fetchCompanyByNip, isRunning }
}
