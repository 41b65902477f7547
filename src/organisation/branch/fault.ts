import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import type { BranchEntries } from './record'

/** Why the entries cannot be saved, told to the user; the part in which it can be mended comes back. */
export function findFault(entries: BranchEntries) {
  if (entries.name) return null
  const message = translate('branch.nameRequired')
  notify.error(message)
  return { part: 'basic', errors: { name: message } }
}
