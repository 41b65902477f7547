/*
 * Shows one message of a thread and lets its author edit or delete it in place. While editing is
 * on, the text and photos give way to an editor that works on its own copies, so cancelling leaves
 * the message as it was. Saving and deleting both go through the mutations of useTaskResponses,
 * which report success or failure themselves. The editor closes only when a save answers true.
 */
import { Check, Pencil, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Avatar, AvatarFallback, Badge, Button, confirm, IconButton, Textarea } from '@/core/ui'
import { PhotoKeys } from '../records/photos/PhotoKeys'
import { TaskPhotos } from '../records/photos/TaskPhotos'
import { ChosenPhotos } from '../records/photos/ChosenPhotos'
import { type TaskResponse, useTaskResponseMutations } from './useTaskResponses'
import { useWriteInstant } from './useWriteInstant'

/**
 * Takes the first letter of each piece of the name and keeps two: "Jan Maria Nowak" gives "JMN",
 * cut to "JM". A null or blank name leaves an empty string, which becomes "?".
 */
const getInitials = (name: string | null): string =>
  (name ?? '')
    .split(/\s+/)
    .map((piece) => piece.charAt(0))
    .join('')
    .toUpperCase()
    .slice(0, 2) || '?'

/** One message of a thread; its author may change it and take it back. */
export function TicketMessage({ response, isOwn }: { response: TaskResponse; isOwn: boolean }) {
  const { t } = useLanguage()
  const writeInstant = useWriteInstant()
  const { deleteResponse } = useTaskResponseMutations()
  const [isEditing, setEditing] = useState(false)
  const remove = async () => {
    const isSure = await confirm({
      title: t('tasks.deleteMessage'),
      text: t('tasks.deleteMessageText'),
      action: t('tasks.delete'),
      keep: t('tasks.cancel'),
    })
    // Nothing is deleted unless the question was confirmed.
    if (isSure) await deleteResponse(response)
  }
  return (
    <li>
      <Avatar aria-hidden>
        <AvatarFallback>{getInitials(response.user_name)}</AvatarFallback>
      </Avatar>
      <header>
        <b>{response.user_name ?? t('tasks.somebody')}</b> {isOwn && t('tasks.you')}{' '}
        <time dateTime={response.created_at}>{writeInstant(response.created_at)}</time>{' '}
        {response.response_type === 'complete' && <Badge icon={Check}>{t('tasks.done')}</Badge>}
      </header>
      {isOwn && !isEditing && (
        <span className="k-talk__own">
          <IconButton icon={Pencil} label={t('tasks.edit')} onClick={() => setEditing(true)} />
          <IconButton icon={Trash2} label={t('tasks.delete')} onClick={remove} />
        </span>
      )}
      <div>
        {isEditing ? (
          <MessageEditor response={response} onClose={() => setEditing(false)} />
        ) : (
          <>
            {response.message && <p>{response.message}</p>}
            <TaskPhotos photos={response.attachments} />
          </>
        )}
      </div>
    </li>
  )
}

/**
 * Kept outside the component so that the ref stays the same function. React would call a new
 * inline one on each render, pulling the focus back to the text with every change.
 */
const focus = (field: HTMLElement | null) => field?.focus()

function MessageEditor({ response, onClose }: { response: TaskResponse; onClose: () => void }) {
  const { t } = useLanguage()
  const { updateResponse } = useTaskResponseMutations()
  const [message, setMessage] = useState(response.message ?? '')
  // Holds the very objects of response.attachments, not copies: both the removal here and the
  // clearing of files after a save compare photos by identity.
  const [kept, setKept] = useState(response.attachments)
  const [photos, setPhotos] = useState<readonly File[]>([])
  const save = async () => {
    // Spreading the response keeps its id, so the write goes to the same message. On failure the
    // editor stays open with what was typed.
    if (await updateResponse(response, { ...response, message, photos }, kept)) onClose()
  }
  return (
    <div className="k-write" data-unsaved={message !== (response.message ?? '') || photos.length ? '' : undefined}>
      <Textarea ref={focus} rows={2} aria-label={t('tasks.message')} value={message} onValueChange={setMessage} />
      <TaskPhotos photos={kept} onRemove={(gone) => setKept(kept.filter((photo) => photo !== gone))} />
      <ChosenPhotos photos={photos} onChange={setPhotos} />
      <div>
        <PhotoKeys onFiles={(files) => setPhotos([...photos, ...files])} />
        <Button onClick={onClose}>{t('tasks.cancel')}</Button>
        <Button variant="primary" onClick={save}>
          {t('tasks.save')}
        </Button>
      </div>
    </div>
  )
}
