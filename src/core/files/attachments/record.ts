/** One stored file of a record, as the attachment tables hold it. */
export interface AttachmentRecord {
  id: string
  /** The name under which it was uploaded; downloads carry it. */
  file_name: string
  /** Inside the bucket. */
  file_path: string
  file_size: number | null
  mime_type: string | null
  /** The name that somebody gave it here. */
  display_name: string | null
}

export const titleOf = ({ display_name, file_name }: Pick<AttachmentRecord, 'display_name' | 'file_name'>) =>
  display_name || file_name

export const messageOf = (error: unknown) => (error instanceof Error && error.message ? error.message : String(error))
