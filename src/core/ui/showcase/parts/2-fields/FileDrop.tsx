/*
 * Takes pictures and PDFs into a list that the example keeps itself. Accepted files are added to
 * the end of `files`; refused ones go to a toast.
 */
import { FileText, Trash } from 'lucide-react'
import { useState } from 'react'
import { FileDrop, IconButton, notify } from '../../..'

export const about =
  'Takes files that are dropped or chosen and says which it refused. The list below it is the screen’s own.'

/**
 * The limit is 50 × 1024 × 1024 = 52,428,800 bytes and is repeated in the text for people, so
 * change both together. The toast names just the first refused file and its first reason. Removal
 * compares File objects, not names.
 */
export function PicturesAndDocuments() {
  const [files, setFiles] = useState<File[]>([])
  return (
    <div className="max-w-160">
      <FileDrop
        accept={{ 'image/*': ['.png', '.jpg'], 'application/pdf': ['.pdf'] }}
        maxSize={50 * 1024 * 1024}
        onFiles={(added) => setFiles([...files, ...added])}
        onRefused={([first]) => notify.error(`${first?.file.name}: ${first?.reasons[0]?.message}`)}
      >
        <strong>Upuść tu zdjęcie faktury albo wybierz je z dysku</strong>
        <p>Zdjęcia i PDF, do 50 MB</p>
      </FileDrop>
      <ul className="k-files">
        {files.map((file) => (
          <li key={file.name}>
            <FileText aria-hidden />
            {file.name}
            <IconButton
              icon={Trash}
              label={`Usuń ${file.name}`}
              onClick={() => setFiles(files.filter((one) => one !== file))}
            />
          </li>
        ))}
      </ul>
    </div>
  )
}
