/*
 * Shows one stored file with its name, size and buttons, and turns the name into a text field or
 * asks before deleting. `useAttachment` does the work on the table and the bucket, reports the
 * outcome to the user and answers with a boolean; the row uses that answer to leave editing or to
 * tell its parent. The row does not change the parent's list itself, so the parent acts on
 * `onDeleted` and `onRenamed`.
 */
import { Check, Download, Eye, FileText, Pencil, Trash, X, type LucideIcon } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  AlertDialog,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
  Button,
  IconButton,
  Input,
  notify,
  type ButtonProps,
} from '@/core/ui'
import { titleOf, type AttachmentRecord } from './record'
import { useAttachment, type AttachmentTable } from './useAttachment'

export type AttachmentRowProps = {
  attachment: AttachmentRecord
  table: AttachmentTable
  bucketName: string
  /**
   * This and `canDelete` hide the controls, and the handlers test them once more before anything
   * is sent.
   */
  canEdit: boolean
  canDelete: boolean
  /**
   * The row opens no preview of its own; whoever renders it decides what is shown.
   */
  onPreview: () => void
  /**
   * Called after both the stored file and its table row were removed without an error; not called
   * when either step failed.
   */
  onDeleted: () => void
  /**
   * By the time this runs, the new name is stored and already written into the `attachment`
   * object.
   */
  onRenamed?: () => void
  /** Icons alone also where there is room for words. */
  showCompactButtons?: boolean
  /**
   * Replaces the general heading of the delete question when given.
   */
  deleteTitle?: string
}

/** A stored file of a record: its name can be changed; it can be looked at, downloaded and deleted. */
export function AttachmentRow({
  attachment,
  table,
  bucketName,
  canEdit,
  canDelete,
  onPreview,
  onDeleted,
  onRenamed,
  showCompactButtons = false,
  deleteTitle,
}: AttachmentRowProps) {
  const { t } = useLanguage()
  const { rename, download, remove } = useAttachment(attachment, table, bucketName)
  // Read anew in each render: `rename` changes `display_name` on this same object, and the state
  // changes that follow it bring the new title onto the screen. An empty display name falls back
  // to the file name.
  const title = titleOf(attachment)
  /** The name as it is typed; null while nobody changes it. */
  const [name, setName] = useState<string | null>(null)
  const [isSaving, setIsSaving] = useState(false)
  const [isAsking, setIsAsking] = useState(false)
  const [isDeleting, setIsDeleting] = useState(false)

  // Stores the trimmed name. "  Invoice  " is sent as "Invoice", and a name of blanks alone is
  // refused before any request.
  const saveName = async () => {
    const typed = (name ?? '').trim()
    if (!canEdit) return notify.error(t('access.noPermission'))
    if (!typed) return notify.error(t('files.nameEmpty'))
    // Locks the field and its buttons, so that the name cannot change while it is being sent.
    setIsSaving(true)
    // A failure was already reported by `rename` and comes back as false, not as an exception. The
    // field then stays open with the typed text for another try.
    if (await rename(typed)) {
      setName(null)
      onRenamed?.()
    }
    setIsSaving(false)
  }
  // Runs from the confirmation dialog, not from the row's own delete button, which merely opens
  // the question.
  const deleteFile = async () => {
    if (canDelete) {
      setIsDeleting(true)
      // `remove` deletes the file in the bucket before the table row, and gives true when both
      // went well.
      if (await remove()) onDeleted()
      setIsDeleting(false)
    } else notify.error(t('access.noPermission'))
    // The question closes after success, failure or a missing permission alike; what went wrong is
    // told by a notification.
    setIsAsking(false)
  }

  // Spread into each of the row's buttons so that they change between icon and word together.
  const buttons = { isCompact: showCompactButtons }
  return (
    <div className="flex min-h-14 items-center gap-3 text-sm">
      <FileText aria-hidden className="shrink-0 text-soft" />
      <div className="w-0 grow">
        {name === null ? (
          <div className="flex items-center">
            <span className="truncate" title={title}>
              {title}
            </span>
            {canEdit && <IconButton icon={Pencil} label={t('files.rename')} onClick={() => setName(title)} />}
          </div>
        ) : (
          <form
            className="flex items-center gap-1"
            onSubmit={(event) => {
              // Without this the browser would submit the form itself and load the page anew.
              event.preventDefault()
              void saveName()
            }}
          >
            <Input
              // the field has just taken the place of the name that was pressed
              ref={(field) => field?.focus()}
              aria-label={t('common.name')}
              value={name}
              disabled={isSaving}
              onChange={(event) => setName(event.target.value)}
              onKeyDown={(event) => {
                // Other keys keep their usual effect, and Enter submits the form and so saves.
                if (event.key !== 'Escape') return
                // the dialog around the list stays open
                event.stopPropagation()
                // Drops the typed text; the next edit starts from the current title again.
                setName(null)
              }}
            />
            <IconButton type="submit" icon={Check} label={t('files.saveName')} disabled={isSaving} />
            <IconButton icon={X} label={t('common.cancel')} disabled={isSaving} onClick={() => setName(null)} />
          </form>
        )}
        <p className="truncate text-xs text-soft">
          {Boolean(attachment.file_size) && `${(attachment.file_size! / 1024).toFixed(2)} KB `}
          {attachment.display_name && `(${attachment.file_name})`}
        </p>
      </div>
      <div className="flex shrink-0">
        <RowButton {...buttons} icon={Eye} label={t('common.preview')} onClick={onPreview} />
        <RowButton {...buttons} icon={Download} label={t('common.download')} onClick={download} />
        {canDelete && (
          <RowButton
            {...buttons}
            icon={Trash}
            label={t('common.delete')}
            disabled={isDeleting}
            onClick={() => setIsAsking(true)}
          />
        )}
      </div>
      {canDelete && (
        <AlertDialog open={isAsking} onOpenChange={setIsAsking}>
          <AlertDialogContent>
            <AlertDialogHeader>
              <AlertDialogTitle>{deleteTitle ?? t('files.deleteAttachment')}</AlertDialogTitle>
              <AlertDialogDescription>{t('files.deleteQuestion', { title })} </AlertDialogDescription>
            </AlertDialogHeader>
            <AlertDialogFooter>
              <AlertDialogCancel disabled={isDeleting}>{t('common.cancel')}</AlertDialogCancel>
              <Button variant="danger" onClick={deleteFile}>
                {t('common.delete')}
              </Button>
            </AlertDialogFooter>
          </AlertDialogContent>
        </AlertDialog>
      )}
    </div>
  )
}

/** An icon on a phone, an icon with its word where there is room. */
const RowButton = ({
  label,
  isCompact,
  ...rest
}: Pick<ButtonProps, 'onClick' | 'disabled'> & { icon: LucideIcon; label: string; isCompact: boolean }) => (
  <Button
    {...rest}
    variant="plain"
    title={label}
    aria-label={label}
    className={isCompact ? 'px-0 [&>span]:hidden' : 'max-md:px-0 max-md:[&>span]:hidden'}
  >
    {label}
  </Button>
)
