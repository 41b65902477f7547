/*
 * Gives one short line for each of several parts of an employee's page: contract, insurance,
 * sanitary booklet, equipment, vehicles and documents. Each note reads its data through the hook
 * of its own area and turns it into text. While the data is missing a note shows nothing, which
 * differs from data that came back empty: lists then say so in words.
 */
import { shortDay } from '@/core/dates'
import type { ReactNode } from 'react'
import { useLanguage } from '@/core/texts'
import { formatAmount, formatMoney } from '@/core/ui'
import { isContractCurrent, useContracts } from '../contracts/useContracts'
import { contractTypes } from '../contracts/words'
import type { EmployeeHere } from '../documents/kinds'
import { useDocuments } from '../documents/useDocuments'
import { useEquipment } from '../equipment/useEquipment'
import { bookletState } from '../sanepid/booklet'
import { useBookletWords } from '../sanepid/useBookletWords'
import { useSanepidInfo } from '../sanepid/useSanepidInfo'
import { useVehicles } from '../vehicles/useVehicles'
import { useZusInfo } from '../zus/useZusInfo'
import { zusStatuses } from '../zus/words'

/* What the index of an employee's page says of each part, so that most questions end there. */

/** "Umowa zlecenie do 31.12.2027, 34,50 zł/h", for whoever may know the pay. */
export function ContractNote(employee: EmployeeHere) {
  const { t } = useLanguage()
  const all = useContracts(employee).contracts.data
  const current = all?.find(isContractCurrent)
  // Three cases without a current contract: not loaded yet gives undefined, an empty list says
  // there are none, and a list of old ones says that all have expired.
  if (!current) return all && t(all.length ? 'contracts.allExpired' : 'contracts.none')
  const { contract_type, end_date, payment_type, salary_amount, contract_hourly_rates } = current
  // The leading space belongs to the text, so a contract without an end date leaves no gap behind
  // its type.
  const until = end_date ? ` ${t('contracts.until')} ${shortDay(end_date)}` : ''
  const rate = contract_hourly_rates.find(({ is_active }) => is_active)?.hourly_rate
  // A monthly contract shows its salary, any other the first active hourly rate. If the amount is
  // missing, the value is falsy and the filter below drops it together with its comma, leaving
  // only the type and the end date.
  const pay =
    payment_type === 'monthly' ? salary_amount && formatMoney(salary_amount) : rate && `${formatAmount(rate)} zł/h`
  return [`${t(contractTypes[contract_type])}${until}`, pay].filter(Boolean).join(', ')
}

export function ZusNote(employee: EmployeeHere) {
  const { t } = useLanguage()
  const info = useZusInfo(employee).shown.data
  if (!info) return null
  const { zus_status, student_until_date } = info
  // The date replaces the status only for a student who has one; a student without a date gets the
  // plain word for his status.
  if (zus_status !== 'student' || !student_until_date) return t(zusStatuses[zus_status])
  return `${t('zusTab.studentUntil')} ${shortDay(student_until_date)}`
}

export function SanepidNote(employee: EmployeeHere): ReactNode {
  const info = useSanepidInfo(employee).shown.data
  const wordsOf = useBookletWords()
  if (!info) return null
  // The colour and the words come from the same state, so they cannot disagree.
  const state = bookletState(info)
  return <span className={state.waits ? 'font-semibold text-amber' : undefined}>{wordsOf(state)}</span>
}

/** The names, or that there is nothing. */
const useListed = (names: string[] | undefined) => {
  const { t } = useLanguage()
  // Undefined names pass through as undefined, while an empty list joins to an empty text and
  // falls to the words for nothing.
  return names && (names.join(', ') || t('employee.nothingThere'))
}
/**
 * A list of one or none, so that flatMap drops a missing thing: brand 'A' and model 'B' give ['A
 * B'], null gives [].
 */
const nameOf = (thing: { brand: string; model: string } | null) => (thing ? [`${thing.brand} ${thing.model}`] : [])

export const EquipmentNote = (employee: EmployeeHere) =>
  useListed(useEquipment(employee).data?.flatMap(({ equipment }) => nameOf(equipment)))
/**
 * Only assignments marked isHeld are named; if none is, the note says there is nothing.
 */
export const VehiclesNote = (employee: EmployeeHere) =>
  useListed(useVehicles(employee).assignments.data?.flatMap(({ vehicles, isHeld }) => (isHeld ? nameOf(vehicles) : [])))

export function DocumentsNote(employee: EmployeeHere) {
  const { t, count } = useLanguage()
  const files = useDocuments('employee_documents', employee).data
  return files && (files.length ? count(files.length, 'employee.files') : t('employee.nothingThere'))
}
