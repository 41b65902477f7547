import { ChefHat, CircleCheck, Hourglass, Star, Timer, Utensils } from 'lucide-react'
import type { Row } from '@/core/client/tables'

export type TableStatus = Row<'pos_tables'>['status']

/** What a table may be, in the order in which they are counted; `label` is the text's address. */
export const TABLE_STATUS_CONFIG = {
  free: { label: 'floor.status.free' },
  occupied: { label: 'floor.status.occupied' },
  reserved: { label: 'floor.status.reserved' },
  dirty: { label: 'floor.status.dirty' },
  blocked: { label: 'floor.status.blocked' },
} as const satisfies Record<TableStatus, object>

export const TABLE_STATUSES = Object.keys(TABLE_STATUS_CONFIG) as TableStatus[]

/** How far a table's order is. */
export const KITCHEN_STATUS_CONFIG = {
  waiting: { label: 'floor.kitchen.waiting', icon: Hourglass },
  pending: { label: 'floor.kitchen.pending', icon: Timer },
  preparing: { label: 'floor.kitchen.preparing', icon: ChefHat },
  ready: { label: 'floor.kitchen.ready', icon: Star },
  delivered: { label: 'floor.kitchen.delivered', icon: Utensils },
  completed: { label: 'floor.kitchen.completed', icon: CircleCheck },
} as const

export type DisplayStatus = keyof typeof KITCHEN_STATUS_CONFIG

/** What a table shows of its order: once it is paid, that comes first. */
export function getTableDisplayStatus(kitchenStatus: string | null, status: string): DisplayStatus {
  if (isPaid({ status })) return 'completed'
  if (kitchenStatus === null) return 'waiting'
  if (kitchenStatus === 'delivered' || kitchenStatus === 'ready') return kitchenStatus
  return kitchenStatus === 'in_progress' || kitchenStatus === 'preparing' ? 'preparing' : 'pending'
}

/** Ordered by guests from their phones, and accepted by nobody: the kitchen has not heard of it. */
export const isUnaccepted = ({ kitchen_status, status }: { kitchen_status: string | null; status: string }) =>
  getTableDisplayStatus(kitchen_status, status) === 'waiting'

export const isPaid = ({ status }: { status: string }) => status === 'completed' || status === 'paid'

export const TABLE_SHAPES = ['rectangle', 'square', 'circle', 'oval'] as const

export const DEFAULT_TABLE_WIDTH = 80
export const DEFAULT_TABLE_HEIGHT = 80
export const DEFAULT_TABLE_SEATS = 4
export const DEFAULT_FLOOR_PLAN_WIDTH = 1200
export const DEFAULT_FLOOR_PLAN_HEIGHT = 800
