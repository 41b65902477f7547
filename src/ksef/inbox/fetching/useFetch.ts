/*
 * Brings an organization's purchase invoices in by repeated backend calls and reports how it went.
 * A caller asks faultOf about the range beforehand, because fetchAll sends whatever dates it is
 * given. While the calls run, fetched carries the growing count; at the end fetchAll either shows
 * a toast and returns null, or returns the text of the failure for the caller to show.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useRenewExpenses } from '@/purchases'
import { answered } from '../../answered'

const MOST_DAYS = 90
/**
 * Bounds the loop when each answer says that more is ready; the totals so far are then reported as
 * a success.
 */
const MOST_CALLS = 20

export interface Range {
  credential: string | null
  from: string | null
  to: string | null
}

const daysBetween = (from: string, to: string) => (Date.parse(to) - Date.parse(from)) / 86_400_000

/** Fetches purchase invoices. KSeF packs them; each call takes in what is ready, and the rest comes without us. */
export function useFetch(organizationId: string) {
  const { t, count } = useLanguage()
  const cache = useQueryClient()
  const renewExpenses = useRenewExpenses()
  /** how many have come so far; null while nothing is being fetched */
  const [fetched, setFetched] = useState<number | null>(null)

  const faultOf = ({ from, to }: Range): string | null => {
    // A range with an open end has no length to measure, so it passes.
    if (!from || !to) return null
    // Plain days parse as midnight UTC, so summer time adds no fraction: 2027-01-01 to 2027-01-31
    // is 30. Exactly 90 passes, 91 does not.
    const days = daysBetween(from, to)
    if (days < 0) return t('ksefInvoices.backwards')
    return days > MOST_DAYS ? t('ksefInvoices.tooLong', { days, most: MOST_DAYS }) : null
  }

  /** Says why it failed, or nothing. */
  const fetchAll = async ({ credential, from, to }: Range): Promise<string | null> => {
    let [invoices, expenses] = [0, 0]
    setFetched(0)
    try {
      let answer
      for (let calls = 0; calls < MOST_CALLS; calls++) {
        answer = await answered(
          backendClient.invoke('ksef-api', {
            body: {
              action: 'fetch_invoices',
              organization_id: organizationId,
              ...(credential && { ksef_credential_id: credential }),
              ...(from && { date_from: from }),
              ...(to && { date_to: to }),
            },
          }),
        )
        // Thrown so that a refusal takes the same way out through catch as a call that breaks.
        if (!answer.success) throw new Error(answer.error)
        invoices += answer.newInvoices
        expenses += answer.expenses_created
        setFetched(invoices)
        if (!answer.hasMoreNewInvoices) break
      }
      const said = [
        invoices ? `${count(invoices, 'ksefInvoices.newOnes')}.` : t('ksefInvoices.nothingNew'),
        expenses > 0 && `${count(expenses, 'ksefInvoices.expensesMade')}.`,
        answer?.message,
      ]
      notify.success(said.filter(Boolean).join(' '), { duration: 6000 })
      return null
    } catch (error) {
      return `${t('ksefInvoices.syncError')}: ${(error as Error).message}`
    } finally {
      // what had come before a failure stays
      for (const key of ['ksef-invoices', 'ksef-credentials']) void cache.invalidateQueries({ queryKey: [key] })
      void renewExpenses()
      setFetched(null)
    }
  }
  return { fetched, faultOf, fetchAll, mostDays: MOST_DAYS }
}
