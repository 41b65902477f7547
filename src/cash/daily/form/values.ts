/*
 * Converts a daily report between its stored rows and the flat values of the form, and works out
 * what has changed. valuesOf turns a stored report into form values, changesBetween takes the
 * difference of two sets of values, and withChanges lays such a difference over another set, so
 * that edits made in parallel can be merged. isStoredAs builds on the first two to recognise a
 * report that was already saved. Nothing here alters its arguments: each function returns new
 * objects.
 */
import { DELIVERY_PLATFORMS, type DeliveryPlatform } from '@/core/constants'
import type { Row } from '@/core/client/tables'
import { changesOf } from '@/core/ui'

/** What somebody types into a report; an empty field is null. */
export interface DailyReportFormValues {
  branch_id: string | null
  report_date: string | null
  station_id: string | null
  cash_register_id: string | null
  fiscal_report_amount: number | null
  cancelled_receipts_count: number | null
  cancelled_receipts_amount: number | null
  cancelled_receipts_reason: string | null
  card_terminal_amount: number | null
  packaging_deposits_amount: number | null
  other_payments_amount: number | null
  pos_sales_amount: number | null
  pos_fiscal_match: boolean | null
  notes: string | null
  /**
   * Keyed by platform, so a platform can be missing as well as null; isStoredAs treats both as
   * empty.
   */
  sales: Partial<Record<DeliveryPlatform, number | null>>
  /** of the platform "other" */
  other_name: string | null
  /** pieces by face value */
  counts: Partial<Record<string, number | null>>
}

/**
 * A shared constant. A plain spread of it would still share the sales and counts objects, so
 * change it through withChanges, which copies both.
 */
export const emptyReport: DailyReportFormValues = {
  branch_id: null,
  report_date: null,
  station_id: null,
  cash_register_id: null,
  fiscal_report_amount: null,
  cancelled_receipts_count: null,
  cancelled_receipts_amount: null,
  cancelled_receipts_reason: null,
  card_terminal_amount: null,
  packaging_deposits_amount: null,
  other_payments_amount: null,
  pos_sales_amount: null,
  pos_fiscal_match: null,
  notes: null,
  sales: {},
  other_name: null,
  counts: {},
}

/**
 * The row together with its child rows, limited to the columns that the query for a stored report
 * selects; a column needed here has to be added there too.
 */
type Stored = Row<'daily_reports'> & {
  daily_report_delivery_sales: Pick<Row<'daily_report_delivery_sales'>, 'platform' | 'platform_name' | 'amount'>[]
  daily_report_denominations: Pick<Row<'daily_report_denominations'>, 'denomination' | 'quantity'>[]
}

/**
 * A 0 in most amounts becomes null, as the column cannot tell it from an empty field.
 * pos_sales_amount is passed on as it is, so a day with 0 sales there stays a known 0. The child
 * rows become objects keyed by platform and by face value: a row of 0.1 with quantity 3 gives {
 * '0.1': 3 }.
 */
export function valuesOf(report: Stored): DailyReportFormValues {
  const { daily_report_delivery_sales: sales, daily_report_denominations: counts } = report
  return {
    branch_id: report.branch_id,
    report_date: report.report_date,
    station_id: report.station_id,
    cash_register_id: report.cash_register_id,
    fiscal_report_amount: report.fiscal_report_amount || null,
    cancelled_receipts_count: report.cancelled_receipts_count || null,
    cancelled_receipts_amount: report.cancelled_receipts_amount || null,
    cancelled_receipts_reason: report.cancelled_receipts_reason,
    card_terminal_amount: report.card_terminal_amount || null,
    packaging_deposits_amount: report.packaging_deposits_amount || null,
    other_payments_amount: report.other_payments_amount || null,
    pos_sales_amount: report.pos_sales_amount,
    pos_fiscal_match: report.pos_fiscal_match,
    notes: report.notes || null,
    sales: Object.fromEntries(sales.map(({ platform, amount }) => [platform, amount])),
    other_name: sales.find(({ platform }) => platform === 'other')?.platform_name ?? null,
    counts: Object.fromEntries(counts.map(({ denomination, quantity }) => [denomination, quantity])),
  }
}

/** What differs, in amounts and counts each entry by itself: nothing undoes what somebody else typed meanwhile. */
export function changesBetween(before: DailyReportFormValues, now: DailyReportFormValues) {
  // sales and counts are taken out because they would come as whole objects and overwrite entries
  // of others; below they only tell whether a comparison entry by entry is needed.
  const { sales, counts, ...plain } = changesOf(before, now)
  const changes: Partial<DailyReportFormValues> = plain
  // An entry that is gone from the newer side is filled in as null, so that its removal is seen: {
  // uber: 10 } against {} gives { uber: null }.
  const among = <Entries extends object>(one: Entries, other: Entries) =>
    changesOf<Entries>(one, { ...Object.fromEntries(Object.keys(one).map((key) => [key, null])), ...other })
  const changedSales = sales && among(before.sales, now.sales)
  // An empty object is left out, since isStoredAs counts the keys of the result and would take it
  // for a difference.
  if (changedSales && Object.keys(changedSales).length) changes.sales = changedSales
  const changedCounts = counts && among(before.counts, now.counts)
  if (changedCounts && Object.keys(changedCounts).length) changes.counts = changedCounts
  // the name goes with the amount that it belongs to
  if (changes.sales && 'other' in changes.sales) changes.other_name = now.other_name
  return changes
}

/**
 * Merges sales and counts entry by entry, while other fields are replaced. A null in the changes
 * wins over the old value, which is how an emptied field gets through.
 */
export const withChanges = (
  values: DailyReportFormValues,
  changes: Partial<DailyReportFormValues>,
): DailyReportFormValues => ({
  ...values,
  ...changes,
  sales: { ...values.sales, ...changes.sales },
  counts: { ...values.counts, ...changes.counts },
})

/**
 * The fields in which isStoredAs takes 0 for empty, and of which one that is not null is enough
 * for isBegun. A new amount that is stored in this way belongs here and in valuesOf.
 */
const amounts = [
  'fiscal_report_amount',
  'card_terminal_amount',
  'packaging_deposits_amount',
  'other_payments_amount',
  'cancelled_receipts_amount',
  'cancelled_receipts_count',
] as const

/** Whether a stored report holds all this; a 0 is stored like an empty field. */
export function isStoredAs(values: DailyReportFormValues, report: Stored): boolean {
  // Drops null and 0 alike: { uber: 10, wolt: null } leaves { uber: 10 }.
  const typed = (entries: DailyReportFormValues['sales'] | DailyReportFormValues['counts']) =>
    Object.fromEntries(Object.entries(entries).filter(([, entry]) => entry))
  // Brings the typed values into the shape that valuesOf gives, or mere differences of notation
  // would count. The name of "other" is kept only beside an amount, and trimmed.
  const stored: DailyReportFormValues = {
    ...values,
    ...Object.fromEntries(amounts.map((name) => [name, values[name] || null])),
    notes: values.notes || null,
    other_name: values.sales.other ? values.other_name?.trim() || null : null,
    sales: typed(values.sales),
    counts: typed(values.counts),
  }
  // The comparison starts from the stored side, so an entry that is stored but was not typed also
  // counts as a difference.
  return Object.keys(changesBetween(valuesOf(report), stored)).length === 0
}

/** Whether a report is worth keeping; where and when, a reason or a platform's name alone are not. */
export const isBegun = (values: DailyReportFormValues): boolean =>
  amounts.some((name) => values[name] !== null) ||
  Boolean(values.notes?.trim()) ||
  DELIVERY_PLATFORMS.some(({ id }) => (values.sales[id] ?? 0) > 0) ||
  Object.values(values.counts).some((pieces) => (pieces ?? 0) > 0)
