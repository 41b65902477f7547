/*
 * Looks up a company by its NIP through a backend function and hands the result to its caller. A
 * bad number, an unknown company and a failed call each end in a notice instead.
 */
import { useState } from 'react'
import { isValidNip, nipIn } from '@/core/nip'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

type Found = Record<'company_name' | 'nip' | 'regon' | 'address' | 'city' | 'postal_code', string | null>

/** Hands over the company that the public register has under a NIP. Nothing is saved by that. */
export function useCompanyOfNip(onAsk: () => (company: Found) => void) {
  const { t } = useLanguage()
  const [isRunning, setRunning] = useState(false)
  async function lookUp(typed: string | null): Promise<void> {
    const nip = nipIn(typed)
    // Stands before setRunning, so a wrong number neither starts a request nor shows the button as
    // busy.
    if (!nip || !isValidNip(nip)) return void notify.error(t('settings.billing.wrongNip'))
    setRunning(true)
    // Called before the request, so the caller can prepare for the answer while the form is still
    // as it was; the function it returns receives the company.
    const onFound = onAsk()
    try {
      const answer = await fetchData(backendClient.invoke('gus-lookup', { body: { action: 'fetch_data', nip } }))
      if (!answer?.success || !answer.company_name)
        return void notify.error(answer?.error || t('settings.billing.notFound'))
      // The NIP handed over is the one that was asked for, not one from the answer. Empty values
      // become null: a regon of '' arrives as null.
      const { company_name, regon, address, city, postal_code } = answer
      onFound({
        company_name,
        nip,
        regon: regon || null,
        address: address || null,
        city: city || null,
        postal_code: postal_code || null,
      })
    } catch (error) {
      notify.error(t('settings.billing.registerFailed', { reason: failureText(error) }))
    } finally {
      // Also runs after the early return for an unknown company, so the button does not stay busy.
      setRunning(false)
    }
  }
  return { lookUp, isRunning }
}
