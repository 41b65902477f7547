/*
 * Draws the icon configured for a kitchen status, hidden from screen readers.
 */
import { type DisplayStatus, KITCHEN_STATUS_CONFIG } from '../tables/statuses'

export function KitchenStatusIcon({ status }: { status: DisplayStatus }) {
  const { icon: Icon } = KITCHEN_STATUS_CONFIG[status]
  return <Icon aria-hidden />
}
