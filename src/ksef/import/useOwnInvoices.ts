/*
 * Holds the state behind the import page: what a check found, what failed, and how far an import
 * is. A check asks the backend and replaces found; an import works through invoices from found
 * under the account that the check used, then moves those that succeeded from missing to known.
 * Both go through the same ksef-api function, told apart by action.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { failureOf } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { answered } from '../answered'
import type { MissingInvoice } from '../serverFunctions'

export interface Question {
  credential: string | null
  from: string | null
  to: string | null
}
interface Found {
  credential: string
  missing: MissingInvoice[]
  total: number
  known: number
}
export interface Failure {
  invoice: MissingInvoice
  reason: string
}

/** Compares the company's sales invoices in KSeF with those here, and brings over what is missing. */
export function useOwnInvoices(organization_id: string | undefined) {
  const { t, count } = useLanguage()
  const cache = useQueryClient()
  const [found, setFound] = useState<Found | null>(null)
  const [failures, setFailures] = useState<Failure[]>([])
  /** how many are done of those asked for */
  const [progress, setProgress] = useState<{ done: number; asked: number } | null>(null)

  // What is lacking in the question is told before anything is cleared, so an incomplete question
  // leaves the former result in place.
  const check = async ({ credential, from, to }: Question) => {
    if (!organization_id || !credential) return notify.error(t('ksefImport.noAccount'))
    if (!from || !to) return notify.error(t('ksefImport.noDates'))
    setFound(null)
    setFailures([])
    try {
      const {
        error,
        missing = [],
        totalInKsef: total = 0,
        alreadyInSystem: known = 0,
      } = await answered(
        backendClient.invoke('ksef-api', {
          body: {
            action: 'fetch_own_invoices',
            organization_id,
            ksef_credential_id: credential,
            date_from: from,
            date_to: to,
          },
        }),
      )
      if (error) throw new Error(error)
      // Newest first; an invoice without a date counts as an empty text and so comes last.
      setFound({
        credential,
        missing: missing.toSorted((one, other) => (other.issue_date ?? '').localeCompare(one.issue_date ?? '')),
        total,
        known,
      })
      if (missing.length === 0) notify.success(t('ksefImport.allHere', { checked: count(total, 'ksefImport.checked') }))
    } catch (error) {
      notify.error(failureOf(error))
    }
  }

  // Gives null for success and the reason otherwise. A thrown error becomes a reason, too, so one
  // bad invoice does not end the loop in importThese.
  const importOne = async (credential: string, invoice: MissingInvoice): Promise<string | null> => {
    try {
      const { error } = await answered(
        backendClient.invoke('ksef-api', {
          body: {
            action: 'import_own_invoice',
            organization_id: organization_id!,
            ksef_credential_id: credential,
            ksef_number: invoice.ksef_reference_number,
            invoice_metadata: invoice,
          },
        }),
      )
      return error ?? null
    } catch (error) {
      return (error as Error).message
    }
  }

  /** One after the other. True when all of them are here now; the others stay in the list, with the reason. */
  const importThese = async (invoices: readonly MissingInvoice[]): Promise<boolean> => {
    if (!found) return false
    const asked = invoices.length
    const failed: Failure[] = []
    setFailures([])
    for (const [place, invoice] of invoices.entries()) {
      // The place counts from 0, so it equals the number already dealt with: during the third of 5
      // it says 2 / 5.
      setProgress({ done: place, asked })
      const reason = await importOne(found.credential, invoice)
      if (reason) failed.push({ invoice, reason })
    }
    setProgress(null)
    setFailures(failed)
    // Both sets compare by identity, so the invoices passed in must be the very objects of
    // found.missing, as filtering keeps them.
    const left = new Set(failed.map(({ invoice }) => invoice))
    const done = new Set(invoices.filter((invoice) => !left.has(invoice)))
    // With 7 known and 3 missing, of which one fails, this leaves 9 known and 1 missing; total
    // stays 10.
    setFound({
      ...found,
      known: found.known + done.size,
      missing: found.missing.filter((invoice) => !done.has(invoice)),
    })
    // The invoice lists elsewhere are cached under these keys and would go on without the new
    // ones.
    for (const key of ['invoices', 'invoices-paginated']) void cache.invalidateQueries({ queryKey: [key] })
    const said = t('ksefImport.done', { done: done.size, asked: count(asked, 'ksefImport.asked') })
    if (done.size) notify.success(said)
    else notify.error(said)
    return failed.length === 0
  }
  return { found, failures, progress, check, importThese }
}
