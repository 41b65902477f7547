import { backendClient } from '@/core/client/backendClient'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { saveFile } from '../saveFile'
import { messageOf, type AttachmentRecord } from './record'

/** The tables whose rows are files of a record. */
export type AttachmentTable =
  | 'expense_attachments'
  | 'contract_attachments'
  | 'equipment_attachments'
  | 'vehicle_attachments'
  | 'employee_documents'
  | 'employee_zus_documents'
  | 'employee_sanepid_documents'

/** What can be done with a stored file; each says how it went and gives whether it went well. */
export function useAttachment(attachment: AttachmentRecord, table: AttachmentTable, bucket: string) {
  const attempt = async (failure: string, work: () => Promise<void>): Promise<boolean> => {
    try {
      await work()
      return true
    } catch (error) {
      notify.error(`${failure}: ${messageOf(error)}`)
      return false
    }
  }
  return {
    rename: (name: string) =>
      attempt(translate('files.renameFailed'), async () => {
        const { error } = await backendClient.from(table).update({ display_name: name }).eq('id', attachment.id)
        if (error) throw error
        // the caller's list shows it without being read again
        attachment.display_name = name
        notify.success(translate('files.renamed'))
      }),
    download: () =>
      attempt(translate('files.downloadFailed'), async () => {
        const { data, error } = await backendClient.files(bucket).download(attachment.file_path)
        if (error) throw error
        saveFile(data, attachment.file_name)
      }),
    remove: () =>
      attempt(translate('files.deleteFailed'), async () => {
        const { error: fileError } = await backendClient.files(bucket).remove([attachment.file_path])
        if (fileError) throw fileError
        const { error } = await backendClient.from(table).delete().eq('id', attachment.id)
        if (error) throw error
        notify.success(translate('files.deleted'))
      }),
  }
}
