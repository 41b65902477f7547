/*
 * Holds the values of the expense form and the rules they must pass, and turns stored rows into
 * entries and entries into a record to save. newExpense or entriesOf gives the starting values,
 * expenseSchema checks them, and recordOf takes the checked output. Lines and splits pass the
 * object part of the schema as they are and are judged in its last step, where the totals are
 * known.
 */
import type { UseFormReturn } from 'react-hook-form'
import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { getPolishToday } from '@/core/dates'
import { translate } from '@/core/texts'
import { type Draft, optionalText } from '@/core/ui'
import { isPaid } from '../shared/payment'
import { type BranchSplit, newSplit, validateBranchSplits } from '../shared/splits/splits'
import { type ExpenseLine, faultOf, isEmptyLine, newLine, percentOf, totalsOf } from './lines/expenseLine'

const text = () => z.string().nullable()

export const expenseSchema = z
  .object({
    contractor_id: text(),
    invoice_number: optionalText(),
    expense_date: text(),
    payment_due_date: text(),
    expense_type: z.custom<Row<'expenses'>['expense_type']>(),
    branch_id: text(),
    category_id: text(),
    payment_status: z.custom<Row<'expenses'>['payment_status']>(),
    cash_register_id: text(),
    payment_date: text(),
    vehicle_id: text(),
    is_temporary_vehicle: z.boolean(),
    temporary_vehicle_plate: optionalText(),
    expense_vehicle_type: z.custom<Row<'expenses'>['expense_vehicle_type']>(),
    notes: optionalText(),
    items: z.array(z.custom<ExpenseLine>()),
    is_split: z.boolean(),
    splits: z.array(z.custom<BranchSplit>()),
  })
  .superRefine((expense, context) => {
    // With a message the issue shows that text; without one it carries an empty input and leaves
    // the wording to zod's error map.
    const refuse = (name: keyof typeof expense, message?: string) =>
      context.addIssue({ code: 'custom', path: [name], input: message ? expense : '', message })
    for (const name of ['invoice_number', 'expense_date'] as const) if (!expense[name]) refuse(name)
    // A divided expense has no branch or category of its own, so they are asked for only here, and
    // the splits are checked for theirs below.
    if (!expense.is_split) for (const name of ['branch_id', 'category_id'] as const) if (!expense[name]) refuse(name)
    // The status tak_gotowka is the one paid status that passes without a date.
    if (isPaid(expense.payment_status) && expense.payment_status !== 'tak_gotowka' && !expense.payment_date)
      refuse('payment_date')

    const wrong = expense.items.findIndex(faultOf)
    if (expense.items.every(isEmptyLine)) refuse('items', translate('expenses.addItemWithAmount'))
    else if (wrong >= 0) refuse('items', translate('expenseItems.wrongLine', { n: wrong + 1 }))
    else if (expense.is_split) {
      const verdict = validateBranchSplits(expense.splits, totalsOf(expense.items).gross, { requireCategory: true })
      if (!verdict.valid) refuse('splits', verdict.reason)
    }
  })

export type ExpenseFormValues = z.input<typeof expenseSchema>
export type ExpenseEntries = z.output<typeof expenseSchema>
export type ExpenseForm = UseFormReturn<ExpenseFormValues, unknown, ExpenseEntries>

/** The category of vehicles' costs, which every branch keeps. */
export const CAR_CATEGORY = 'Samochód'

export const noVehicle = {
  vehicle_id: null,
  is_temporary_vehicle: false,
  temporary_vehicle_plate: null,
  expense_vehicle_type: null,
}

export const newExpense = (branch_id: string | null): Draft<ExpenseFormValues> => ({
  contractor_id: null,
  invoice_number: null,
  expense_date: getPolishToday(),
  payment_due_date: null,
  expense_type: 'faktura',
  branch_id,
  category_id: null,
  payment_status: 'nie_oplacone',
  cash_register_id: null,
  payment_date: null,
  ...noVehicle,
  notes: null,
  items: [newLine()],
  is_split: false,
  splits: [],
})

export interface StoredExpense {
  expense: Row<'expenses'> & {
    cash_registers: Pick<Row<'cash_registers'>, 'id' | 'name' | 'current_balance'> | null
    vehicles: Pick<Row<'vehicles'>, 'id' | 'brand' | 'model' | 'license_plate'> | null
  }
  items: Row<'expense_items'>[]
  splits: Row<'expense_branch_splits'>[]
}

/**
 * The row is spread with its joined tables; z.object drops keys it does not name, so they are gone
 * from the checked output. The rate becomes text here and goes through percentOf on saving. An
 * expense without items gets one line made with the expense's own id, so a repeated call passes
 * the same id.
 */
export const entriesOf = ({ expense, items, splits }: StoredExpense): ExpenseFormValues => ({
  ...expense,
  items: items.length
    ? items.map(({ id, description, vat_rate, amount_net, amount_vat, amount_gross }) => ({
        id,
        description: description ?? '',
        vat_rate: String(vat_rate),
        amount_net,
        amount_vat,
        amount_gross,
      }))
    : [newLine({ id: expense.id })],
  splits: splits.map(({ id, branch_id, category_id, amount_gross, percentage, attributed_month }) =>
    newSplit({ id, branch_id, category_id, amount_gross, percentage, attributed_month }),
  ),
})

/** The entries as they are saved. A split names the branch and the category itself. */
export function recordOf({ items, is_split, splits, branch_id, category_id, ...columns }: ExpenseEntries) {
  // For a divided expense the keys branch_id and category_id are left out altogether, not set to
  // null. Line ids and empty lines are dropped, and splits still held by an undivided expense give
  // way to an empty list.
  return {
    ...columns,
    ...(!is_split && { branch_id, category_id }),
    items: items
      .filter((line) => !isEmptyLine(line))
      .map(({ description, vat_rate, amount_net, amount_vat, amount_gross }) => ({
        description,
        vat_rate: percentOf(vat_rate),
        amount_net,
        amount_vat,
        amount_gross,
      })),
    splits: is_split
      ? splits.map((split) => ({
          branch_id: split.branch_id,
          category_id: split.category_id,
          amount_gross: split.amount_gross,
          percentage: split.percentage,
          attributed_month: split.attributed_month,
        }))
      : [],
  }
}
