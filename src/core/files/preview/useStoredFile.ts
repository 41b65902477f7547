import { useEffect, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { messageOf, type AttachmentRecord } from '../attachments/record'

const SIGNED_FOR_SECONDS = 3600

type Stored = Pick<AttachmentRecord, 'file_path' | 'mime_type'>

export const isPicture = ({ mime_type }: Pick<Stored, 'mime_type'>) => Boolean(mime_type?.startsWith('image/'))
export const isPdf = ({ mime_type }: Pick<Stored, 'mime_type'>) => mime_type === 'application/pdf'

export async function readStoredFile(path: string, bucketName: string): Promise<Blob> {
  const { data, error } = await backendClient.files(bucketName).download(path)
  if (error) throw error
  return data
}

/** Pictures are read from the backend as they are shown, everything else is fetched first. */
async function addressOf(file: Stored, bucketName: string): Promise<string> {
  if (isPicture(file)) {
    const { data, error } = await backendClient.files(bucketName).signedUrl(file.file_path, SIGNED_FOR_SECONDS)
    if (error) throw error
    return data
  }
  const data = await readStoredFile(file.file_path, bucketName)
  return URL.createObjectURL(new Blob([data], { type: file.mime_type || 'application/octet-stream' }))
}

/** The address under which a stored file can be shown; null while it is on its way and when it cannot be had. */
export function useStoredFile({ file_path, mime_type }: Stored, bucketName: string) {
  const [state, setState] = useState<{ url: string | null; isLoading: boolean }>({ url: null, isLoading: true })
  useEffect(() => {
    let isCurrent = true
    const address = addressOf({ file_path, mime_type }, bucketName)
    address.then(
      (url) => isCurrent && setState({ url, isLoading: false }),
      (error: unknown) => {
        if (!isCurrent) return
        console.error('Error loading file:', error)
        notify.error(`${translate('errors.loadFailed')}: ${messageOf(error)}`)
        setState({ url: null, isLoading: false })
      },
    )
    return () => {
      isCurrent = false
      // releases what was fetched; addresses of the backend are not touched by it
      address.then(
        (url) => URL.revokeObjectURL(url),
        () => {},
      )
    }
  }, [file_path, mime_type, bucketName])
  return state
}
