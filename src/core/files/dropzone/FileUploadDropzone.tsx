/*
 * Gathers a form's files in a list that the owner holds, and leads new pictures one by one through
 * the scanner. Files from `FileDrop` are appended to the list, and the pictures among them join a
 * queue whose first entry is open in the dialog. A finished scan replaces its picture in the list,
 * and closing or skipping moves the queue on. Changes to the list go through `change`, which keeps
 * a ref in step so that quick successive changes build on each other.
 */
import { Camera, FileText } from 'lucide-react'
import { lazy, Suspense, useEffect, useLayoutEffect, useRef, useState, type ComponentType } from 'react'
import { useTranslate } from '@/core/texts'
import { FileDrop, notify, Photo, Photos, type RefusedFile } from '@/core/ui'
import { FileImage } from '../pictures/FileImage'
import type { DocumentScannerDialogProps } from '../scanner/DocumentScannerDialog'
import { ChosenFile, isPicture } from './ChosenFile'

/**
 * Loaded when a picture first needs it. A failed import resolves to `NoScanner` instead of
 * rejecting, because a rejection would be thrown while rendering. React keeps the resolved
 * component, so the outcome holds until the page is loaded again.
 */
const DocumentScannerDialog = lazy<ComponentType<DocumentScannerDialogProps>>(() =>
  import('../scanner/DocumentScannerDialog').then(
    (module) => ({ default: module.DocumentScannerDialog }),
    () => ({ default: NoScanner }),
  ),
)

/** Without a network the scanner may be out of reach; the form must not be lost with it. */
function NoScanner({ onSkip }: DocumentScannerDialogProps) {
  const t = useTranslate()
  // Has no dependency list on purpose of the queue: the same component stays mounted for the next
  // picture, and the effect must run again to skip that one too.
  useEffect(() => {
    notify.error(t('errors.loadFailed'), { id: 'no-scanner' })
    onSkip()
  })
  return null
}

/**
 * MIME types with the file endings allowed for each.
 */
const ACCEPTED = {
  'image/*': ['.png', '.jpg', '.jpeg', '.gif', '.webp'],
  'application/pdf': ['.pdf'],
  'application/msword': ['.doc'],
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document': ['.docx'],
}
/**
 * 52,428,800 bytes. The message for files that are too large names 50MB in words and must change
 * along with this.
 */
const MOST_BYTES = 50 * 1024 * 1024

/**
 * The index keeps two equal files apart: the same `a.png` chosen twice gives keys ending in 0 and
 * 1.
 */
const keyOf = ({ name, size, lastModified }: File, index: number) => `${name} ${size} ${lastModified} ${index}`

/** Collects the files of a form before they are uploaded, and offers to scan each photographed document. */
export function FileUploadDropzone({
  files,
  onFilesChange,
  maxFiles = 10,
  asKeys = false,
}: {
  files: File[]
  /** Gets the whole new list after files were added, removed or scanned. */
  onFilesChange: (files: File[]) => void
  /** Infinity for as many as one likes. */
  maxFiles?: number
  /** Takes one line above the fields of a phone's form: a key, and the papers so far. */
  asKeys?: boolean
}) {
  const t = useTranslate()
  /** The first one is in the scanner. */
  const [toScan, setToScan] = useState<File[]>([])
  // Derived from the queue, so taking the first entry out brings the next picture into the dialog,
  // and an empty queue closes it.
  const scanned = toScan[0] ?? null

  // files may be dropped again before the owner has drawn the last list
  const latest = useRef(files)
  // Once the owner has drawn a list, that list counts, even if it differs from the one it was
  // handed.
  useLayoutEffect(() => {
    latest.current = files
  }, [files])
  const change = (next: File[]) => {
    // Set before the owner is told, so a second change in the same moment starts from this list
    // and loses nothing.
    latest.current = next
    onFilesChange(next)
  }

  const add = (added: File[]) => {
    // Keeps the earliest files: nine held and two added leave ten, without the last one. With
    // `Infinity` nothing is cut.
    change([...latest.current, ...added].slice(0, maxFiles))
    // Appended behind pictures that still wait, so the one in the scanner is not disturbed.
    setToScan((waiting) => [...waiting, ...added.filter(isPicture)])
  }
  const refuse = (refused: RefusedFile[]) => {
    // A file may be refused for several reasons, and each gets its own message.
    for (const { file, reasons } of refused)
      for (const { kind, message } of reasons) {
        if (kind === 'too-large') notify.error(`Plik ${file.name} jest za duży. Maksymalny rozmiar to 50MB.`)
        else if (kind === 'wrong-type') notify.error(`Plik ${file.name} ma nieprawidłowy typ.`)
        else {
          // The limit is put into words here; a kind not handled above shows the message that came
          // with it.
          const reason = kind === 'too-many' ? t('expenses.maxFilesAllowed', { count: maxFiles }) : message
          notify.error(`Nie można dodać pliku ${file.name}: ${reason}`)
        }
      }
  }
  const replace = (scan: File) => {
    // A picture may be in the queue without being in the list, because it was cut by the limit or
    // removed meanwhile. Its scan is then dropped without a message.
    if (!scanned || !latest.current.includes(scanned)) return
    // Compares the objects themselves, so another file with the same name is untouched, and the
    // scan takes over the picture's position.
    change(latest.current.map((file) => (file === scanned ? scan : file)))
    notify.success('Zastosowano efekt skanera')
  }
  // Takes out this very picture rather than the first entry, so calling it twice for one scan does
  // not skip the next picture.
  const finishScan = () => setToScan((waiting) => waiting.filter((file) => file !== scanned))

  // Puts the picture at the front and removes an earlier entry of it: with `b`, `c` waiting,
  // choosing `c` gives `c`, `b`.
  const rescan = (file: File) => setToScan((waiting) => [file, ...waiting.filter((other) => other !== file)])
  const remove = (file: File) => change(latest.current.filter((other) => other !== file))

  // Shared by both layouts, so they accept and refuse the same files.
  const drop = { accept: ACCEPTED, maxSize: MOST_BYTES, maxFiles, onFiles: add, onRefused: refuse }
  return (
    <div className={asKeys ? undefined : 'grid gap-4'}>
      {asKeys ? (
        <Photos small>
          <FileDrop {...drop} icon={Camera} className="min-h-control w-auto gap-2 px-3 py-0 font-semibold">
            {t('fileUpload.photo')}
          </FileDrop>
          {files.map((file, index) => (
            <Photo
              key={keyOf(file, index)}
              label={file.name}
              onOpen={isPicture(file) ? () => rescan(file) : undefined}
              onRemove={() => remove(file)}
            >
              {isPicture(file) ? <FileImage file={file} alt="" /> : <FileText aria-hidden className="p-2.5" />}
            </Photo>
          ))}
        </Photos>
      ) : (
        <FileDrop {...drop}>
          {(isOver) =>
            isOver ? (
              <strong>{t('expenses.dropzoneDragActive')}</strong>
            ) : (
              <>
                <strong>{t('expenses.dropzoneText')}</strong>
                {maxFiles < Infinity && <p>{t('expenses.maxFilesAllowed', { count: maxFiles })}</p>}
              </>
            )
          }
        </FileDrop>
      )}
      {!asKeys && files.length > 0 && (
        <section>
          <h3 className="mb-2 text-base">
            {t('fileUpload.selectedFiles')} ({files.length})
          </h3>
          <ul className="k-files">
            {files.map((file, index) => (
              <ChosenFile
                key={keyOf(file, index)}
                file={file}
                onScan={() => rescan(file)}
                onRemove={() => remove(file)}
              />
            ))}
          </ul>
        </section>
      )}
      <Suspense>
        {scanned && (
          <DocumentScannerDialog
            open
            file={scanned}
            onOpenChange={finishScan}
            onScanComplete={replace}
            onSkip={finishScan}
          />
        )}
      </Suspense>
    </div>
  )
}
