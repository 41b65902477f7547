import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, EmptyState, Form, Loaded, SubmitButton, useForm } from '@/core/ui'
import { BUCKET } from '../../lesson/files/references'
import { SignedHtmlContent } from '../../lesson/SignedHtmlContent'
import { lessonEntries, type LessonEntries, newLesson, subjectOf } from './lesson'
import { LessonFields } from './LessonFields'
import { useKeptEntries, useStart } from './useKeptEntries'
import { newestLesson, useLesson, useLessonWrites } from './useLesson'

export function OpenLesson({ trainingId, id, canEdit }: { trainingId: string; id: string; canEdit: boolean }) {
  const { t } = useLanguage()
  const found = useLesson(id)
  return (
    <Loaded from={found}>
      {(lesson) =>
        !lesson ? (
          <EmptyState title={t('trainings.lessonGone')} />
        ) : canEdit ? (
          <SavedLesson trainingId={trainingId} id={id} lesson={lesson} />
        ) : (
          <>
            <h3 className="py-3">{lesson.title}</h3>
            <SignedHtmlContent html={lesson.content_text ?? ''} bucket={BUCKET} />
          </>
        )
      }
    </Loaded>
  )
}

function SavedLesson({ trainingId, id, lesson }: { trainingId: string; id: string; lesson: LessonEntries }) {
  const { t } = useLanguage()
  const { update } = useLessonWrites()
  const values = useStart(lesson, subjectOf(id))
  const form = useForm(lessonEntries, { values, newest: () => newestLesson(id) })
  useKeptEntries(form, subjectOf(id))
  return (
    <Form
      form={form}
      className="k-compose"
      saveBar
      saveLabel={t('trainings.saveChanges')}
      onSubmit={async (_, changes) => ((await update(id, changes)) ? undefined : false)}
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
  const { create } = useLessonWrites()
  const [id] = useState(() => crypto.randomUUID())
  const form = useForm(lessonEntries, { defaultValues: newLesson })
  useKeptEntries(form, subjectOf(`new ${moduleId}`))
  return (
    <Form
      form={form}
      className="k-compose"
      onSubmit={async (lesson) => {
        if (!(await create({ ...lesson, id, module_id: moduleId }))) return false
        // what was kept of it is saved now
        form.reset()
        onAdded(id)
      }}
      foot={
        <ActionBar>
          <Button
            onClick={() => {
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
