/*
 * Shows a saved lesson for writing or reading, and the form for one that does not exist yet. Both
 * forms use the same schema and fields and keep unsaved typing on the device, each under its own
 * subject. A saved lesson sends its changes; a new one is created whole, and its id is then handed
 * to the caller, who opens it.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, EmptyState, Form, Loaded, SubmitButton, useForm, useLast } from '@/core/ui'
import { LessonBody } from '../../lesson/LessonBody'
import { lessonEntries, type LessonEntries, newLesson, subjectOf } from './lesson'
import { LessonFields } from './LessonFields'
import { useKeptEntries, useStart } from './useKeptEntries'
import { newestLesson, useLesson, useLessonWrites } from './useLesson'

export function OpenLesson({ trainingId, id, canEdit }: { trainingId: string; id: string; canEdit: boolean }) {
  const { t } = useLanguage()
  const found = useLesson(id)
  // somebody may delete it while another one writes
  const known = useLast(found.data ?? null)
  return (
    <Loaded from={found}>
      {() =>
        !known ? (
          <EmptyState title={t('trainings.lessonGone')} />
        ) : canEdit ? (
          <SavedLesson trainingId={trainingId} id={id} lesson={known} />
        ) : (
          <LessonBody lesson={known} />
        )
      }
    </Loaded>
  )
}

function SavedLesson({ trainingId, id, lesson }: { trainingId: string; id: string; lesson: LessonEntries }) {
  const { t } = useLanguage()
  const { updateLesson } = useLessonWrites()
  // Must run before useForm: it starts the form from the values that the kept typing was based on,
  // and useKeptEntries then sets the typing on top as changes. Both need the same subject.
  const values = useStart(lesson, subjectOf(id))
  const form = useForm(lessonEntries, { values, newest: () => newestLesson(id) })
  useKeptEntries(form, subjectOf(id))
  return (
    <Form
      form={form}
      className="k-compose"
      kept
      saveBar
      saveLabel={t('trainings.saveChanges')}
      onSubmit={async (_, changes) => ((await updateLesson(id, changes)) ? undefined : false)}
    >
      <LessonFields form={form} trainingId={trainingId} />
    </Form>
  )
}

export function NewLesson({
  trainingId,
  moduleId,
  onCancel,
  onAdded,
}: {
  trainingId: string
  moduleId: string
  onCancel: () => void
  onAdded: (id: string) => void
}) {
  const { t } = useLanguage()
  const { createLesson } = useLessonWrites()
  // Made once per mounted form, so a second attempt after a failed one sends the same id.
  const [id] = useState(() => crypto.randomUUID())
  const form = useForm(lessonEntries, { defaultValues: newLesson })
  // Each module has one draft of a new lesson; the word before the id keeps its subject apart from
  // that of a saved lesson.
  useKeptEntries(form, subjectOf(`new ${moduleId}`))
  return (
    <Form
      form={form}
      className="k-compose"
      kept
      onSubmit={async (lesson) => {
        // A failed creation returns before the reset, so what was typed stays in the form.
        if (!(await createLesson({ ...lesson, id, module_id: moduleId }))) return false
        // what was kept of it is saved now
        form.reset()
        onAdded(id)
      }}
      foot={
        <ActionBar>
          <Button
            onClick={() => {
              // The reset leaves nothing that differs from the defaults, so the draft is dropped.
              // Without it the draft would come back with the next new lesson in this module.
              form.reset()
              onCancel()
            }}
          >
            {t('trainings.cancel')}
          </Button>
          <SubmitButton>{t('trainings.addLesson')}</SubmitButton>
        </ActionBar>
      }
    >
      <LessonFields form={form} trainingId={trainingId} />
    </Form>
  )
}
