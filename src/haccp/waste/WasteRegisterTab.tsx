/*
 * Lists the waste records of a branch for the chosen period, with totals and a chart of the
 * reasons above them. The view is shared by the query and the Register, and the loaded records
 * feed both the list and Totals. Codes for types, reasons, units and disposal methods are turned
 * into words by labelOf. Totals leaves the sums to totalsOf and only works out percentages and
 * layout.
 */
import { formatMoment, shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import {
  Chart,
  Facts,
  Figures,
  More,
  Stat,
  formatAmount,
  formatMoney,
  formatNumber,
  type Column,
  useIsWide,
} from '@/core/ui'
import { useRegisterView } from '../registers/period'
import { Register } from '../registers/Register'
import { useRegisterWrites } from '../registers/useRegisterWrites'
import { totalsOf } from './totals'
import { useWasteRecords, wasteKey, type WasteRecord } from './useWasteRecords'
import { disposalMethods, labelOf, wasteReasons, wasteTypes, wasteUnits } from './wasteForm'
import { WasteForm } from './WasteForm'

/** What the branch threw away, why, and what it cost. */
export default function WasteRegisterTab({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  // Shared by the query and the Register, so that the period on the controls is also the one
  // loaded.
  const view = useRegisterView()
  const records = useWasteRecords(branchId, view)
  const { remove } = useRegisterWrites('haccp_waste_records', wasteKey)
  // Used by the column and by the details, so a quantity reads the same in both.
  const amountOf = ({ quantity, unit }: WasteRecord) => `${formatNumber(quantity)} ${labelOf(wasteUnits, unit, t)}`

  // In the value column both null and 0 show a dash, as neither tells of a loss.
  const columns: Column<WasteRecord>[] = [
    { key: 'date', head: t('common.date'), phone: 'meta', cell: ({ record_date }) => formatMoment(record_date) },
    { key: 'product', head: t('haccp.product'), phone: 'title', cell: ({ product_name }) => product_name },
    { key: 'type', head: t('haccp.type'), cell: ({ waste_type }) => labelOf(wasteTypes, waste_type, t) },
    { key: 'quantity', head: t('haccp.quantity'), number: true, phone: 'sum', cell: amountOf },
    { key: 'reason', head: t('haccp.reason'), phone: 'meta', cell: ({ reason }) => labelOf(wasteReasons, reason, t) },
    { key: 'value', head: t('haccp.value'), money: true, cell: ({ estimated_value }) => estimated_value || '—' },
  ]
  // Rows that begin with a condition are left out when there is nothing to tell. The value row
  // stays, with null when the estimate is missing or 0.
  const details = (record: WasteRecord) => {
    // The name of the linked contractor goes before the company written as text, which is used
    // only when there is no such name.
    const collector = record.contractor_name ?? record.disposal_company
    return (
      <Facts
        facts={[
          [t('common.date'), formatMoment(record.record_date)],
          [t('haccp.type'), labelOf(wasteTypes, record.waste_type, t)],
          [t('haccp.quantity'), amountOf(record)],
          [t('haccp.value'), record.estimated_value ? formatMoney(record.estimated_value) : null],
          [t('haccp.reason'), labelOf(wasteReasons, record.reason, t)],
          Boolean(record.reason_details) && [t('haccp.reasonDetails'), record.reason_details],
          [t('haccp.disposalMethod'), record.disposal_method && labelOf(disposalMethods, record.disposal_method, t)],
          collector !== null && [t('haccp.disposalCompany'), collector],
          Boolean(record.disposal_document_number) && [t('haccp.documentNumber'), record.disposal_document_number],
          Boolean(record.product_batch) && [t('haccp.batch'), record.product_batch],
          record.expiry_date !== null && [t('haccp.expiryDate'), shortDay(record.expiry_date)],
          Boolean(record.notes) && [t('common.notes'), record.notes],
        ]}
      />
    )
  }
  // Totals are drawn only once records have arrived and there is at least one, so an empty period
  // shows just the text for an empty list.
  return (
    <Register
      name={t('haccp.wasteRegister')}
      countKey="haccp.entriesInPeriod"
      newLabel={t('haccp.addWasteEntry')}
      newTitle={t('haccp.wasteEntry')}
      editTitle={t('haccp.editRecord')}
      empty={t('haccp.noWasteRecords')}
      about={t('haccp.wasteDescription')}
      view={view}
      from={records}
      columns={columns}
      titleOf={({ product_name }) => product_name}
      details={details}
      form={(record, onDone) => <WasteForm branchId={branchId} record={record} onDone={onDone} />}
      onRemove={({ id }) => remove(id)}
    >
      {records.data && records.data.length > 0 && <Totals records={records.data} />}
    </Register>
  )
}

/** What the entries below come to. */
function Totals({ records }: { records: WasteRecord[] }) {
  const { t } = useLanguage()
  const isWide = useIsWide('48rem')
  // Kilograms leave out what is counted in other units, but the quantities of the reasons do not:
  // 3 kg and 2 l of the same reason come to 5 there.
  const { kilograms, value, reasons } = totalsOf(records)
  // The whole against which each reason is measured, added up as bare numbers from all units.
  const all = reasons.reduce((sum, { quantity }) => sum + quantity, 0)
  // With quantities of 10 and 3 the whole is 13, and the labels say 77% and 23%. Each share is
  // rounded by itself, so three equal reasons show 33% each and come to 99%. If all quantities are
  // 0, dividing by 1 instead gives 0% and not NaN. The chart hides its own title on a narrow
  // screen, where the section around it already carries the same one.
  const chart = (
    <Chart
      kind="shares"
      title={t('haccp.lossReasons')}
      hideTitle={!isWide}
      height={140}
      x="reason"
      series={[{ key: 'quantity', name: t('haccp.quantity') }]}
      data={reasons.map(({ reason, quantity }) => ({
        reason: `${labelOf(wasteReasons, reason, t)} (${Math.round((quantity / (all || 1)) * 100)}%)`,
        quantity,
      }))}
    />
  )
  // The same chart element stands beside the figures on a wide screen and inside a foldable
  // section on a narrow one.
  return (
    <div className="mt-3 mb-6 grid items-start gap-6 lg:grid-cols-[minmax(0,1fr)_22rem]">
      <Figures lead>
        <Stat
          label={t('haccp.estimatedLoss')}
          value={
            <span className="whitespace-nowrap">
              {formatAmount(value)} <small>zł</small>
            </span>
          }
          note={t('haccp.lostProductsValue')}
          hero
        />
        <Stat
          label={t('haccp.totalQuantity')}
          value={formatNumber(kilograms)}
          unit="kg"
          note={t('haccp.inSelectedPeriod')}
        />
        <Stat label={t('haccp.numberOfEntries')} value={records.length} note={t('haccp.wasteRegistrations')} />
      </Figures>
      {isWide ? (
        chart
      ) : (
        <More title={t('haccp.lossReasons')} late>
          {chart}
        </More>
      )}
    </div>
  )
}
