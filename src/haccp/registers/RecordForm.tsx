import type { FieldValues } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { ActionBar, Form, type FormProps, type ServerErrors, SubmitButton } from '@/core/ui'

type Saving<Values extends FieldValues, Output> = (
  ...entries: Parameters<FormProps<Values, Output>['onSubmit']>
) => Promise<boolean | ServerErrors<Values>>

/** The form of one record, which is done once that is saved. */
export function RecordForm<Values extends FieldValues, Output>({
  form,
  save,
  saveLabel,
  onDone,
  children,
}: Pick<FormProps<Values, Output>, 'form' | 'saveLabel' | 'children'> & {
  /** Takes what a form's `onSubmit` takes. Says whether it is saved, or what is wrong with it. */
  save: Saving<Values, Output>
  onDone: () => void
}) {
  const { t } = useLanguage()
  return (
    <Form
      form={form}
      onSubmit={async (...entries) => {
        const saved = await save(...entries)
        if (saved !== true) return saved
        onDone()
      }}
      foot={
        <ActionBar>
          <SubmitButton>{saveLabel ?? t('common.save')}</SubmitButton>
        </ActionBar>
      }
    >
      {children}
    </Form>
  )
}
