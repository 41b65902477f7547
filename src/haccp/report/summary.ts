import { stateOf } from '../cooling/coolingForm'
import type { ReportRecord, ReportRegister } from './reportData'

type Rule<Name extends ReportRegister> = {
  /** What somebody has to see: bold in the report, counted before. */
  isWrong: (record: ReportRecord<Name>) => boolean
  label: string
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
export const weightOf = (waste: readonly ReportRecord<'waste'>[]) => {
  const kilograms = waste.reduce((sum, { unit, quantity }) => (unit === 'kg' ? sum + quantity : sum), 0)
  return `${kilograms.toFixed(1).replace('.', ',')} kg`
}
