/*
 * Opens a drawer in which a question is added or changed. The outer component decides whether the
 * drawer is open and what it shows; the inner one owns the form, checks it against questionEntries
 * and saves the question together with its answers. Changing the type rewrites the answers to suit
 * it, and the drawer closes only after a successful save.
 */
import { useState } from 'react'
import { useWatch } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Drawer,
  DrawerContent,
  Form,
  FormField,
  NumberInput,
  Select,
  SubmitButton,
  Textarea,
  useForm,
  useLast,
} from '@/core/ui'
import { Answers } from './Answers'
import { answersFor, blankAnswer, questionEntries, type QuestionType, questionTypes } from './question'
import { newestQuestion, type Question, useSaveQuestion } from './useQuestions'

interface Props {
  trainingId: string
  /** Null while none is edited. */
  question: Question | 'new' | null
  onClose: () => void
}

export function TrainingQuestionDialog({ question, ...rest }: Props) {
  const { t } = useLanguage()
  // The question is null as soon as the drawer is to close, so title and form go by this value
  // instead.
  const shown = useLast(question)
  return (
    <Drawer open={question !== null} onOpenChange={rest.onClose}>
      <DrawerContent
        title={t(shown === 'new' ? 'trainings.newQuestion' : 'trainings.editQuestion')}
        description={t('trainings.questionDescription')}
      >
        {shown && <Entries {...rest} question={shown} />}
      </DrawerContent>
    </Drawer>
  )
}

function Entries({ trainingId, question, onClose }: Props & { question: Question | 'new' }) {
  const { t } = useLanguage()
  const save = useSaveQuestion(trainingId)
  // Made once for as long as the form is mounted: when a save fails and is tried again, it sends
  // the same id and not that of a second question.
  const [newId] = useState(() => crypto.randomUUID())
  const isNew = question === 'new'
  const id = isNew ? newId : question.id
  // Kept in state because blankAnswer draws a new id at each call, and the defaults would
  // otherwise differ from one render to the next.
  const [blank] = useState(() => ({
    question_type: 'single' as const,
    points: 1,
    answers: [blankAnswer(), blankAnswer()],
  }))
  // A new question starts from the blank one. An existing one follows the values passed in, and
  // newest lets the form read that same row again by its id.
  const form = useForm(
    questionEntries,
    isNew ? { defaultValues: blank } : { values: question, newest: () => newestQuestion(id) },
  )
  // Watched, not just read, so that the answers are drawn anew when the type changes.
  const type = useWatch({ control: form.control, name: 'question_type' })
  const changeType = (next: QuestionType) => {
    // This cannot be undone by choosing the old type again: three written answers become true and
    // false, and going back to a single choice keeps those two.
    const answers = answersFor(next, form.getValues('answers'), [t('trainings.true'), t('trainings.false')])
    form.setValue('answers', answers, { shouldDirty: true })
  }
  return (
    <Form
      form={form}
      onSubmit={async (values) => {
        const done = isNew ? 'trainings.questionAdded' : 'trainings.questionUpdated'
        // The writer has already told the user about the failure; false keeps the drawer open with
        // what was typed.
        if (!(await save({ ...values, id }, done))) return false
        onClose()
      }}
      foot={
        <ActionBar>
          <Button onClick={onClose}>{t('trainings.cancel')}</Button>
          <SubmitButton>{t(isNew ? 'trainings.addQuestion' : 'trainings.saveChanges')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="question_text" label={t('trainings.questionText')}>
        {(field) => <Textarea {...field} rows={3} />}
      </FormField>
      <FormField form={form} name="question_type" label={t('trainings.questionType')} short>
        {({ onValueChange, ...field }) => (
          <Select
            {...field}
            onValueChange={(next) => {
              // Choosing the present type again must change nothing: for true or false, answersFor
              // would make two new answers and lose the mark.
              if (next === type) return
              onValueChange(next)
              changeType(next)
            }}
            options={Object.entries(questionTypes).map(([value, label]) => ({
              value: value as QuestionType,
              label: t(label),
            }))}
          />
        )}
      </FormField>
      <FormField form={form} name="points" label={t('trainings.pointsLabel')} short>
        {(field) => <NumberInput {...field} decimals={0} />}
      </FormField>
      <FormField form={form} name="answers" label={t('trainings.answers')} help={t('trainings.markCorrectAnswers')}>
        {({ value, onValueChange }) => <Answers type={type} value={value} onValueChange={onValueChange} />}
      </FormField>
      <FormField form={form} name="explanation" label={t('trainings.explanationOptional')}>
        {(field) => <Textarea {...field} rows={2} />}
      </FormField>
    </Form>
  )
}
