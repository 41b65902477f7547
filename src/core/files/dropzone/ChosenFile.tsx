/*
 * Draws one line for a file chosen in a form, with a thumbnail, its size and the buttons to scan
 * or remove it. It holds no list itself: both actions go back to the owner through callbacks.
 */
import { FileText, ScanLine, Trash } from 'lucide-react'
import { useState } from 'react'
import { IconButton } from '@/core/ui'
import { FileImage } from '../pictures/FileImage'
import { formatFileSize } from './formatFileSize'

/**
 * Goes by the type the browser gave the file, not by its content. A file with an empty type counts
 * as no picture.
 */
export const isPicture = (file: File) => file.type.startsWith('image/')

/**
 * A thumbnail that fails to load gives way to the file icon, while scanning stays on offer, since
 * that button depends on the type alone.
 */
export function ChosenFile({ file, onScan, onRemove }: { file: File; onScan: () => void; onRemove: () => void }) {
  // a browser need not know every kind of picture
  const [isUnreadable, setIsUnreadable] = useState(false)
  return (
    <li>
      {isPicture(file) && !isUnreadable ? (
        <FileImage file={file} alt="" className="size-12!" onError={() => setIsUnreadable(true)} />
      ) : (
        <FileText aria-hidden className="size-12!" />
      )}
      <div className="w-0 min-w-full">
        <p className="truncate">{file.name}</p>
        <p className="text-xs text-soft">{formatFileSize(file.size)}</p>
      </div>
      <div className="flex">
        {isPicture(file) && <IconButton icon={ScanLine} label="Skanuj dokument" onClick={onScan} />}
        <IconButton icon={Trash} label={`Usuń ${file.name}`} onClick={onRemove} />
      </div>
    </li>
  )
}
