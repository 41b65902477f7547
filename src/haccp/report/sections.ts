/*
 * Turns the loaded records of the HACCP registers into the numbered tables of the paper report,
 * worded in Polish whatever language the page uses. columnsOf says for each register how a record
 * becomes cells, and sectionOf runs those cell functions over the records in order. Which records
 * stand out is decided by ruleOf, the same rule that the summary counts by, so the page and the
 * paper agree. sectionsOf comes first in the flow: it drops registers that were not chosen or hold
 * no records, so sectionOf can rely on its data being there.
 */
import { formatMoment, shortDay, toPolishDay } from '@/core/dates'
import type { PaperColumn, PaperRecord, PaperRegister } from '@/core/documents'
import { inPolish, type TextKey } from '@/core/texts'
import { formatMoney, formatNumber } from '@/core/ui'
import { pause } from '@/core/waiting'
import { stateOf } from '../cooling/coolingForm'
import { actionSources } from '../documents/corrective/correctiveForm'
import { protocolTypes } from '../pests/protocolForm'
import { degrees } from '../registers/degrees'
import { processTypes } from '../thermal/thermalForm'
import { disposalMethods, labelOf, wasteReasons, wasteUnits } from '../waste/wasteForm'
import {
  type HaccpReportData,
  type ReportRecord,
  type ReportRegister,
  reportNames,
  reportRegisters,
} from './reportData'
import { ruleOf } from './summary'

/** A column of a register: the key of its name, its cell, or the key of that, and its width in millimetres. */
interface ReportColumn<Name extends ReportRegister> extends PaperColumn {
  /**
   * A key and not yet a word: sectionOf translates it when it builds the finished columns.
   */
  title: TextKey
  cell: (record: ReportRecord<Name>) => string | false | null
  /** Left out where no record has anything to say. */
  rare?: boolean
}

/** Of the devices on which temperatures are taken. */
const deviceTypes: Record<string, string> = {
  fridge: 'Lodówka',
  freezer: 'Zamrażarka',
  cold_room: 'Chłodnia',
  room: 'Chłodnia',
  display_case: 'Witryna chłodnicza',
  manual: 'Pomiar ręczny',
  other: 'Inne',
}
/**
 * The maps of deliveries, cleaning and actions each leave out one value, whose word the column
 * hands to inPolish as the last argument: here rejected, further down emergency, unsatisfactory
 * and verified.
 */
const deliveryStates = {
  accepted: 'common.accepted',
  accepted_with_remarks: 'common.acceptedWithRemarks',
} as const
const cleaningTypes = {
  routine: 'common.routine',
  deep_cleaning: 'common.deepCleaning',
  disinfection: 'common.disinfection',
} as const
const cleaningStates = {
  satisfactory: 'common.satisfactory',
  needs_improvement: 'common.needsImprovement',
} as const
/**
 * The keys are the results of stateOf, so a new cooling state needs an entry here before the
 * column compiles.
 */
const coolingStates = { ok: 'haccp.ok', running: 'common.inProgress', problem: 'common.exceeded' } as const
const actionStates = {
  open: 'common.open',
  in_progress: 'common.inProgress',
  completed: 'common.completed',
} as const

/**
 * Compares with null because 0 degrees is a real reading and must not turn into a dash.
 */
const measured = (temperature: number | null) => temperature !== null && degrees(temperature)
/**
 * For columns that hold an instant: the Polish day is worked out first, since late in the evening
 * the day in UTC can still be the one before. Plain days go to shortDay directly.
 */
const dayOf = (instant: string) => shortDay(toPolishDay(instant))
const yesNo = (is: boolean) => (is ? 'common.yes' : 'common.no')

/**
 * The mapped type asks for an entry per register, so a new register does not compile until its
 * columns are written. Each list gives a width to all its columns but one.
 */
const columnsOf: { [Name in ReportRegister]: ReportColumn<Name>[] } = {
  temperature: [
    { title: 'common.date', width: 28, cell: ({ reading_time }) => formatMoment(reading_time) },
    {
      title: 'haccp.paperDeviceType',
      width: 30,
      // A type without a Polish name is printed as it is stored, so an unknown value stays
      // visible; null passes through and becomes a dash.
      cell: ({ device_type }) => device_type && (deviceTypes[device_type] ?? device_type),
    },
    { title: 'haccp.paperDeviceName', width: 40, cell: ({ device_name }) => device_name },
    { title: 'common.location', cell: ({ location_name }) => location_name ?? '' },
    { title: 'common.temperature', width: 18, money: true, cell: ({ temperature }) => measured(temperature) },
    { title: 'common.action', width: 42, rare: true, cell: ({ corrective_action }) => corrective_action ?? '' },
  ],
  delivery: [
    { title: 'common.date', width: 26, cell: ({ delivery_date }) => formatMoment(delivery_date) },
    { title: 'common.supplier', width: 36, cell: ({ supplier_name }) => supplier_name },
    { title: 'common.documentNumber', width: 26, cell: ({ invoice_number }) => invoice_number },
    { title: 'common.temperature', width: 20, cell: ({ temperature_on_arrival }) => measured(temperature_on_arrival) },
    {
      title: 'common.status',
      width: 30,
      cell: ({ overall_status }) => inPolish(deliveryStates, overall_status, inPolish('common.rejected')),
    },
    {
      title: 'common.notes',
      // the form keeps the reason of a delivery that was accepted after all, and no longer shows it
      cell: ({ overall_status, rejection_reason, notes }) =>
        [overall_status === 'rejected' && rejection_reason, notes].filter(Boolean).join('; ') || null,
    },
  ],
  cleanliness: [
    { title: 'common.date', width: 26, cell: ({ cleaning_date }) => formatMoment(cleaning_date) },
    { title: 'common.area', width: 36, cell: ({ area_name }) => area_name },
    {
      title: 'common.type',
      width: 32,
      cell: ({ cleaning_type }) => inPolish(cleaningTypes, cleaning_type, inPolish('common.emergency')),
    },
    { title: 'common.hygiene', width: 14, cell: ({ staff_hygiene_check }) => inPolish(yesNo(staff_hygiene_check)) },
    {
      title: 'common.status',
      width: 30,
      cell: ({ overall_status }) => inPolish(cleaningStates, overall_status, inPolish('common.unsatisfactory')),
    },
    { title: 'common.actions', cell: ({ corrective_actions }) => corrective_actions },
  ],
  thermal: [
    { title: 'common.date', width: 26, cell: ({ processing_date }) => formatMoment(processing_date) },
    { title: 'common.product', width: 36, cell: ({ product_name }) => product_name },
    { title: 'common.type', width: 20, cell: ({ process_type }) => inPolish(processTypes, process_type) },
    { title: 'common.required', width: 18, cell: ({ target_temperature }) => measured(target_temperature) || '' },
    { title: 'common.achieved', width: 18, cell: ({ achieved_temperature }) => measured(achieved_temperature) },
    {
      title: 'common.status',
      width: 22,
      cell: ({ temperature_acceptable }) => inPolish(temperature_acceptable ? 'haccp.ok' : 'common.belowThreshold'),
    },
    { title: 'common.action', cell: ({ corrective_action }) => corrective_action },
  ],
  cooling: [
    { title: 'common.date', width: 26, cell: ({ cooling_date }) => dayOf(cooling_date) },
    { title: 'common.product', width: 36, cell: ({ product_name }) => product_name },
    { title: 'common.initialTemp', width: 26, cell: ({ initial_temperature }) => measured(initial_temperature) },
    { title: 'common.finalTemp', width: 22, cell: ({ final_temperature }) => measured(final_temperature) },
    {
      title: 'common.time',
      width: 16,
      // Tests for null only, so 0 is printed as "0 min" and a cooling without a measured time gets
      // a dash.
      cell: ({ time_to_cool_minutes: minutes }) => minutes !== null && `${minutes} min`,
    },
    {
      title: 'common.status',
      width: 20,
      // The rule for bold print asks the same stateOf, so a row that says "exceeded" is also the
      // one in bold.
      cell: (cooling) => inPolish(coolingStates[stateOf(cooling)]),
    },
    { title: 'common.action', cell: ({ corrective_action }) => corrective_action },
  ],
  waste: [
    { title: 'common.date', width: 26, cell: ({ record_date }) => dayOf(record_date) },
    { title: 'common.product', width: 46, cell: ({ product_name }) => product_name },
    {
      title: 'common.quantity',
      width: 20,
      cell: ({ quantity, unit }) => `${formatNumber(quantity)} ${labelOf(wasteUnits, unit, inPolish)}`,
    },
    { title: 'common.reason', width: 30, cell: ({ reason }) => labelOf(wasteReasons, reason, inPolish) },
    {
      title: 'common.disposalMethod',
      cell: ({ disposal_method }) => disposal_method && labelOf(disposalMethods, disposal_method, inPolish),
    },
    {
      title: 'common.value',
      width: 24,
      money: true,
      // Null and 0 both count as no value and give a dash; the assertion holds because formatMoney
      // is reached only after that test.
      cell: ({ estimated_value }) => Boolean(estimated_value) && formatMoney(estimated_value!),
    },
  ],
  ddd: [
    { title: 'common.date', width: 26, cell: ({ protocol_date }) => shortDay(protocol_date) },
    { title: 'common.type', width: 28, cell: ({ protocol_type }) => inPolish(protocolTypes[protocol_type]) },
    { title: 'common.serviceProvider', width: 40, cell: ({ service_provider }) => service_provider },
    { title: 'common.technician', width: 30, cell: ({ technician_name }) => technician_name },
    { title: 'common.pests', width: 20, cell: ({ pests_found }) => inPolish(yesNo(pests_found.length > 0)) },
    { title: 'common.nextService', cell: ({ next_service_date }) => next_service_date && shortDay(next_service_date) },
  ],
  corrective: [
    { title: 'common.date', width: 22, cell: ({ issue_date }) => dayOf(issue_date) },
    { title: 'common.source', width: 22, cell: ({ source_type }) => inPolish(actionSources[source_type]) },
    { title: 'common.issue', width: 46, cell: ({ issue_description }) => issue_description },
    { title: 'common.action', cell: ({ action_taken }) => action_taken },
    {
      title: 'common.status',
      width: 26,
      cell: ({ status }) => inPolish(actionStates, status, inPolish('common.verified')),
    },
    { title: 'common.deadline', width: 20, cell: ({ deadline }) => deadline && shortDay(deadline) },
  ],
}

/** So many records are put into words at once; the page stays in use between them. */
const STEP = 500

/**
 * Works in slices of STEP: 1200 records become 0–499, 500–999 and 1000–1199, with a pause before
 * the second and the third. The casts to 'temperature' only give the compiler one concrete type;
 * at run time the columns, the rule and the records are all picked by the same name.
 */
async function sectionOf(name: ReportRegister, data: HaccpReportData): Promise<PaperRegister> {
  // which register it is decides what its records are
  const records = data[name] as ReportRecord<'temperature'>[]
  // A rare column stays if at least one record gives a non-empty cell. This is settled over all
  // records before any is written, so every row has the same cells as the heading.
  const columns = (columnsOf[name] as ReportColumn<'temperature'>[]).filter(
    ({ rare, cell }) => !rare || records.some((record) => cell(record)),
  )
  // Waste has no rule, so isWrong is undefined there and no row of it is marked.
  const written = (record: ReportRecord<'temperature'>): PaperRecord => ({
    cells: columns.map(({ cell }) => {
      const content = cell(record)
      // An empty string is kept as an empty cell. Columns use that on purpose, as with `?? ''`,
      // where a dash is not wanted.
      return content === null || content === false ? '-' : content
    }),
    isWrong: ruleOf(name)?.isWrong(record),
  })
  const steps: PaperRecord[][] = []
  for (let first = 0; first < records.length; first += STEP) {
    // Skipped before the first slice, so a register of up to 500 records is written without
    // waiting.
    if (first > 0) await pause(0)
    steps.push(records.slice(first, first + STEP).map(written))
  }
  // The number is the place in reportNames, not among the chosen registers: the third name is
  // headed "3." even when the first two are left out.
  const heading = `${reportNames.indexOf(name) + 1}. ${inPolish(reportRegisters[name].title).toUpperCase()}`
  // Columns are rebuilt without cell and rare. A Report carries these sections to a worker by
  // postMessage, and functions cannot be cloned on that way.
  return {
    title: name === 'cleanliness' ? `${heading} (GHP/GMP)` : heading,
    columns: columns.map(({ title, width, money }) => ({ title: inPolish(title), width, money })),
    records: steps.flat(),
  }
}

/** The chosen registers that have records; each keeps its number. */
export const sectionsOf = (data: HaccpReportData, chosen: readonly ReportRegister[]) =>
  Promise.all(
    reportNames.filter((name) => chosen.includes(name) && data[name]?.length).map((name) => sectionOf(name, data)),
  )
