/*
 * Runs the save of a contract and the upload of its chosen files as one action, holding the files
 * not yet stored in state. Files go one at a time, so with a, b and c chosen and b failing, a
 * repeated save uploads b and c. The write step runs again then as well, so it must bear
 * repeating. Only a full success leads back to the list.
 */
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { failureText } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { CONTRACTS } from '../kinds'
import { storeContractDocument, useRenewContracts } from './useContractRecord'

/** Saves a contract, then the chosen files, which need it. What is stored is not stored again when a later file fails. */
export function useSaving({ id, organization_id }: { id: string; organization_id: string }) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const renew = useRenewContracts()
  const [files, setFiles] = useState<File[]>([])

  const save = async (write: () => Promise<void>, done: TextKey): Promise<void | false> => {
    // Holds the message for the step now running, so that the catch block can name the file that
    // failed.
    let failure = t('serviceContracts.errorSavingContract')
    try {
      await write()
      for (const file of files) {
        failure = t('serviceContracts.errorStoringDocument', { name: file.name })
        await storeContractDocument(id, organization_id, file)
        setFiles((left) => left.filter((one) => one !== file))
      }
    } catch (error) {
      console.error('Error saving contract:', error)
      notify.error(`${failure}: ${failureText(error)}`)
      return false
    } finally {
      // Needed after a failure too, since the contract or some of the files may already be stored.
      renew(id)
    }
    notify.success(t(done))
    void navigate(CONTRACTS)
  }
  return { files, setFiles, save }
}
