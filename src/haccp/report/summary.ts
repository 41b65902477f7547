import type { TextKey } from '@/core/texts'
import { stateOf } from '../cooling/coolingForm'
import { kilogramsOf } from '../waste/totals'
import type { Days } from '@/core/ui'
import { countReadings, loadRegister, ofEach, type ReportRecord, type ReportRegister, reportNames } from './reportData'

type Rule<Name extends ReportRegister> = {
  /** What somebody has to see: bold in the report, counted before. */
  isWrong: (record: ReportRecord<Name>) => boolean
  label: TextKey
  tone: 'wrong' | 'wait'
}

const rules: { [Name in ReportRegister]?: Rule<Name> } = {
  temperature: { isWrong: ({ is_alert }) => is_alert, label: 'common.alerts', tone: 'wrong' },
  delivery: {
    isWrong: ({ overall_status }) => overall_status === 'rejected',
    label: 'common.rejected',
    tone: 'wrong',
  },
  cleanliness: {
    isWrong: ({ overall_status }) => overall_status !== 'satisfactory',
    label: 'common.issues',
    tone: 'wait',
  },
  thermal: {
    isWrong: ({ temperature_acceptable }) => !temperature_acceptable,
    label: 'common.belowStandard',
    tone: 'wrong',
  },
  // one that still runs is not over its time
  cooling: { isWrong: (cooling) => stateOf(cooling) === 'problem', label: 'common.issues', tone: 'wrong' },
  ddd: { isWrong: ({ pests_found }) => pests_found.length > 0, label: 'common.withDetection', tone: 'wrong' },
  corrective: { isWrong: ({ status }) => status !== 'verified', label: 'common.open', tone: 'wait' },
}

export const ruleOf = (name: ReportRegister) => rules[name] as Rule<'temperature'> | undefined

/** "3,5 kg": only what is weighed counts. */
export const weightOf = (waste: readonly ReportRecord<'waste'>[]) =>
  `${kilogramsOf(waste).toFixed(1).replace('.', ',')} kg`

/** How many records a register holds, and how many of them somebody had to see to. */
export type Contents = { records: number; wrong: number; weight?: string }

async function contentsOf(name: ReportRegister, branchId: string, period: Days): Promise<Contents> {
  // sensors take hundreds of thousands a year, people a few a day
  if (name === 'temperature') return countReadings(branchId, period)
  const records = await loadRegister(name, branchId, period)
  const isWrong = ruleOf(name)?.isWrong
  return {
    records: records.length,
    wrong: isWrong ? (records as never[]).filter(isWrong).length : 0,
    weight: name === 'waste' ? weightOf(records as ReportRecord<'waste'>[]) : undefined,
  }
}

/** What the registers of a branch hold in a period, without those that cannot be read. */
export const loadReportSummary = (branchId: string, period: Days) =>
  ofEach(reportNames, (name) => contentsOf(name, branchId, period))
