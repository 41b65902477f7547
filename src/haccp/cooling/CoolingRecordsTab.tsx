/*
 * Shows a branch's coolings for the chosen period, running ones included. Register receives the
 * records with the same view that loaded them, and turns to the functions given here for cells,
 * details and the form. State and Duration are shared by the table and the details, so a cooling
 * is judged alike in both. The cooling rules stand above as fixed texts and take no part in that
 * judgement.
 */
import { formatMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, type Column, Facts, useNow } from '@/core/ui'
import { degrees } from '../registers/degrees'
import { useRegisterView } from '../registers/period'
import { Register } from '../registers/Register'
import { useRegisterWrites } from '../registers/useRegisterWrites'
import { timeOf } from '../registers/wallTime'
import { CoolingForm } from './CoolingForm'
import { coolingMethods, isOver, stateOf } from './coolingForm'
import { coolingKey, type CoolingRecord, useCoolingRecords } from './useCoolingRecords'

/** How the branch cooled its food after cooking, and what is cooling now. */
export default function CoolingRecordsTab({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const view = useRegisterView()
  const records = useCoolingRecords(branchId, view)
  const { remove } = useRegisterWrites('haccp_cooling_records', coolingKey)

  const columns: Column<CoolingRecord>[] = [
    { key: 'date', head: t('common.date'), phone: 'meta', cell: ({ cooling_date }) => formatMoment(cooling_date) },
    { key: 'product', head: t('haccp.product'), phone: 'title', cell: ({ product_name }) => product_name },
    {
      key: 'method',
      head: t('haccp.method'),
      // The stored method is looked up in the same map that fills the form's choices, so both use
      // one wording.
      cell: ({ cooling_method }) => t(coolingMethods, cooling_method),
    },
    {
      key: 'start',
      head: t('haccp.startTemp'),
      number: true,
      cell: ({ initial_temperature }) => degrees(initial_temperature),
    },
    {
      key: 'end',
      head: t('haccp.endTemp'),
      number: true,
      phone: 'sum',
      // Compared with null and not by truth, because 0 degrees is a real reading and must not turn
      // into a dash.
      cell: ({ final_temperature }) => (final_temperature === null ? '—' : degrees(final_temperature)),
    },
    { key: 'time', head: t('haccp.time'), number: true, cell: (record) => <Duration record={record} /> },
    { key: 'status', head: t('common.status'), phone: 'state', cell: (record) => <State record={record} /> },
  ]
  // unfinished returns a label for a cooling that is not over and false for the rest. Ending one
  // goes through the same CoolingForm as a correction, which tells the cases apart by the record
  // itself.
  return (
    <Register
      name={t('haccp.coolingRegister')}
      countKey="haccp.entriesInPeriod"
      newLabel={t('haccp.newEntry')}
      newTitle={t('haccp.coolingEntry')}
      editTitle={t('haccp.editRecord')}
      empty={t('haccp.noCoolingRecords')}
      about={t('haccp.coolingDescription')}
      view={view}
      from={records}
      columns={columns}
      titleOf={({ product_name }) => product_name}
      details={(record) => <Details record={record} />}
      form={(record, onDone) => <CoolingForm branchId={branchId} record={record} onDone={onDone} />}
      unfinished={(record) => !isOver(record) && t('haccp.endCooling')}
      onRemove={({ id }) => remove(id)}
    >
      <div className="mt-3 mb-4 text-sm text-soft">
        <b>{t('haccp.haccpCoolingRequirements')}:</b>
        <ul className="flex flex-wrap gap-x-5">
          {(['haccp.from60to21', 'haccp.from21to4', 'haccp.rapidCooling'] as const).map((rule) => (
            <li key={rule}>{t(rule)}</li>
          ))}
        </ul>
      </div>
    </Register>
  )
}

/**
 * Shows whether a cooling is fine, running or a problem. The current time from useNow goes into
 * stateOf, since a running cooling becomes a problem once its time has run out, even though
 * nothing in the record changes. Any state other than ok and running gets the wrong badge.
 */
const State = ({ record }: { record: CoolingRecord }) => {
  const { t } = useLanguage()
  const state = stateOf(record, useNow(60_000))
  if (state === 'ok') return t('haccp.ok')
  return state === 'running' ? (
    <Badge tone="wait">{t('haccp.inProgress')}</Badge>
  ) : (
    <Badge tone="wrong">{t('haccp.problem')}</Badge>
  )
}

/**
 * Prints the minutes a cooling took, in red when they exceed its own limit. With a limit of 90, 90
 * stays plain and 91 turns red. Without a limit the comparison is with Infinity, so nothing turns
 * red. This looks at time alone: a cooling that ended too warm can show plain minutes next to a
 * problem badge.
 */
const Duration = ({
  record: { time_to_cool_minutes: minutes, max_cooling_time_minutes: most },
}: {
  record: CoolingRecord
}) =>
  minutes === null ? (
    '—'
  ) : (
    <span className={minutes > (most ?? Infinity) ? 'text-red font-bold' : undefined}>{minutes} min</span>
  )

/**
 * Lists the facts of one cooling, with false in place of a row for empty readings, corrective
 * action or notes. A running cooling has no end, so its hours read like "22:00–" with the right
 * side open, and its time row says it is in progress instead of showing the dash from Duration.
 * The limit is tested against null so that 0 would still be printed.
 */
function Details({ record }: { record: CoolingRecord }) {
  const { t } = useLanguage()
  // Readings carry no id, so their place in the list serves as the key below.
  const { start_time, end_time, intermediate_readings: readings } = record
  return (
    <Facts
      facts={[
        [t('common.date'), formatMoment(record.cooling_date)],
        [t('common.status'), <State key="state" record={record} />],
        [t('haccp.initialTemp'), degrees(record.initial_temperature)],
        [
          t('haccp.finalTemp'),
          <span key="final">
            {degrees(record.final_temperature)}
            <small className="block text-soft">
              {t('haccp.atMost', { temperature: degrees(record.target_temperature) })}
            </small>
          </span>,
        ],
        [t('haccp.coolingHours'), [timeOf(start_time), timeOf(end_time) ?? ''].join('–')],
        [
          t('haccp.time'),
          record.time_to_cool_minutes === null ? t('haccp.inProgress') : <Duration key="time" record={record} />,
        ],
        [t('haccp.maxTime'), record.max_cooling_time_minutes !== null && `${record.max_cooling_time_minutes} min`],
        [t('haccp.method'), t(coolingMethods, record.cooling_method)],
        [t('haccp.batch'), record.product_batch],
        readings.length > 0 && [
          t('haccp.intermediateReadings'),
          readings.map(({ time, temp }, place) => (
            <span key={place} className="block">
              {time} {degrees(temp)}
            </span>
          )),
        ],
        Boolean(record.corrective_action) && [t('haccp.correctiveAction'), record.corrective_action],
        Boolean(record.notes) && [t('common.notes'), record.notes],
      ]}
    />
  )
}
