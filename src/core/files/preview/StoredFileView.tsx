import type { AttachmentRecord } from '../attachments/record'
import { downloadStoredFile } from './downloadStoredFile'
import { FileView } from './FileView'

/** A stored file beside what one types from it. */
export const StoredFileView = ({ file, bucketName }: { file: AttachmentRecord; bucketName: string }) => (
  <FileView file={file} bucketName={bucketName} onDownload={() => downloadStoredFile(file, bucketName)} />
)
