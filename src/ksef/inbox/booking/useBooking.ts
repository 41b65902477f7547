/*
 * Reads what is known of an invoice's supplier and creates the expense through the `ksef-api`
 * function. `useKnown` supplies the values a booking starts from; the function returned by
 * `useBooking` takes the finished choice. Creation comes first, and only its failure is returned
 * as a text. After it the print is attached in the background, the supplier is remembered if
 * wanted, and cached lists are renewed before the expense opens or a notice appears.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useNavigate } from 'react-router'
import { backendClient } from '@/core/client/backendClient'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useRenewExpenses } from '@/purchases'
import { answered } from '../../answered'
import type { PurchaseInvoice } from '../useKsefInvoices'
import { attachPrint } from './attachPrint'
import { type Choice, type Known, nothingKnown } from './choice'
import { methodOf } from './payment'

/** What is remembered of the supplier, and what the invoice says. Without an answer nothing is filled in. */
export const useKnown = (invoice: PurchaseInvoice) =>
  useQuery({
    queryKey: ['ksef-contractor-mapping', invoice.id],
    // An answer without success resolves to `nothingKnown`, while a rejected call puts the query
    // in its error state at once, as `retry` is off.
    queryFn: async (): Promise<Known> => {
      const { success, mapping, signals, xml_payment, settled_amount } = await answered(
        backendClient.invoke('ksef-api', {
          body: {
            action: 'lookup_contractor_mapping',
            organization_id: invoice.organization_id,
            ksef_invoice_id: invoice.id,
          },
        }),
      )
      if (!success) return nothingKnown
      // Absent parts get neutral values, so users of `Known` need no checks of their own; a
      // settled amount of 0 leaves the total unchanged.
      return {
        mapping: mapping ?? null,
        signals: signals ?? {},
        payment: xml_payment ?? {},
        settled: settled_amount ?? 0,
      }
    },
    retry: false,
    // the entries begin with it, so each opening asks anew
    gcTime: 0,
  })

export const expensePage = (id: string) => `/dashboard/expenses/${id}/edit`

/** Makes an expense of a purchase invoice. The print and the memory of the supplier come after; neither undoes it. */
export function useBooking(invoice: PurchaseInvoice) {
  const { t } = useLanguage()
  const cache = useQueryClient()
  const navigate = useNavigate()
  const renewExpenses = useRenewExpenses()
  const { organization_id } = invoice

  // Catches its own failures and reports them as a notice, because the expense already exists by
  // the time it runs.
  const remember = async ({ branch, category, payment, splits, scope }: Choice) => {
    try {
      // With splits, the first one supplies the default branch and category, and shares are stored
      // only from two splits on. 'auto' is stored as null, so that a later invoice goes by the
      // status it states itself.
      const { success, error, action } = await answered(
        backendClient.invoke('ksef-api', {
          body: {
            action: 'upsert_contractor_mapping',
            organization_id,
            mapping: {
              contractor_nip: invoice.seller_nip!,
              contractor_name: invoice.seller_name,
              default_branch_id: splits[0]?.branch_id ?? branch,
              default_category_id: splits[0]?.category_id ?? category,
              default_payment_status: payment === 'auto' ? null : payment,
              default_payment_method: methodOf(payment),
              default_branch_splits:
                splits.length > 1
                  ? splits.map((split) => ({ branch_id: split.branch_id!, percentage: split.percentage ?? 0 }))
                  : null,
              ksef_credential_id: invoice.ksef_credential_id,
              recipient_nip: scope.nip,
              recipient_identifier: scope.identifier,
            },
          },
        }),
      )
      // Sends a refusal down the same path as a failed call.
      if (!success) throw new Error(error)
      // Query keys match by whole elements, so the first key covers each invoice's lookup but not
      // the plural one, which needs its own call.
      for (const key of ['ksef-contractor-mapping', 'ksef-contractor-mappings'])
        void cache.invalidateQueries({ queryKey: [key] })
      // A NIP of 525 without an identifier gives 'nip'; neither of them gives 'all'.
      const kind = scope.identifier ? (scope.nip ? 'both' : 'identifier') : scope.nip ? 'nip' : 'all'
      notify.success(
        t(action === 'updated' ? 'ksefInvoices.rememberedAnew' : 'ksefInvoices.remembered', {
          scope: t(`ksefInvoices.rememberedFor.${kind}`, { ...scope }),
        }),
        { duration: 4000 },
      )
    } catch (error) {
      console.error('The supplier was not remembered:', error)
      notify.error(t('ksefInvoices.notRemembered'))
    }
  }

  /** Says why it was not made, or nothing. */
  return async (choice: Choice, thenEdit: boolean): Promise<string | null> => {
    const { branch, category, payment, paymentDate, splits, rate } = choice
    let answer
    try {
      // The first split stands for the whole expense in the main fields, and its category is used
      // even if it is null. An entered rate is added only if it is not 0 or null.
      answer = await answered(
        backendClient.invoke('ksef-api', {
          body: {
            action: 'create_expense_from_ksef',
            organization_id,
            ksef_invoice_id: invoice.id,
            expense_data: {
              branch_id: (splits[0]?.branch_id ?? branch)!,
              category_id: splits.length ? splits[0]!.category_id : category,
              payment_status: payment === 'auto' ? null : payment,
              payment_method: methodOf(payment),
              payment_date: paymentDate,
              splits: splits.length
                ? splits.map((split) => ({
                    branch_id: split.branch_id!,
                    category_id: split.category_id,
                    amount_gross: split.amount_gross!,
                    percentage: split.percentage,
                    attributed_month: split.attributed_month,
                  }))
                : null,
              ...(rate && { exchange_rate: rate }),
            },
          },
        }),
      )
    } catch (error) {
      // Returned rather than thrown, so the form can show it and keep its entries.
      return (error as Error).message
    }
    const { success, expense, was_linked: wasThere, raw_xml: xml, bank_account_warning: warning } = answer
    // `||` lets an empty error text fall back to the general message too.
    if (!success || !expense) return answer.error || t('ksefInvoices.notCreated')

    // Started without waiting, so the print does not hold up the steps below. The handler is
    // attached at once and turns a failure into a warning, so awaiting `attached` later does not
    // reject because of the print.
    const attached = xml
      ? attachPrint(expense.id, invoice, xml).catch((error: unknown) => {
          console.warn('No print was attached:', error)
          notify.warning(t('ksefInvoices.noPrint'), { duration: 10_000 })
        })
      : undefined
    // the next invoice may be the same supplier's
    if (choice.isRemembered && invoice.seller_nip) await remember(choice)
    if (warning) notify.warning(warning, { duration: 10_000 })
    // These renewals run in the background; the result does not wait for them.
    void cache.invalidateQueries({ queryKey: ['ksef-invoices'] })
    void renewExpenses()
    const number = invoice.invoice_number || invoice.ksef_reference_number
    if (thenEdit) {
      // The editor opens only after the print is stored or its failure reported. Without XML there
      // is nothing to wait for.
      await attached
      void navigate(expensePage(expense.id))
    } else
      notify.success(t(wasThere ? 'ksefInvoices.wasThere' : 'ksefInvoices.created', { number }), {
        duration: 6000,
        action: { label: t('ksefInvoices.openExpense'), onClick: () => void navigate(expensePage(expense.id)) },
      })
    return null
  }
}
