/*
 * Shows the conversation of one branch about a task, with a field for the next answer as long as
 * the branch has not reported it done. The panel loads the messages, while the composer keeps the
 * unsent draft and sends it as a comment or as a completion.
 */
import { Check } from 'lucide-react'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import { Alert, AlertDescription, AlertTitle, Button, EmptyState, Loaded, Textarea } from '@/core/ui'
import { PhotoKeys } from '../records/photos/PhotoKeys'
import { ChosenPhotos } from '../records/photos/ChosenPhotos'
import { TicketMessage } from './TicketMessage'
import { useDraft } from './useDraft'
import type { TaskBranchStatus } from './useTask'
import { useTaskResponseMutations, useTaskResponses } from './useTaskResponses'

/** What a branch and the task's creator write to each other, below the field for the next answer. */
export function TaskTicketPanel({ taskId, thread }: { taskId: string; thread: TaskBranchStatus }) {
  const { t } = useLanguage()
  // Undefined while nobody is signed in; no message is then marked as the reader's own.
  const me = useSignedIn().user?.id
  const responses = useTaskResponses(taskId, thread.branch_id)
  return (
    <>
      {thread.has_completed ? (
        <Alert>
          <Check aria-hidden />
          <AlertTitle>{t('tasks.taskDone')}</AlertTitle>
          <AlertDescription>{t('tasks.taskDoneText')}</AlertDescription>
        </Alert>
      ) : (
        <Composer taskId={taskId} thread={thread} />
      )}
      <Loaded from={responses}>
        {(messages) =>
          messages.length > 0 ? (
            <ol className="k-talk" aria-label={t('tasks.history')}>
              {messages.map((response) => (
                <TicketMessage key={response.id} response={response} isOwn={response.user_id === me} />
              ))}
            </ol>
          ) : (
            <EmptyState title={t('tasks.noMessages')}>{t('tasks.noMessagesText')}</EmptyState>
          )
        }
      </Loaded>
    </>
  )
}

function Composer({ taskId, thread: { branch_id, branch_name } }: { taskId: string; thread: TaskBranchStatus }) {
  const { t } = useLanguage()
  const { addResponse } = useTaskResponseMutations()
  // The key joins task and branch, so each thread has its own draft. `ids` holds one id for each
  // type of answer.
  const { ids, text, photos, write, choose, clear } = useDraft(`${taskId} ${branch_id}`)
  // The id comes from the draft, so trying again after a failure repeats the same id instead of
  // making a second message. The draft is cleared only after success; otherwise text and photos
  // stay for another attempt.
  const send = async (response_type: keyof typeof ids, message: string) => {
    if (await addResponse({ id: ids[response_type], task_id: taskId, branch_id, response_type, message, photos }))
      clear()
  }
  // An empty string sets the `data-unsaved` attribute and undefined leaves it out. Finishing needs
  // no text, as a standard sentence takes its place, whereas a comment needs text other than
  // spaces or at least one photo. Newly picked files are added to those already chosen.
  return (
    <div className="k-write" data-unsaved={text || photos.length ? '' : undefined}>
      <Textarea
        rows={2}
        aria-label={t('tasks.answerTo', { branch: branch_name })}
        placeholder={t('tasks.writeMessage')}
        value={text}
        onValueChange={write}
      />
      <ChosenPhotos photos={photos} onChange={choose} />
      <div>
        <PhotoKeys onFiles={(files) => choose([...photos, ...files])} />
        <Button icon={Check} onClick={() => send('complete', text.trim() || t('tasks.taskDone'))}>
          {t('tasks.done')}
        </Button>
        <Button variant="primary" disabled={!text.trim() && !photos.length} onClick={() => send('comment', text)}>
          {t('tasks.sendAnswer')}
        </Button>
      </div>
    </div>
  )
}
