import { Ban, Check, CheckCheck, type LucideIcon, UserX, Utensils } from 'lucide-react'
import type { Row } from '@/core/client/tables'
import type { TextKey } from '@/core/texts'
import type { Tone } from '@/core/ui'

export type ReservationStatus = Row<'pos_table_reservations'>['status']

interface StatusLook {
  /** the text's address */
  label: TextKey
  tone?: Tone
  icon?: LucideIcon
}

/** What a reservation may be, in the order in which the list offers them. */
export const RESERVATION_STATUS_CONFIG: Record<ReservationStatus, StatusLook> = {
  pending: { label: 'reservations.status.pending', tone: 'wait' },
  confirmed: { label: 'reservations.status.confirmed', icon: Check },
  seated: { label: 'reservations.status.seated', icon: Utensils },
  completed: { label: 'reservations.status.completed', icon: CheckCheck },
  cancelled: { label: 'reservations.status.cancelled', tone: 'wrong', icon: Ban },
  no_show: { label: 'reservations.status.no_show', tone: 'wrong', icon: UserX },
}

export const RESERVATION_STATUSES = Object.keys(RESERVATION_STATUS_CONFIG) as ReservationStatus[]

/** What can become of one. */
export type ReservationStep = Exclude<ReservationStatus, 'pending'>

const steps: Record<ReservationStatus, ReservationStep[]> = {
  pending: ['confirmed', 'seated', 'cancelled', 'no_show'],
  confirmed: ['seated', 'cancelled', 'no_show'],
  seated: ['completed'],
  completed: [],
  cancelled: [],
  no_show: [],
}

/** Whether a reservation in one status may be put into another; the backend holds to the same. */
export const mayBecome = (from: ReservationStatus, to: ReservationStep) => steps[from].includes(to)

export const isOver = (status: ReservationStatus) => steps[status].length === 0
