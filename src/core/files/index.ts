/* Files of a form before they are uploaded, and stored files of a record. */

export { FileUploadDropzone } from './dropzone/FileUploadDropzone'
export { formatFileSize } from './dropzone/formatFileSize'
export { compressImage } from './fileCompression'

export { AttachmentItem } from './attachments/AttachmentItem'
export { AttachmentRow } from './attachments/AttachmentRow'
export type { AttachmentRecord } from './attachments/record'
export { FilePreviewDialog } from './preview/FilePreviewDialog'
export { ChosenFileView } from './preview/ChosenFileView'
export { StoredFileView } from './preview/StoredFileView'
export { FileImage } from './pictures/FileImage'
export { removeStorageFiles } from './storageRemove'
export { saveFile } from './saveFile'
export { storePhoto } from './storePhoto'
export { getSignedAttachmentUrl } from './signedAttachmentUrl'
export { useSignedAvatarUrl } from './useSignedAvatarUrl'
export { toBase64 } from './toBase64'
