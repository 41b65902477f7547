/*
 * Lists a branch's delivery controls in the shared `Register` and shows one of them in full. The
 * tab supplies the columns, the details, the form and the removal as functions of a record, and
 * `Register` decides when each is used. The same `view` goes to the query and to `Register`, so
 * the list and its controls stay on the same period. `Decision` is used by both the column and the
 * details, which keeps the status looking alike in both.
 */
import { Link } from 'react-router'
import { formatMoment, shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, type Column, Facts } from '@/core/ui'
import { degrees } from '../registers/degrees'
import { useRegisterView } from '../registers/period'
import { Register } from '../registers/Register'
import { useRegisterWrites } from '../registers/useRegisterWrites'
import { DeliveryForm } from './DeliveryForm'
import { decisions, organolepticStates, packagingStates, unitNames, vehicleStates } from './deliveryForm'
import { deliveriesKey, type DeliveryControl, useDeliveryControls, useHasExpense } from './useDeliveryControls'

/** What suppliers brought to the branch, and whether it was taken. */
export default function DeliveryControlTab({ branchId }: { branchId: string }) {
  const { t, count } = useLanguage()
  const view = useRegisterView()
  const records = useDeliveryControls(branchId, view)
  // Only removal happens here; `DeliveryForm` adds and changes through the same hook, and must use
  // the same table and key.
  const { remove } = useRegisterWrites('haccp_delivery_controls', deliveriesKey)

  // `phone` gives a column its part in the narrow layout.
  const columns: Column<DeliveryControl>[] = [
    { key: 'date', head: t('common.date'), phone: 'meta', cell: ({ delivery_date }) => formatMoment(delivery_date) },
    { key: 'supplier', head: t('haccp.supplier'), phone: 'title', cell: ({ supplier_name }) => supplier_name },
    { key: 'invoice', head: t('haccp.invoiceNumber'), wide: true, cell: ({ invoice_number }) => invoice_number ?? '—' },
    { key: 'products', head: t('haccp.products'), cell: ({ products }) => count(products.length, 'haccp.items') },
    {
      key: 'temperature',
      head: t('haccp.temperatureOnArrival'),
      number: true,
      phone: 'sum',
      // Compared with null because 0 degrees is a real measurement and must not turn into a dash.
      cell: ({ temperature_on_arrival: measured }) => (measured === null ? '—' : degrees(measured)),
    },
    {
      key: 'status',
      head: t('common.status'),
      phone: 'state',
      cell: ({ overall_status }) => <Decision status={overall_status} />,
    },
  ]
  return (
    <Register
      name={t('haccp.deliveryControl')}
      countKey="haccp.controlsInPeriod"
      newLabel={t('haccp.newDeliveryControl')}
      newTitle={t('haccp.deliveryControlTitle')}
      editTitle={t('haccp.editDeliveryControl')}
      empty={t('haccp.noDeliveryRecords')}
      about={t('haccp.deliveryDescription')}
      view={view}
      from={records}
      columns={columns}
      titleOf={({ supplier_name }) => supplier_name}
      details={(record) => <Details record={record} />}
      form={(record, onDone) => <DeliveryForm branchId={branchId} record={record} onDone={onDone} />}
      onRemove={({ id }) => remove(id, t('haccp.deliveryDeleted'))}
    />
  )
}

/**
 * An accepted delivery is plain text, so that only the others catch the eye: a rejected one is
 * marked as wrong, and every other status as waiting.
 */
function Decision({ status }: { status: string }) {
  const { t } = useLanguage()
  const label = t(decisions, status)
  if (status === 'accepted') return label
  return <Badge tone={status === 'rejected' ? 'wrong' : 'wait'}>{label}</Badge>
}

/**
 * Lays out one control as pairs of label and value. An entry that is false stands for a fact that
 * does not apply, such as a rejection reason on a delivery that was accepted. Optional texts are
 * wrapped in `Boolean` so that an empty or null text gives false and not itself. Others, such as
 * the driver's name, keep their label even when nothing was entered.
 */
function Details({ record }: { record: DeliveryControl }) {
  const { t } = useLanguage()
  // The invoice number links to the expenses only if an expense was found for this record;
  // otherwise it stays plain text, so the link does not lead to an empty search.
  const hasExpense = useHasExpense(record)
  const { invoice_number, products, temperature_on_arrival: measured } = record
  // Null is shown like false, as a problem. For the temperature the verdict is left out in one
  // case: nothing was measured and the temperature is still marked acceptable. A missing
  // measurement marked as not acceptable does show the problem, below the dash.
  const verdict = (isRight: boolean | null) =>
    isRight ? t('haccp.ok') : <Badge tone="wrong">{t('haccp.problem')}</Badge>
  // A product's quantity is free text, so its unit is written only when there is a quantity. Batch
  // and expiry are joined after the empty ones are filtered out, which avoids a stray comma when
  // only one is known. The key of a product is its place, as two lines may bear the same name.
  return (
    <Facts
      facts={[
        [t('common.date'), formatMoment(record.delivery_date)],
        [t('common.status'), <Decision key="status" status={record.overall_status} />],
        record.overall_status === 'rejected' && [t('haccp.rejectionReason'), record.rejection_reason],
        [
          t('haccp.invoiceNumber'),
          invoice_number && hasExpense ? (
            <Link key="invoice" to={`/dashboard/expenses?search=${encodeURIComponent(invoice_number)}`}>
              {invoice_number}
            </Link>
          ) : (
            invoice_number
          ),
        ],
        [t('haccp.driverName'), record.driver_name],
        [t('haccp.vehicleRegistration'), record.vehicle_registration],
        [t('haccp.vehicleCleanliness'), t(vehicleStates, record.vehicle_cleanliness ?? '—')],
        Boolean(record.supplier_contact) && [t('haccp.contact'), record.supplier_contact],
        [
          t('haccp.temperatureOnArrival'),
          <span key="temperature">
            {measured === null ? '—' : degrees(measured)}
            {(measured !== null || !record.temperature_acceptable) && (
              <small className="block text-soft">{verdict(record.temperature_acceptable)}</small>
            )}
          </span>,
        ],
        [t('haccp.packagingCondition'), t(packagingStates, record.packaging_condition ?? '—')],
        [t('haccp.labels'), verdict(record.labels_correct)],
        [t('haccp.expiryDates'), verdict(record.expiry_dates_valid)],
        [t('haccp.organoleptic'), t(organolepticStates, record.organoleptic_assessment ?? '—')],
        Boolean(record.organoleptic_notes) && [t('haccp.organolepticNotes'), record.organoleptic_notes],
        products.length > 0 && [
          t('haccp.products'),
          products.map(({ name, quantity, unit, batch, expiry }, place) => (
            <span key={place} className="block pb-2">
              <b>{name}</b> {quantity && `${quantity} ${t(unitNames, unit)}`}
              <small className="block text-soft">
                {[batch && `${t('haccp.batch')} ${batch}`, expiry && `${t('haccp.validTo')} ${shortDay(expiry)}`]
                  .filter(Boolean)
                  .join(', ')}
              </small>
            </span>
          )),
        ],
        Boolean(record.notes) && [t('haccp.additionalNotes'), record.notes],
      ]}
    />
  )
}
