/*
 * Sends a manager's corrections of a shift to the backend and turns each outcome into null or a
 * text that can be shown. The writing functions all pass through problemOf, so callers test the
 * result for null instead of catching backend errors. findTakenOver only reads, and throws when
 * its query fails.
 */
import { backendClient } from '@/core/client/backendClient'
import type { Answer } from '@/core/client/connection'
import type { Row } from '@/core/client/tables'
import { failureText } from '@/core/queries'

/** Null when it was done; otherwise the backend's words for why not. */
async function problemOf(call: PromiseLike<Answer<unknown>>): Promise<string | null> {
  const { error } = await call
  if (!error) return null
  // Callers receive only the text, so the full error is kept in the console.
  console.error(error)
  // without an answer there are only the browser's own words
  return error.status === 0 ? failureText(error) : error.message
}

/**
 * Taken from the call itself, so the accepted fields follow the backend function's parameters.
 */
type Corrections = Parameters<typeof backendClient.call<'update_shift_report'>>[1]

export const correctShift = (corrections: Corrections) =>
  problemOf(backendClient.call('update_shift_report', corrections))

/** The next shift at the same register, if it began with what this one had counted. */
export async function findTakenOver(shift: Row<'pos_cashier_shifts'>) {
  // The time of the confirmed count goes before the time of closing, as the next shift is searched
  // from the moment the cash was counted.
  const counted = shift.cash_confirmed_at ?? shift.closed_at
  if (!shift.cash_register_id || shift.closing_cash === null || !counted) return null
  // Only the first shift opened after the count is looked at. If this one counted 10 and the next
  // began with 10, that row is returned; if it began with 100, the result is null, even when a
  // later shift began with 10.
  const { data, error } = await backendClient
    .from('pos_cashier_shifts')
    .select(['opened_at', 'opening_cash'])
    .eq('cash_register_id', shift.cash_register_id)
    .gt('opened_at', counted)
    .order('opened_at')
    .limit(1)
  if (error) throw error
  return data.find(({ opening_cash }) => opening_cash === shift.closing_cash) ?? null
}

export const recalculateShift = (shiftId: string) =>
  problemOf(backendClient.call('recalculate_shift_report', { p_shift_id: shiftId }))

export const deleteShift = (shiftId: string) =>
  problemOf(backendClient.call('delete_shift_report', { p_shift_id: shiftId }))

/** Ends somebody's open shift that was forgotten; nothing in it is counted. */
export const closeShiftEmpty = (shiftId: string, reason: string) =>
  problemOf(backendClient.call('admin_close_shift_empty', { p_shift_id: shiftId, p_reason: reason || null }))

/**
 * The caller supplies the id, so that a repeated attempt can carry the same one. An empty reason
 * is sent as null.
 */
export const addOperation = (
  shiftId: string,
  kind: 'cash_in' | 'cash_out',
  amount: number,
  reason: string,
  id: string,
) =>
  problemOf(
    backendClient.call('add_shift_cash_operation', {
      p_shift_id: shiftId,
      p_operation_type: kind,
      p_amount: amount,
      p_reason: reason || null,
      p_id: id,
    }),
  )

export const deleteOperation = (operationId: string) =>
  problemOf(backendClient.call('delete_shift_cash_operation', { p_operation_id: operationId }))

/**
 * A repeat with the same id is booked once, so a deposit whose answer was lost can be sent again
 * with it.
 */
export const depositToSafe = (shiftId: string, safeId: string, amount: number, id: string) =>
  problemOf(
    backendClient.call('safe_deposit_from_closed_shift', {
      p_shift_id: shiftId,
      p_safe_register_id: safeId,
      p_amount: amount,
      p_reason: 'Odprowadzenie do sejfu',
      p_id: id,
    }),
  )

export const savePhotos = (shiftId: string, attachments: Record<string, string>) =>
  problemOf(backendClient.call('update_shift_photos', { p_shift_id: shiftId, p_attachments: attachments }))
