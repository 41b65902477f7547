import type { Row } from '@/core/client/tables'

/** What is done with a closed shift while it is looked at. */
export interface ViewProps {
  /** as it was last loaded; the caller loads it again when `onUpdated` is called */
  shift: Row<'pos_cashier_shifts'>
  isManager: boolean
  onUpdated: () => Promise<void>
  /** On a phone, whose list has no room for them, a manager finds these here. */
  onEdit?: () => void
  onDelete?: () => void
  onClose: () => void
}
