/*
 * Carries a fiscal report from the choice of a day to its confirmation. Opening or changing the
 * day first reads the registers, and only their arrival changes the entry that the form shows.
 * Submitting stores the photo, then sends the confirmation for the entry's day, and at the end
 * closes the form and marks the affected queries as stale. Failures end in a toast and leave the
 * entry as it was.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { useAuth } from '@/auth'
import { backendClient } from '@/core/client/backendClient'
import { getBusinessDate } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import { toast } from '@/core/ui'
import { type FiscalConfirmationInput, type RegisterToConfirm, storeReportPhoto } from '@/pos/fiscal'

/** The registers of a branch whose fiscal report of a day somebody still has to confirm. */
export const readUnconfirmed = (branchId: string, day: string) =>
  fetchRows(
    backendClient.call('get_registers_needing_fiscal_confirmation', { p_branch_id: branchId, p_report_date: day }),
  )

/** The entry of a printed fiscal report for any day; each opening confirms the first of the registers that are read for it. */
export function useManualReport<Register extends RegisterToConfirm>(
  readRegisters: (day: string) => Promise<readonly Register[]>,
) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const { user } = useAuth()
  const organizationId = useOrganization().currentOrganization?.id
  // the day and its registers change together, once they have been read
  const [entry, setEntry] = useState({ turn: 0, isOpen: false, day: '', registers: [] as readonly Register[] })
  // Only the flag changes; day, registers and turn stay, so the form keeps its content and its key
  // while it closes.
  const close = () => setEntry((now) => ({ ...now, isOpen: false }))
  // The error's own text comes first, the given key only when there is none.
  const tellFailure = (error: unknown, otherwise: TextKey) =>
    void toast({
      title: t('fiscalReports.failed'),
      description: failureText(error) || t(otherwise),
      variant: 'destructive',
    })

  // Serves both the opening and a change of day. An opening raises the turn and opens the form; a
  // change of day does neither, so a form that was closed while its registers were being read
  // stays closed. From turn 1, another day keeps 1 and the next opening makes 2.
  const load = async (day: string, isOpening: boolean) => {
    try {
      const registers = await readRegisters(day)
      // Without registers the entry is not touched: an opening does not open, and a change of day
      // leaves the former day and its registers in place.
      if (registers.length === 0)
        return void toast({ title: t('fiscalReports.noRegisters'), description: t('fiscalReports.noneOfDay') })
      setEntry((now) => ({ turn: now.turn + (isOpening ? 1 : 0), isOpen: isOpening || now.isOpen, day, registers }))
    } catch (error) {
      console.error('Error fetching registers for manual fiscal report:', error)
      tellFailure(error, 'fiscalReports.notRead')
    }
  }

  const submission = useMutation({
    mutationFn: async (input: FiscalConfirmationInput) => {
      // The organisation can be asserted because submit turns back without one. The day is the
      // entry's, the same that its registers were read for.
      const place = { organizationId: organizationId!, registerId: input.cashRegisterId, day: entry.day }
      // The photo goes first because the confirmation carries the result of storing it. If storing
      // fails, the report is still confirmed, with null in its place.
      const photo = input.photoFile
        ? await storeReportPhoto(place, input.photoFile).catch((error) => {
            console.error('Photo of a fiscal report was not stored:', error)
            return null
          })
        : null
      await fetchData(
        backendClient.call('submit_fiscal_report_confirmation', {
          p_cash_register_id: input.cashRegisterId,
          p_report_date: entry.day,
          p_fiscal_amount: input.fiscalAmount,
          p_discrepancy_reason: input.discrepancyReason || null,
          p_photo_url: photo,
        }),
      )
      // Tells a lost photo from one that was never given: a file that ended in null makes this
      // true, no file at all makes it false.
      return { isPhotoMissing: Boolean(input.photoFile) && photo === null }
    },
  })
  // The form learns from the result whether the report was saved. Without an organisation or a
  // user it gets false and no toast is shown.
  const submit = async (input: FiscalConfirmationInput): Promise<boolean> => {
    if (!organizationId || !user) return false
    try {
      const { isPhotoMissing } = await submission.mutateAsync(input)
      toast(
        isPhotoMissing
          ? { title: t('fiscalReports.saved'), description: t('fiscalReports.photoNotSaved'), variant: 'destructive' }
          : { title: t('fiscalReports.saved'), description: t('fiscalReports.confirmed') },
      )
      close()
      // Not awaited, so the form need not wait for lists to be read again. The key matches every
      // query that begins with it.
      void queryClient.invalidateQueries({ queryKey: ['fiscal-reports-list'] })
      // the till asks for the reports of yesterday until it knows
      void queryClient.invalidateQueries({ queryKey: ['fiscal-report-confirmation'] })
      return true
    } catch (error) {
      console.error('Error submitting manual fiscal report:', error)
      tellFailure(error, 'fiscalReports.notSaved')
      return false
    }
  }
  return {
    ...entry,
    close,
    // The default day is worked out at each call, not when the hook renders. A click handler has
    // to wrap this call, or the event would arrive as the day.
    begin: (day = getBusinessDate()) => load(day, true),
    changeDay: (day: string) => void load(day, false),
    submit,
    isSubmitting: submission.isPending,
  }
}
