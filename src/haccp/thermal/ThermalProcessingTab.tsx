/*
 * Lists the heat treatments of a branch for the chosen period and opens each for reading,
 * correcting or removing. One view object is shared by the query and the Register, so the period
 * picked in the list is the one that is loaded. Register lays out the page; this code gives it the
 * columns, the details and the form. Whether a treatment was good enough is read from the stored
 * temperature_acceptable and not worked out again here.
 */
import { formatMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, type Column, Facts } from '@/core/ui'
import { degrees } from '../registers/degrees'
import { useRegisterView } from '../registers/period'
import { Register } from '../registers/Register'
import { useRegisterWrites } from '../registers/useRegisterWrites'
import { timeOf } from '../registers/wallTime'
import { ThermalForm } from './ThermalForm'
import { processTypes } from './thermalForm'
import { thermalKey, type ThermalRecord, useThermalRecords } from './useThermalRecords'

/** The heat treatments of a branch: what had to be reached, and what was. */
export default function ThermalProcessingTab({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  // Must be the same object for useThermalRecords and Register, or the list and its period
  // controls would part ways.
  const view = useRegisterView()
  const records = useThermalRecords(branchId, view)
  // Uses the same thermalKey as the query above, which ties a removal to the list it concerns.
  const { remove } = useRegisterWrites('haccp_thermal_processing', thermalKey)

  // The phone values give a cell its role in the narrow layout; the target has none, and the
  // achieved temperature stands as the main figure.
  const columns: Column<ThermalRecord>[] = [
    {
      key: 'date',
      head: t('common.date'),
      phone: 'meta',
      cell: ({ processing_date }) => formatMoment(processing_date),
    },
    { key: 'product', head: t('haccp.product'), phone: 'title', cell: ({ product_name }) => product_name },
    {
      key: 'type',
      head: t('haccp.processType'),
      phone: 'meta',
      // Here t takes the table of labels and the stored key, so 'frying' is shown through
      // 'haccp.frying'.
      cell: ({ process_type }) => t(processTypes, process_type),
    },
    {
      key: 'target',
      head: t('haccp.targetTemp'),
      number: true,
      cell: ({ target_temperature }) => degrees(target_temperature),
    },
    {
      key: 'achieved',
      head: t('haccp.achievedTemp'),
      number: true,
      phone: 'sum',
      cell: ({ achieved_temperature }) => degrees(achieved_temperature),
    },
    {
      key: 'status',
      head: t('common.status'),
      phone: 'state',
      // Only a failed treatment gets a badge; a good one stays plain text, so that the failures
      // stand out.
      cell: ({ temperature_acceptable }) =>
        temperature_acceptable ? t('haccp.ok') : <Badge tone="wrong">{t('haccp.belowNorm')}</Badge>,
    },
  ]
  return (
    <Register
      name={t('haccp.thermalProcessing')}
      countKey="haccp.entriesInPeriod"
      newLabel={t('haccp.newEntry')}
      newTitle={t('haccp.thermalProcessingEntry')}
      editTitle={t('common.edit')}
      empty={t('haccp.noThermalRecords')}
      about={t('haccp.thermalDescription')}
      view={view}
      from={records}
      columns={columns}
      titleOf={({ product_name }) => product_name}
      details={(record) => <Details record={record} />}
      form={(record, onDone) => <ThermalForm branchId={branchId} record={record} onDone={onDone} />}
      onRemove={({ id }) => remove(id)}
    />
  )
}

/**
 * Facts that are false are conditional rows, while the other rows are passed on even when their
 * value is null. A processing time of 0 is treated like a missing one and gives null instead of "0
 * min".
 */
function Details({ record }: { record: ThermalRecord }) {
  const { t } = useLanguage()
  // The row with the times needs both of them: 10:00 and 10:45 are joined as 10:00–10:45, but a
  // start without an end gives no row.
  const times = [timeOf(record.start_time), timeOf(record.end_time)]
  return (
    <Facts
      facts={[
        [t('common.date'), formatMoment(record.processing_date)],
        times.every(Boolean) && [t('haccp.time'), times.join('–')],
        [
          t('common.status'),
          record.temperature_acceptable ? t('haccp.ok') : <Badge tone="wrong">{t('haccp.problem')}</Badge>,
        ],
        [t('haccp.processType'), t(processTypes, record.process_type)],
        [t('haccp.processingTime'), record.processing_time_minutes ? `${record.processing_time_minutes} min` : null],
        [t('haccp.batch'), record.product_batch],
        [t('haccp.initialTemp'), degrees(record.initial_temperature)],
        [
          t('haccp.achievedTemp'),
          <span key="achieved">
            {degrees(record.achieved_temperature)}
            <small className="block text-soft">
              {t('haccp.atLeast', { temperature: degrees(record.target_temperature) })}
            </small>
          </span>,
        ],
        [t('haccp.coreTemp'), degrees(record.core_temperature)],
        [t('haccp.equipmentUsed'), record.equipment_used],
        Boolean(record.corrective_action) && [t('haccp.correctiveAction'), record.corrective_action],
        Boolean(record.notes) && [t('common.notes'), record.notes],
      ]}
    />
  )
}
