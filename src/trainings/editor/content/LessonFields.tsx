/*
 * Lays out the fields of a lesson for whichever form it is given, so that new and saved lessons
 * are written alike. The chosen content type decides what stands between the type strip and the
 * text: the film fields, the picture, or nothing. Film and picture share content_url, and nothing
 * here clears it when the type changes. The text field is there for each type.
 */
import type { UseFormReturn } from 'react-hook-form'
import { useWatch } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { FormField, NumberInput, Select, Strip, TextInput } from '@/core/ui'
import { playerOf } from '../../lesson/films'
import { useLessonUploads } from '../../lesson/files/useLessonUploads'
import { type LessonEntries, lessonIcons, type SavedLesson } from './lesson'
import { LessonText } from './LessonText'
import { MainPicture } from './MainPicture'

type LessonForm = UseFormReturn<LessonEntries, unknown, SavedLesson>

export function LessonFields({ form, trainingId }: { form: LessonForm; trainingId: string }) {
  const { t } = useLanguage()
  // One set of uploaders, made for this training, serves the main picture as well as the pictures
  // and files in the text.
  const uploads = useLessonUploads(trainingId)
  // Watching the type renders this component again when it changes, which is what swaps the fields
  // below.
  const type = useWatch({ control: form.control, name: 'content_type' })
  // The literal types let each value index lessonIcons further down.
  const types = [
    { value: 'text' as const, label: t('trainings.textFormatted') },
    { value: 'video' as const, label: t('trainings.videoYoutubeVimeo') },
    { value: 'image' as const, label: t('trainings.image') },
  ]
  return (
    <>
      <div className="k-compose__name">
        <FormField form={form} name="title" label={t('trainings.lessonName')}>
          {(field) => <TextInput {...field} />}
        </FormField>
        <FormField form={form} name="duration_minutes" label={t('trainings.lessonDuration')}>
          {(field) => <NumberInput {...field} decimals={0} unit={t('trainings.min')} />}
        </FormField>
      </div>
      <FormField form={form} name="content_type">
        {(field) => (
          <Strip
            {...field}
            aria-label={t('trainings.contentType')}
            options={types.map((option) => ({ ...option, icon: lessonIcons[option.value] }))}
          />
        )}
      </FormField>
      {type === 'video' && <Film form={form} />}
      {type === 'image' && (
        <FormField form={form} name="content_url" label={t('trainings.imageUrl')}>
          {(field) => <MainPicture {...field} onUpload={uploads.uploadLessonImage} />}
        </FormField>
      )}
      <FormField form={form} name="content_text" label={t('trainings.lessonContent')}>
        {(field) => <LessonText {...field} {...uploads} aria-label={t('trainings.lessonContent')} />}
      </FormField>
    </>
  )
}

/**
 * Watches the address here and not in LessonFields, which keeps that watch from rendering the text
 * editor at each keystroke.
 */
function Film({ form }: { form: LessonForm }) {
  const { t } = useLanguage()
  const address = useWatch({ control: form.control, name: 'content_url' })
  // Truthy only for an address that is more than spaces and for which playerOf finds no player. An
  // empty field shows no help.
  const opensApart = address?.trim() && !playerOf(address)
  return (
    <>
      <FormField form={form} name="video_provider" label={t('trainings.videoSource')} short>
        {(field) => (
          <Select
            {...field}
            options={(['youtube', 'vimeo', 'other'] as const).map((value) => ({
              value,
              label: t(`trainings.${value}`),
            }))}
          />
        )}
      </FormField>
      <FormField
        form={form}
        name="content_url"
        label={t('trainings.videoUrl')}
        help={opensApart ? t('trainings.filmOpensApart') : undefined}
      >
        {(field) => <TextInput {...field} type="url" />}
      </FormField>
    </>
  )
}
