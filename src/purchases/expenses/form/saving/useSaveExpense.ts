/*
 * Returns the function that a form calls to save an expense. Permission, required fields, a
 * possible duplicate and the question about counted stock come first, and any of them can stop the
 * save before anything is written. Then the record, the files and the goods follow in that order.
 * The result steers the form: an object holds errors to show, false stops without one, and nothing
 * means that all was done and the user is led back.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useRef } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useActionPermissions } from '@/core/permissions'
import { failureText, fetchData, isUnreached } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { changesOf, notify, type ServerErrors } from '@/core/ui'
import { askWhetherCounted } from '@/warehouse'
import { useRenewExpenses } from '../../shared/useRenewExpenses'
import { type ExpenseEntries, type ExpenseFormValues, noVehicle, recordOf } from '../expense'
import { isOther, useDuplicateQuestion } from '../head/duplicates'
import { findDuplicateExpense } from '../head/useDuplicate'
import { receivedLines, receiveExpenseToStock, type StockMappings } from '../stock/stockReceipt'
import { useWayBack } from '../useWayBack'
import { uploadExpenseAttachments } from './storeFiles'

/**
 * Saves the expense, then its files and the goods that came with it. What is not done stays in the form, which says so: saving
 * again does that, and nothing twice.
 */
export function useSaveExpense({
  id,
  organizationId,
  isNew,
  isCarCost,
  files,
  setFiles,
  mappings,
}: {
  id: string
  organizationId: string
  isNew: boolean
  /** Not known before the categories are. */
  isCarCost: boolean | undefined
  files: File[]
  setFiles: (files: File[]) => void
  mappings: StockMappings | null
}) {
  const { t } = useLanguage()
  const { canPerformAction } = useActionPermissions()
  const cache = useQueryClient()
  const renew = useRenewExpenses()
  const { goBack } = useWayBack()
  const askAboutDuplicate = useDuplicateQuestion()
  /** The goods may be in stock though no answer said so. */
  const isReceiptOpen = useRef(false)

  // A missing cash register holds up only users who could create one. While `isCarCost` is still
  // undefined, the vehicle fields are not asked for either.
  const missingIn = (entries: ExpenseEntries): ServerErrors<ExpenseFormValues> => ({
    ...(entries.payment_status === 'tak_gotowka' &&
      !entries.cash_register_id &&
      canPerformAction('cash_registers', 'create') && { cash_register_id: t('expenses.chooseCashRegisterError') }),
    ...(isCarCost && {
      ...(!entries.expense_vehicle_type && { expense_vehicle_type: t('expenses.selectVehicleExpenseTypeError') }),
      ...(entries.is_temporary_vehicle
        ? !entries.temporary_vehicle_plate && { temporary_vehicle_plate: t('expenses.enterTemporaryPlateError') }
        : !entries.vehicle_id && { vehicle_id: t('expenses.selectVehicleFromListError') }),
    }),
  })
  // The search runs only if contractor, invoice number or date make this another paper than
  // before. A search that fails counts as nothing found, so it does not block the save.
  const mayBeSaved = async (entries: ExpenseEntries, before: Partial<ExpenseEntries>) => {
    const paper = {
      contractor_id: entries.contractor_id,
      invoice_number: entries.invoice_number,
      expense_date: entries.expense_date,
    }
    if (!isOther(paper, before)) return true
    const found = await findDuplicateExpense(organizationId, id, paper).catch((error: unknown) => {
      console.error('Error checking duplicate:', error)
      return null
    })
    return !found || askAboutDuplicate(found, paper)
  }

  return async (
    entries: ExpenseEntries,
    _changes: unknown,
    before: Partial<ExpenseEntries>,
  ): Promise<ServerErrors<ExpenseFormValues> | void | false> => {
    if (!canPerformAction('expenses', isNew ? 'create' : 'edit')) {
      notify.error(t('access.noPermission'))
      return false
    }
    const missing = missingIn(entries)
    if (Object.keys(missing).length) return missing
    if (!(await mayBeSaved(entries, before))) return false
    // Without mappings there are no goods, and the question about counting below is skipped.
    const goods = receivedLines(entries.items, mappings ?? {})
    const products = goods.map(({ productId }) => productId)
    const notSaved = (error: unknown) => {
      console.error('The expense was not saved:', error)
      return {
        form: isUnreached(error) ? t('expenses.unanswered') : t('expenses.saveError', { error: failureText(error) }),
      }
    }
    // Three outcomes: true or false is handed on to the receipt, and null ends the save quietly.
    // False also stands when there are no goods to ask about.
    let wasCounted: boolean | null = false
    try {
      if (products.length) wasCounted = await askWhetherCounted(organizationId, products, entries.expense_date!)
    } catch (error) {
      // unasked, goods that were counted would be in the stock twice
      return notSaved(error)
    }
    if (wasCounted === null) return false

    // the parts of a divided expense change their categories without a look at the vehicle
    const record = recordOf(entries.is_split && isCarCost === false ? { ...entries, ...noVehicle } : entries)
    // A new expense sends its whole record, an existing one only what differs. With no difference
    // the call is left out, so a save that only has files or goods left to do goes straight on to
    // them.
    const changes = isNew ? record : changesOf(recordOf(before as ExpenseEntries), record)
    try {
      if (Object.keys(changes).length)
        await fetchData(
          backendClient.call('save_expense', { p_id: id, p_organization_id: organizationId, p_changes: changes }),
        )
    } catch (error) {
      return notSaved(error)
    }

    // Files that failed go back into the form's list, so the next save sends just those. A failure
    // here does not keep the goods from being received.
    const left = await uploadExpenseAttachments(organizationId, id, files)
    setFiles(left.map(({ file }) => file))
    const notDone = left.map(({ file, reason }) => t('expenses.fileUploadError', { name: file.name, error: reason }))
    // After a receipt that failed, the next save calls it again even if no goods are left, since
    // an empty list takes back what may have come in.
    if (goods.length || isReceiptOpen.current) {
      try {
        // Set before the call and cleared only after an answer, so a lost answer leaves it set. A
        // ref keeps it between saves without drawing the form again.
        isReceiptOpen.current = true
        await receiveExpenseToStock(organizationId, id, entries, goods, wasCounted)
        isReceiptOpen.current = false
      } catch (error) {
        console.error('The goods of the expense were not received:', error)
        const lines = goods.map(({ line }) => line.description).join(', ')
        notDone.push(lines ? t('expenses.receiptError', { lines, error: failureText(error) }) : failureText(error))
      }
      // Done after a failure too, because the stock may have changed even then.
      for (const key of [
        'inventory-products',
        'inventory-movements',
        'warehouse-products-paginated',
        'warehouse-products-for-expense',
      ])
        void cache.invalidateQueries({ queryKey: [key] })
    }
    // The expense itself is stored by now, but the user stays in the form with the list of what
    // failed, and neither `renew` nor `goBack` runs.
    if (notDone.length) return { form: [t('expenses.savedButNotAll'), ...notDone].join(' ') }
    notify.success(t(isNew ? 'expenses.expenseCreated' : 'expenses.expenseSaved'))
    void renew()
    void goBack()
  }
}
