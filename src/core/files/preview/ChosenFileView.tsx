/*
 * Shows a file from the page's memory by giving it a temporary object URL. Until that URL is in
 * state the view counts as loading.
 */
import { useEffect, useState } from 'react'
import { saveFile } from '../saveFile'
import { FileContent } from './FileView'

/** A file that was chosen and is not stored yet. */
export function ChosenFileView({ file }: { file: File }) {
  const [url, setUrl] = useState<string | null>(null)
  useEffect(() => {
    const address = URL.createObjectURL(file)
    void Promise.resolve(address).then(setUrl)
    // Runs when the file changes or the view goes away; an unrevoked URL would keep the file in
    // memory.
    return () => URL.revokeObjectURL(address)
  }, [file])
  return (
    <FileContent
      file={{ file_name: file.name, display_name: null, mime_type: file.type }}
      url={url}
      isLoading={!url}
      onDownload={() => saveFile(file, file.name)}
    />
  )
}
