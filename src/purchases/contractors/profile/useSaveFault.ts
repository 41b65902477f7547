import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify, type ServerErrors } from '@/core/ui'
import type { ContractorEntries } from './contractor'
import { DuplicateNip } from './useContractor'

/** Says why a contractor was not saved: at the NIP when another one has it. */
export function useSaveFault(notSaved: string) {
  const { t } = useLanguage()
  return (error: unknown): ServerErrors<ContractorEntries> | false => {
    if (error instanceof DuplicateNip)
      return { nip: t('contractors.duplicateNipError', { nip: error.nip, name: error.holder }) }
    console.error('[ContractorProfile] Save error:', error)
    notify.error(`${notSaved}: ${failureText(error)}`)
    return false
  }
}
