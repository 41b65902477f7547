/*
 * Defines the states of a repair, the tests built on them and the schemas that check what is
 * entered. The list and the drawer both draw on these.
 */
import { type LucideIcon, Check, Search, Wrench, X } from 'lucide-react'
import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { optionalText, requiredText, type Tone } from '@/core/ui'

export type Repair = Row<'equipment_repairs'>

interface Look {
  label: string
  icon: LucideIcon
  tone?: Tone
}

/**
 * The satisfies clause demands a look for each status of the row type. The enum in entries lists
 * them separately, so a new status has to be added in both.
 */
export const REPAIR_STATUSES = {
  w_naprawie: { label: 'equipmentRepairs.statusInRepair', icon: Wrench, tone: 'wait' },
  naprawiony: { label: 'equipmentRepairs.statusRepaired', icon: Check },
  nienaprawiony: { label: 'equipmentRepairs.statusNotRepaired', icon: X, tone: 'wrong' },
  w_trakcie_diagnozy: { label: 'equipmentRepairs.statusDiagnosis', icon: Search, tone: 'wait' },
} as const satisfies Record<Repair['status'], Look>

export const isOpen = ({ status }: Repair) => status === 'w_naprawie' || status === 'w_trakcie_diagnozy'
/** A fault that somebody has noticed and nobody has taken to be repaired yet. */
export const isOnlyReported = (repair: Repair) => isOpen(repair) && !repair.sent_to

/**
 * An absent status is parsed as w_naprawie.
 */
const entries = {
  repair_date: z.iso.date(),
  status: z.enum(['w_naprawie', 'naprawiony', 'nienaprawiony', 'w_trakcie_diagnozy']).default('w_naprawie'),
  cost: z.number().nullable(),
  sent_date: z.iso.date().nullable(),
  return_date: z.iso.date().nullable(),
  description: optionalText(),
  replacement_serial_number: optionalText(),
}
export const repairSchema = z.object({ ...entries, sent_to: requiredText() })
/** What was only reported may turn out to be repaired on the spot. */
export const reportedSchema = z.object({ ...entries, sent_to: optionalText() })

/**
 * Taken from the looser schema, so sent_to may be empty here even though repairSchema refuses
 * that.
 */
export type RepairEntries = z.output<typeof reportedSchema>
