/*
 * Turns a fixed list of reason codes and text keys into options, labelled in the current language
 * and kept in the list's order.
 */
import { useLanguage } from '@/core/texts'
import type { Option } from '@/core/ui'

const ISSUE_REASONS = [
  ['production', 'warehouse.reasonProduction'],
  ['sale', 'warehouse.reasonSale'],
  ['waste', 'warehouse.reasonWaste'],
  ['transfer', 'warehouse.reasonTransfer'],
  ['other', 'warehouse.reasonOther'],
] as const

export function useIssueReasons(): Option<string>[] {
  const { t } = useLanguage()
  return ISSUE_REASONS.map(([value, key]) => ({ value, label: t(key) }))
}
