/*
 * Reads a stored file and passes it to saveFile under its file name, then shows a notice of
 * success or failure. An error in reading or saving ends in that notice, so callers need not catch
 * it.
 */
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { messageOf, type AttachmentRecord } from '../attachments/record'
import { saveFile } from '../saveFile'
import { readStoredFile } from './useStoredFile'

/** Hands a stored file to the device, and says how that went. */
export async function downloadStoredFile(
  { file_path, file_name }: Pick<AttachmentRecord, 'file_path' | 'file_name'>,
  bucketName: string,
): Promise<void> {
  try {
    saveFile(await readStoredFile(file_path, bucketName), file_name)
    notify.success(translate('components.filePreviewDialog.fileDownloaded'))
  } catch (error) {
    notify.error(`${translate('errors.downloadFailed')}: ${messageOf(error)}`)
  }
}
