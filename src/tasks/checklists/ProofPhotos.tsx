/*
 * Shows the photos of an item as small tiles and opens a preview at the one that was tapped. Each
 * tile fetches its own address, so one failing photo does not affect the others. The preview gets
 * all photos of the item, with the index as its starting point.
 */
import { ImageOff } from 'lucide-react'
import { useState, type ReactNode } from 'react'
import { FilePreviewDialog } from '@/core/files'
import { useLanguage } from '@/core/texts'
import { Photo, Photos } from '@/core/ui'
import { BUCKET, useChecklistPhoto } from './records/useChecklists'

/** What proves that an item was done; a tap shows it large. */
export function ProofPhotos({ paths, children }: { paths: string[]; children?: ReactNode }) {
  const { t } = useLanguage()
  // An index into `files`, so the test below must be against null: the first photo is 0.
  const [shown, setShown] = useState<number | null>(null)
  // Children are drawn beside the photos, so the frame is needed for them even when there is no
  // photo yet.
  if (!paths.length && !children) return null
  const files = paths.map((path, index) => ({
    id: path,
    file_name: t('checklists.photoNumber', { number: index + 1 }),
    file_path: path,
    mime_type: 'image/jpeg',
    file_size: null,
    display_name: null,
  }))
  return (
    <Photos small>
      {files.map(({ id, file_name }, index) => (
        <Proof key={id} path={id} label={file_name} onOpen={() => setShown(index)} />
      ))}
      {children}
      {shown !== null && (
        <FilePreviewDialog
          open
          attachments={files}
          initialIndex={shown}
          bucketName={BUCKET}
          onOpenChange={() => setShown(null)}
        />
      )}
    </Photos>
  )
}

function Proof({ path, label, onOpen }: { path: string; label: string; onOpen: () => void }) {
  const { t } = useLanguage()
  const { data: address, isPending } = useChecklistPhoto(path)
  // Remembers the address that failed and not just that one did, so a new address for the same
  // photo is tried again. While the first address is pending neither image nor failure mark is
  // drawn.
  const [broken, setBroken] = useState<string | null>(null)
  return (
    <Photo label={label} onOpen={onOpen}>
      {address && address !== broken ? (
        <img src={address} alt="" onError={() => setBroken(address)} />
      ) : (
        !isPending && <ImageOff className="p-2" aria-label={t('checklists.photoFailed')} />
      )}
    </Photo>
  )
}
