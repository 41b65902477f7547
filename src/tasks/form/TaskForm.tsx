/*
 * Shows the page on which a task is made or changed. An id in the address loads the stored task,
 * and without one a new task begins under an id made here. Both paths end in Entry, which holds
 * the form and the photos still to be sent. Saving looks for missing fields, writes the task,
 * sends the photos one after the other, and leaves for the list only when all of that has worked.
 */
import { type ComponentProps, useState } from 'react'
import { useNavigate, useParams, useSearchParams } from 'react-router'
import { PermissionGate, useOrganizationAccessCheck } from '@/core/permissions'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { confirm, Field, Loaded, notify, PageHeader, useForm } from '@/core/ui'
import type { ListedPhoto } from '../records/photos/TaskPhotos'
import { useTaskCalendars } from '../records/useTaskCalendars'
import { useTaskWrites } from '../records/useTaskWrites'
import { TaskFields } from './TaskFields'
import { type Entered, entriesOf, missingIn, newTask, taskSchema } from './taskForm'
import { TaskPhotoUpload } from './TaskPhotoUpload'
import { loadSavedTask, type StoredTask, useSavedTask } from './useSavedTask'
import { useSaveTask } from './useSaveTask'

const list = '/dashboard/tasks'

/** Gives a branch a task, or several at once, and changes one that was given. */
export default function TaskForm() {
  const { t } = useLanguage()
  const { id } = useParams()
  // The key makes another id start a new SavedTask, so typed values and chosen photos do not pass
  // from one task to the next.
  return (
    <>
      <PageHeader
        title={t(id ? 'tasks.editTask' : 'tasks.newTask')}
        back={{ to: id ? `${list}/${id}` : list, label: t('tasks.back') }}
      />
      <PermissionGate module="tasks" action={id ? 'edit' : 'create'} showAlert>
        {id ? <SavedTask key={id} id={id} /> : <NewTask />}
      </PermissionGate>
    </>
  )
}

function NewTask() {
  const [address] = useSearchParams()
  // Made once and kept while the page is open: a second try after a failure sends the same id, and
  // the photos can be stored under it.
  const [id] = useState(() => crypto.randomUUID())
  return <Entry id={id} begin={{ defaultValues: newTask(address.get('date'), address.get('calendar')) }} />
}

function SavedTask({ id }: { id: string }) {
  // Until access is granted the query stays disabled, so the task is not read before that.
  const { hasAccess } = useOrganizationAccessCheck({
    recordId: id,
    tableName: 'tasks',
    moduleName: 'tasks',
    redirectPath: list,
  })
  return (
    <Loaded from={useSavedTask(id, hasAccess)}>
      {(stored) => (
        <Entry
          id={id}
          stored={stored}
          begin={{ values: entriesOf(stored), newest: async () => entriesOf(await loadSavedTask(id)) }}
        />
      )}
    </Loaded>
  )
}

function Entry({
  id,
  stored,
  begin,
}: {
  id: string
  stored?: StoredTask
  begin: Parameters<typeof useForm<Entered, Entered>>[1]
}) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const form = useForm(taskSchema, begin)
  const { data: calendars } = useTaskCalendars()
  const { saveTask, addPhoto, removePhoto } = useSaveTask()
  const { deleteTask } = useTaskWrites()
  const [photos, setPhotos] = useState<readonly File[]>([])

  const save: ComponentProps<typeof TaskFields>['onSubmit'] = async (typed, _, before) => {
    // Texts by field name, returned before anything is written.
    const missing = Object.entries(missingIn(typed)).map(([name, text]) => [name, t(text)])
    if (missing.length) return Object.fromEntries(missing) as Partial<Record<keyof Entered, string>>
    // ticked before another branch was chosen
    const isForeign = (calendar: string) =>
      calendars?.some((one) => one.id === calendar && one.branch_id !== typed.branch_id)
    // While the calendars have not loaded, nothing counts as foreign and every id is kept; the
    // same holds for an id that the loaded list does not contain.
    const entry = { ...typed, calendar_ids: typed.calendar_ids.filter((calendar) => !isForeign(calendar)) }
    try {
      // Has to come before the photos, whose rows refer to the task's id. A new task passes null,
      // which makes saveTask write all columns instead of the changed ones.
      await saveTask(id, entry, stored ? before : null)
      // A copy, because the state itself must not be changed. If the second of three photos fails,
      // the state holds the last two, and the next save sends just those.
      const left = [...photos]
      while (left.length) {
        await addPhoto(id, left[0]!)
        // what is stored is not sent again when a later one fails
        left.shift()
        setPhotos([...left])
      }
    } catch (error) {
      console.error(error)
      notify.error(`${t(stored ? 'tasks.updateError' : 'tasks.createError')}: ${failureText(error)}`)
      return false
    }
    notify.success(t(stored ? 'tasks.taskUpdated' : 'tasks.taskAdded'))
    void navigate(list)
  }
  const remove = async () => {
    if (!(await deleteTask(id))) return
    form.reset()
    void navigate(list)
  }
  // Chosen photos wait for the save, but a stored one goes as soon as the user confirms, so
  // discarding the form does not bring it back.
  const removeSaved = async (photo: ListedPhoto) => {
    const isSure = await confirm({ title: t('tasks.removePhoto'), action: t('tasks.delete'), keep: t('tasks.cancel') })
    if (!isSure) return
    try {
      await removePhoto(photo)
      notify.success(t('tasks.photoRemoved'))
    } catch (error) {
      notify.error(`${t('tasks.error')}: ${failureText(error)}`)
    }
  }
  // Chosen files are not among the form's values, so they are counted as changes separately and
  // need their own way to be discarded.
  return (
    <TaskFields
      form={form}
      stored={stored}
      beside={{ changes: photos.length, onDiscard: () => setPhotos([]) }}
      onSubmit={save}
      onDelete={remove}
    >
      <Field label={t('tasks.photos')}>
        <TaskPhotoUpload
          saved={stored?.task_attachments ?? []}
          onRemoveSaved={removeSaved}
          photos={photos}
          onChange={setPhotos}
        />
      </Field>
    </TaskFields>
  )
}
