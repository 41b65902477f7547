import { Upload, type LucideIcon } from 'lucide-react'
import { useState, type ReactNode } from 'react'
import { cx } from '../cx'
import { FileInput } from './FileInput'

export type FileRefusal = { kind: 'too-large' | 'wrong-type' | 'too-many'; message: string }
export type RefusedFile = { file: File; reasons: FileRefusal[] }

export type FileDropProps = {
  /** MIME types, wildcards as well, with the extensions that go with them. */
  accept?: Record<string, string[]>
  /** Bytes of one file. */
  maxSize?: number
  maxFiles?: number
  /** The files that can be taken, in the order given. */
  onFiles: (files: File[]) => void
  onRefused?: (refused: RefusedFile[]) => void
  disabled?: boolean
  icon?: LucideIcon
  /** On a phone the browser offers its rear camera. */
  camera?: boolean
  /** The device's own way to a file, in place of the browser's; null when none was chosen. */
  pick?: () => Promise<File | null>
  className?: string
  /** What the area says; a function also learns whether files hang over it. */
  children: ReactNode | ((over: boolean) => ReactNode)
}

/** Where files are dropped, or chosen with the device's own picker. */
export function FileDrop({
  accept,
  onFiles,
  disabled,
  maxFiles,
  icon: Icon = Upload,
  camera = false,
  pick,
  className,
  children,
  ...rules
}: FileDropProps) {
  const [over, setOver] = useState(false)
  const take = (files: File[]) => {
    const { taken, refused } = sortOut(files, { accept, maxFiles, maxSize: rules.maxSize })
    if (taken.length) onFiles(taken)
    if (refused.length) rules.onRefused?.(refused)
  }
  return (
    <label className={cx('k-drop', className)} data-over={over ? '' : undefined}>
      <Icon aria-hidden />
      {typeof children === 'function' ? children(over) : children}
      {/* lies over the whole area, so that the browser itself takes what is dropped */}
      <FileInput
        multiple={maxFiles !== 1}
        disabled={disabled}
        accept={accept && Object.entries(accept).flat(2).join(',')}
        capture={camera ? 'environment' : undefined}
        onClick={
          pick &&
          (async (event) => {
            event.preventDefault()
            const file = await pick()
            if (file) onFiles([file])
          })
        }
        onDragEnter={() => setOver(true)}
        onDragLeave={() => setOver(false)}
        onDrop={() => setOver(false)}
        onFiles={take}
      />
    </label>
  )
}

function sortOut(
  files: File[],
  { accept, maxSize = Infinity, maxFiles = Infinity }: Pick<FileDropProps, 'accept' | 'maxSize' | 'maxFiles'>,
) {
  const taken: File[] = []
  const refused: RefusedFile[] = []
  for (const file of files) {
    const reasons: FileRefusal[] = []
    if (accept && !isAccepted(file, accept))
      reasons.push({ kind: 'wrong-type', message: `File type must be ${Object.keys(accept).join(', ')}` })
    if (file.size > maxSize) reasons.push({ kind: 'too-large', message: `File is larger than ${maxSize} bytes` })
    if (!reasons.length && taken.length >= maxFiles) reasons.push({ kind: 'too-many', message: 'Too many files' })
    if (reasons.length) refused.push({ file, reasons })
    else taken.push(file)
  }
  return { taken, refused }
}

function isAccepted({ name, type }: File, accept: Record<string, string[]>) {
  return Object.entries(accept).some(
    ([mime, endings]) =>
      type === mime ||
      (mime.endsWith('/*') && type.startsWith(mime.slice(0, -1))) ||
      endings.some((ending) => name.toLowerCase().endsWith(ending)),
  )
}
