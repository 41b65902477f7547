/*
 * Shows one item with its tick, photos and comment, and turns presses into writes through
 * `useMarkItem` and `useAddPhoto`. An item that needs a photo and has none is not ticked directly:
 * the tick opens the camera or file chooser, and the item is marked done together with the photo
 * once that is stored. Text being typed and a photo that did not arrive live in the unsent store,
 * not in this component, so they are still there after it unmounts. The parent decides which item
 * is open and hears of ticks through `onTicked`.
 */
import { Camera, RotateCw } from 'lucide-react'
import { useRef, type MouseEvent } from 'react'
import { formatClock } from '@/core/dates'
import { FileImage } from '@/core/files'
import { isNativeShell, pickPhoto } from '@/core/native'
import { useLanguage } from '@/core/texts'
import { Button, Checkbox, FileInput, Photo } from '@/core/ui'
import { useUnsent } from '@/core/unsent'
import { type ChecklistTemplateItem, stateOf, subjectOf } from '../records/checklist'
import type { ChecklistInstance } from '../records/useChecklists'
import { CommentEditor } from './CommentEditor'
import { ProofPhotos } from '../ProofPhotos'
import { type ProofPhoto, useAddPhoto } from './useAddPhoto'
import { useMarkItem } from './useMarkItem'

/** One job to tick. The open one offers its photo and its comment. */
export function ChecklistItem({
  list,
  item,
  isOpen,
  onOpen,
  onTicked,
  dropMistaken,
}: {
  list: ChecklistInstance
  item: ChecklistTemplateItem
  isOpen: boolean
  onOpen: () => void
  onTicked: () => void
  /** for what moves when the item before is ticked */
  dropMistaken: (event: MouseEvent) => void
}) {
  const { t } = useLanguage()
  const { done, done_at, comment, photo_urls } = stateOf(list, item.id)
  const mark = useMarkItem(list, item.id)
  const { add, isSending, notSent, forget } = useAddPhoto(list, item.id)
  const [typed, keepTyped] = useUnsent<string>(`${subjectOf(list, item.id)}comment`)
  // An empty string still counts as writing. Clearing the field must not close the editor, so the
  // test is for `undefined` and not for a falsy value.
  const isWriting = typed !== undefined
  const chooser = useRef<HTMLInputElement>(null)
  // One photo is enough: with `requires_photo` and no paths this is true, and from the first path
  // on it is false, so later photos are extras that tick nothing.
  const lacksPhoto = item.requires_photo && photo_urls.length === 0

  // Whether to move on is read from the photo itself, so a photo sent again still ticks as it was
  // meant to when taken. A callback given to `mutate` runs only while this component is mounted;
  // the write itself does not depend on it.
  const send = (photo: ProofPhoto) => add(photo, { onSuccess: () => photo.ticks && onTicked() })
  const take = (photo: File | null | undefined) => {
    // Nothing chosen means nothing sent. `takenAt` is fixed here and becomes part of the stored
    // name, so another attempt with the same photo uses the same path.
    if (photo) send({ photo, takenAt: Date.now(), ticks: lacksPhoto })
  }
  // The native shell hands back a photo to await; elsewhere the hidden file input is clicked and
  // its `onFiles` calls `take` later.
  const choose = async () => (isNativeShell() ? take(await pickPhoto()) : chooser.current?.click())
  // Starts from the saved comment, or from an empty string, which is what opens the editor for an
  // item without one.
  const write = () => keepTyped(comment ?? '')
  const tick = (on: boolean) => {
    // Returns before anything is marked, so the box stays unticked if the person closes the camera
    // without a photo. Unticking passes by this check.
    if (on && lacksPhoto) return void choose()
    mark.mutate({ done: on })
    // Called without waiting for the server, so the next item opens at once. If the write fails,
    // `useMarkItem` takes the tick back but the open item stays where it moved to. Unticking moves
    // nothing.
    if (on) onTicked()
  }
  const addLabel = photo_urls.length ? 'checklists.addAnotherPhoto' : 'checklists.addPhoto'

  return (
    <li className="k-job" data-done={done ? '' : undefined} data-open={isOpen ? '' : undefined}>
      <Checkbox quiet aria-label={item.text} value={done} onValueChange={tick} disabled={isSending} />
      <button type="button" className="k-job__name" aria-expanded={isOpen} onClick={onOpen}>
        {item.text}
        {item.requires_photo && !done && <Camera aria-label={t('checklists.needsPhoto')} />}
      </button>
      <ProofPhotos paths={photo_urls}>
        {isSending && <Photo busy label={t('checklists.uploading')} />}
        {notSent && (
          <Photo label={t('checklists.sendAgain')} onOpen={() => send(notSent)} onRemove={forget}>
            <FileImage file={notSent.photo} alt="" />
          </Photo>
        )}
      </ProofPhotos>
      {done && done_at && <time dateTime={done_at}>{formatClock(done_at)}</time>}
      {comment && !isWriting && (
        <button type="button" className="k-job__note" title={t('checklists.editComment')} onClick={write}>
          {comment}
        </button>
      )}
      {isWriting && (
        <CommentEditor
          text={typed}
          onType={keepTyped}
          onSave={() => mark.mutateAsync({ comment: typed })}
          onClose={() => keepTyped(undefined)}
        />
      )}
      {(isOpen || notSent) && !isWriting && (
        <div className="k-job__do" onClickCapture={dropMistaken}>
          {notSent ? (
            <Button variant="primary" icon={RotateCw} onClick={() => send(notSent)}>
              {t('checklists.sendAgain')}
            </Button>
          ) : (
            <Button
              variant={lacksPhoto ? 'primary' : 'quiet'}
              icon={Camera}
              busy={isSending}
              onClick={() => void choose()}
            >
              {isSending ? t('checklists.uploading') : `${t(addLabel)}${lacksPhoto ? ' *' : ''}`}
            </Button>
          )}
          <Button onClick={write}>{t(comment ? 'checklists.editComment' : 'checklists.addComment')}</Button>
        </div>
      )}
      <FileInput
        ref={chooser}
        accept="image/*"
        capture="environment"
        hidden
        aria-label={`${t('checklists.addPhoto')}: ${item.text}`}
        onFiles={([photo]) => take(photo)}
      />
    </li>
  )
}
