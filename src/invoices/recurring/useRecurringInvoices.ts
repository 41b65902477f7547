/*
 * Reads and writes the recurring invoices of the current organisation, with their history and the
 * numbering patterns on offer. The reading hooks cache by organisation, schedule or branch. The
 * writes catch their own errors, show a notice and then have the list read again, so callers need
 * no error handling. Creating can be repeated with the same id, which the caller has to supply.
 */
import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Insert } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { addOnce, failureOf, fetchData, fetchRows } from '@/core/queries'
import { useSignedIn } from '@/core/signedIn'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import type { InvoiceType } from '../shared/codes'

/**
 * Stands first in the list's key, so invalidating `[KEY]` reaches the list of each organisation.
 * The history has a key of its own and is not renewed by it.
 */
const KEY = 'recurring-invoices'

/**
 * Kept outside the hook so that the row type below can be derived from it: a column added to the
 * select appears in `RecurringInvoice` by itself. The second order by id keeps schedules of the
 * same day from changing places between readings.
 */
const readSchedules = (organizationId: string) =>
  fetchRows(
    backendClient
      .from('recurring_invoices')
      .select([
        'id',
        'name',
        'frequency',
        'interval_months',
        'day_of_month',
        'next_generation_date',
        'payment_days',
        'auto_send_email',
        'email_recipient',
        'auto_send_ksef',
        'is_active',
        'retry_at',
        'last_generated_invoice_id',
        'template_data',
        { 'contractor:contractors': ['company_name'], 'last_invoice:last_generated_invoice_id': ['invoice_number'] },
      ])
      .eq('organization_id', organizationId)
      .order('next_generation_date')
      .order('id'),
  )
export type RecurringInvoice = Awaited<ReturnType<typeof readSchedules>>[number]

export function useRecurringInvoices() {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: [KEY, organizationId],
    // The `!` holds because `enabled` keeps the query from running without an id.
    queryFn: () => readSchedules(organizationId!),
    enabled: Boolean(organizationId),
  })
}

/**
 * Organisation and author are left out because `createRecurring` fills them in from the session.
 * The id is required, as a repeated save has to name the same row.
 */
type NewSchedule = Omit<Insert<'recurring_invoices'>, 'organization_id' | 'created_by'> & { id: string }

/**
 * The console gets the whole error, the user only its readable text.
 */
const fail = (error: unknown) => {
  console.error(error)
  notify.error(failureOf(error))
}

/** What one does with schedules. Each says by itself how it ended. */
export function useRecurringWrites() {
  const cache = useQueryClient()
  const organizationId = useOrganization().currentOrganization?.id
  const userId = useSignedIn().user?.id
  const renew = () => cache.invalidateQueries({ queryKey: [KEY] })
  const table = () => backendClient.from('recurring_invoices')

  return {
    /** True once it is there. */
    createRecurring: async (schedule: NewSchedule): Promise<boolean> => {
      try {
        // Thrown inside the `try`, so a missing session takes the same way as a failed request: a
        // notice and false.
        if (!organizationId || !userId) throw new Error(translate('recurringInvoices.noSession'))
        const row = { ...schedule, organization_id: organizationId, created_by: userId }
        // `addOnce` gets the insert and, as a second way, an update of the row with the same id.
        // The update takes `schedule` and not `row`, so it leaves organisation and author as they
        // are.
        await addOnce(table().insert(row), () => table().update(schedule).eq('id', schedule.id), row)
      } catch (error) {
        fail(error)
        return false
      }
      notify.success(translate('recurringInvoices.created'))
      // Not waited for, so the form can close at once while the list is still loading.
      void renew()
      return true
    },
    // The list is read again after a failure too, so that the switch shows what is really stored.
    // The promise ends only after that.
    toggleActive: async (id: string, is_active: boolean) => {
      try {
        await fetchData(table().update({ is_active, updated_at: new Date().toISOString() }).eq('id', id))
      } catch (error) {
        fail(error)
      }
      await renew()
    },
    deleteRecurring: async (id: string) => {
      try {
        await fetchData(table().delete().eq('id', id))
        notify.success(translate('recurringInvoices.deleted'))
      } catch (error) {
        fail(error)
      }
      await renew()
    },
  }
}

/** What became of a schedule on its days, the newest first. */
export const useRecurringHistory = (scheduleId: string, limit: number) =>
  useQuery({
    queryKey: ['recurring-invoice-history', scheduleId, limit],
    // The limit is part of the key, so asking for older entries is a new query. `keepPreviousData`
    // leaves the rows already read on screen until the longer list arrives, instead of an empty
    // loading state.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('recurring_invoice_history')
          .select([
            'id',
            'generation_date',
            'status',
            'error_message',
            { 'invoice:invoices': ['id', 'invoice_number', 'amount_gross', 'deposit_amount', 'currency_code'] },
          ])
          .eq('recurring_invoice_id', scheduleId)
          .order('generation_date', 'desc')
          .order('created_at', 'desc')
          .limit(limit),
      ),
    placeholderData: keepPreviousData,
  })

/** The patterns that may number these invoices. */
export const useNumberingPatterns = (branchId: string, type: InvoiceType) =>
  useQuery({
    queryKey: ['invoice-patterns-branch', branchId, type],
    // Filters by branch and invoice type, both in the key, so another branch or type gets a list
    // of its own. The oldest pattern comes first.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('invoice_patterns')
          .select(['id', 'name', 'pattern'])
          .eq('branch_id', branchId)
          .eq('invoice_type', type)
          .order('created_at'),
      ),
  })
