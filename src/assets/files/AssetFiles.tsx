/*
 * Shows the attachments of one asset and, as far as the caller permits, lets the user rename,
 * delete and add them. The rows come from useAssetFiles, and a change ends in a refetch of that
 * query instead of an edit of the list in place. New files wait in the state of NewFiles until its
 * button is pressed and are then stored one after another.
 */
import { useState } from 'react'
import { AttachmentList, AttachmentRow, FileUploadDropzone } from '@/core/files'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Button, Loaded, notify, SkeletonLines } from '@/core/ui'
import { type Asset, type AssetKind, placeOf, storeAssetFile, useAssetFiles } from './assetFiles'

/** The stored files of an asset, and where new ones are added. They are stored at once, whatever form stands around them. */
export function AssetFiles({
  kind,
  asset,
  canAdd,
  canChange,
  canDelete,
}: {
  kind: AssetKind
  asset: Asset
  canAdd: boolean
  canChange: boolean
  canDelete: boolean
}) {
  const { t } = useLanguage()
  const stored = useAssetFiles(kind, asset.id)
  const { table, bucket } = placeOf(kind)
  // FilesSection reads the same query, so this also renews the count in its title.
  const reread = () => void stored.refetch()
  return (
    <div className="grid gap-4">
      <Loaded from={stored} skeleton={<SkeletonLines lines={2} />}>
        {(files) =>
          files.length === 0 ? (
            <p className="k-soft">{t('assetFiles.none')}</p>
          ) : (
            <AttachmentList files={files} bucketName={bucket}>
              {(attachment, onPreview) => (
                <AttachmentRow
                  attachment={attachment}
                  table={table}
                  bucketName={bucket}
                  canEdit={canChange}
                  canDelete={canDelete}
                  showCompactButtons
                  onPreview={onPreview}
                  onRenamed={reread}
                  onDeleted={reread}
                />
              )}
            </AttachmentList>
          )
        }
      </Loaded>
      {canAdd && <NewFiles kind={kind} asset={asset} onStored={reread} />}
    </div>
  )
}

function NewFiles({ kind, asset, onStored }: { kind: AssetKind; asset: Asset; onStored: () => void }) {
  const { t } = useLanguage()
  const [files, setFiles] = useState<File[]>([])
  const [isStoring, setStoring] = useState(false)
  const store = async () => {
    setStoring(true)
    try {
      for (const file of files) {
        await storeAssetFile(kind, asset, file)
        // A stored file leaves the choice at once. If the second of three fails, the first is gone
        // and the other two remain for another press.
        setFiles((left) => left.filter((one) => one !== file))
      }
      notify.success(t('assetFiles.stored'))
    } catch (error) {
      notify.error(`${t('assetFiles.notStored')}: ${failureText(error)}`)
    }
    setStoring(false)
    // Needed after a failure as well, since some of the files may have been stored before it.
    onStored()
  }
  // While storing, inert keeps the user from changing the choice that the loop is walking through.
  // With nothing chosen, data-unsaved is undefined and the attribute is left out.
  return (
    <div className="grid gap-4" data-unsaved={files.length > 0 || undefined} inert={isStoring}>
      <FileUploadDropzone files={files} onFilesChange={setFiles} />
      {files.length > 0 && (
        <Button className="justify-self-start" busy={isStoring} onClick={store}>
          {t('assetFiles.store')} ({files.length})
        </Button>
      )}
    </div>
  )
}
