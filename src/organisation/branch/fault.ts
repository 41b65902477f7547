import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import type { BranchColumn, BranchEntries } from './record'

/** KSeF takes no invoice of a seller without these. */
const neededForKsef = [
  ['company_nip', 'branchCompany.nip'],
  ['company_legal_name', 'branchCompany.legalName'],
  ['company_address', 'branchCompany.address'],
  ['company_city', 'branchCompany.city'],
  ['company_postal_code', 'branchCompany.postalCode'],
] as const satisfies [BranchColumn, string][]

interface Fault {
  /** where it can be mended */
  part: string
  errors: Partial<Record<BranchColumn, string>>
}

/** Why the entries cannot be saved, told to the user; null when they can. */
export function findFault(entries: BranchEntries): Fault | null {
  if (!entries.name) {
    const message = translate('branch.nameRequired')
    notify.error(message)
    return { part: 'basic', errors: { name: message } }
  }
  const missing = entries.ksef_credential_id ? neededForKsef.filter(([column]) => !entries[column].trim()) : []
  if (missing.length === 0) return null
  const labels = missing.map(([, label]) => translate(label)).join(', ')
  notify.error(`${translate('branchCompany.incomplete')}: ${labels}`)
  const errors = missing.map(([column]) => [column, translate('branchCompany.neededForKsef')])
  return { part: 'invoice', errors: Object.fromEntries(errors) as Fault['errors'] }
}
