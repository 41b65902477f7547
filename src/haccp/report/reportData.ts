import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { dayAfter, startOfPolishDay } from '@/core/dates'
import { fetchAllPages, fetchData } from '@/core/queries'
import type { TextKey } from '@/core/texts'
import type { Days } from '@/core/ui'

type Tables = {
  temperature: 'haccp_temperature_readings'
  delivery: 'haccp_delivery_controls'
  cleanliness: 'haccp_cleanliness_records'
  thermal: 'haccp_thermal_processing'
  cooling: 'haccp_cooling_records'
  waste: 'haccp_waste_records'
  ddd: 'haccp_ddd_protocols'
  corrective: 'haccp_corrective_actions'
}
export type ReportRegister = keyof Tables

/** Each register of the report in the order of its numbers: what it is called, and what of its records is told. */
export const reportRegisters = {
  temperature: {
    title: 'haccp.temperatureReport',
    table: 'haccp_temperature_readings',
    columns: [
      'reading_time',
      'device_type',
      'device_name',
      'location_name',
      'temperature',
      'is_alert',
      'corrective_action',
    ],
  },
  delivery: {
    title: 'haccp.deliveryReport',
    table: 'haccp_delivery_controls',
    columns: [
      'delivery_date',
      'supplier_name',
      'invoice_number',
      'temperature_on_arrival',
      'overall_status',
      'rejection_reason',
      'notes',
    ],
  },
  cleanliness: {
    title: 'haccp.cleanlinessReport',
    table: 'haccp_cleanliness_records',
    columns: [
      'cleaning_date',
      'area_name',
      'cleaning_type',
      'staff_hygiene_check',
      'overall_status',
      'corrective_actions',
    ],
  },
  thermal: {
    title: 'haccp.thermalReport',
    table: 'haccp_thermal_processing',
    columns: [
      'processing_date',
      'product_name',
      'process_type',
      'target_temperature',
      'achieved_temperature',
      'temperature_acceptable',
      'corrective_action',
    ],
  },
  cooling: {
    title: 'haccp.coolingReport',
    table: 'haccp_cooling_records',
    columns: [
      'cooling_date',
      'product_name',
      'initial_temperature',
      'final_temperature',
      'time_to_cool_minutes',
      'cooling_acceptable',
      'start_time',
      'end_time',
      'max_cooling_time_minutes',
      'corrective_action',
    ],
  },
  waste: {
    title: 'haccp.wasteReport',
    table: 'haccp_waste_records',
    columns: ['record_date', 'product_name', 'quantity', 'unit', 'reason', 'disposal_method', 'estimated_value'],
  },
  ddd: {
    title: 'haccp.dddReport',
    table: 'haccp_ddd_protocols',
    columns: [
      'protocol_date',
      'protocol_type',
      'service_provider',
      'technician_name',
      'pests_found',
      'next_service_date',
    ],
  },
  corrective: {
    title: 'common.correctiveActions',
    table: 'haccp_corrective_actions',
    columns: ['issue_date', 'source_type', 'issue_description', 'action_taken', 'status', 'deadline'],
  },
} as const satisfies {
  [Name in ReportRegister]: { title: TextKey; table: Tables[Name]; columns: (keyof Row<Tables[Name]>)[] }
}

export const reportNames = Object.keys(reportRegisters) as ReportRegister[]

export type ReportRecord<Name extends ReportRegister> = Pick<
  Row<Tables[Name]>,
  (typeof reportRegisters)[Name]['columns'][number] & keyof Row<Tables[Name]>
>
/** Without those that could not be read. */
export type HaccpReportData = { [Name in ReportRegister]?: ReportRecord<Name>[] }

/** Fewer and larger pages than usual: a month of sensors is many thousands of readings. */
const PAGE = 5000

/** Whole days in Poland as the register keeps its time: the first included, the last not. */
function boundsOf(name: ReportRegister, { from, to }: Days): [first: string, end: string] {
  const end = dayAfter(to)
  if (name === 'ddd') return [from, end]
  return [new Date(startOfPolishDay(from)).toISOString(), new Date(startOfPolishDay(end)).toISOString()]
}

/** The records of a period, the oldest first. */
export function loadRegister<Name extends ReportRegister>(
  name: Name,
  branchId: string,
  period: Days,
): Promise<ReportRecord<Name>[]> {
  const { table, columns } = reportRegisters[name]
  // the first column is when it happened; which table it is decides the others
  const select = [...columns, 'id'] as unknown as ('id' | 'processing_date')[]
  const date = columns[0] as 'processing_date'
  const [first, end] = boundsOf(name, period)
  return fetchAllPages(
    (from, to) =>
      backendClient
        .from(table as 'haccp_thermal_processing')
        .select(select)
        .eq('branch_id', branchId)
        .gte(date, first)
        .lt(date, end)
        .order(date)
        .order('id')
        .range(from, to),
    PAGE,
  ) as unknown as Promise<ReportRecord<Name>[]>
}

/** How many temperatures were taken in a period, and how many were out of bounds. */
export async function countReadings(branchId: string, period: Days): Promise<{ records: number; wrong: number }> {
  const [first, end] = boundsOf('temperature', period)
  const readings = backendClient
    .from('haccp_temperature_readings')
    .count()
    .eq('branch_id', branchId)
    .gte('reading_time', first)
    .lt('reading_time', end)
  const [records, wrong] = await Promise.all([fetchData(readings), fetchData(readings.eq('is_alert', true))])
  return { records, wrong }
}

/** What `load` gives for each register. One that cannot be read does not keep the others back. */
export async function ofEach<Loaded>(
  names: readonly ReportRegister[],
  load: (name: ReportRegister) => Promise<Loaded>,
): Promise<{ [Name in ReportRegister]?: Loaded }> {
  const loaded = await Promise.allSettled(names.map(load))
  return Object.fromEntries(
    loaded.flatMap((outcome, place) => (outcome.status === 'fulfilled' ? [[names[place], outcome.value]] : [])),
  )
}

/** The chosen registers of a branch in a period. */
export const loadHaccpReportData = (
  branchId: string,
  period: Days,
  chosen: readonly ReportRegister[],
): Promise<HaccpReportData> =>
  ofEach(chosen, (name) => loadRegister(name, branchId, period)) as Promise<HaccpReportData>
