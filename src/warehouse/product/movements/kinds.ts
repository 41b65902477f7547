/*
 * Sorts a stock movement into one of six kinds, each with a label and an icon to show. The reason
 * is looked at first, then the reference, and the movement type only when neither decides.
 */
import { ArrowDownToLine, ArrowUpFromLine, ClipboardList, Handshake, type LucideIcon, Receipt } from 'lucide-react'
import type { TextKey } from '@/core/texts'

interface Kind {
  label: TextKey
  icon: LucideIcon
}

/**
 * `satisfies` checks each entry but keeps the exact keys, so a misspelt kind does not compile.
 */
const kinds = {
  b2bReceipt: { label: 'warehouse.movements.kinds.b2bReceipt', icon: Handshake },
  b2bIssue: { label: 'warehouse.movements.kinds.b2bIssue', icon: Handshake },
  sale: { label: 'warehouse.movements.kinds.sale', icon: Receipt },
  count: { label: 'warehouse.movements.kinds.count', icon: ClipboardList },
  receipt: { label: 'warehouse.movements.kinds.receipt', icon: ArrowDownToLine },
  issue: { label: 'warehouse.movements.kinds.issue', icon: ArrowUpFromLine },
} satisfies Record<string, Kind>

interface Moved {
  movement_type: string
  reason: string | null
  reference_type: string | null
}

export const isSale = ({ reference_type }: Moved) => reference_type === 'pos_order'

/**
 * The order matters: a reason of `inter_org_receipt` wins whatever the reference says. A type
 * other than `receipt` that nothing above has caught counts as an issue.
 */
export function kindOf(movement: Moved): Kind {
  if (movement.reason === 'inter_org_receipt') return kinds.b2bReceipt
  if (movement.reason === 'inter_org_shipment') return kinds.b2bIssue
  if (isSale(movement)) return kinds.sale
  if (movement.reference_type === 'inventory_count') return kinds.count
  return movement.movement_type === 'receipt' ? kinds.receipt : kinds.issue
}
