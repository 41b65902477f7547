/*
 * Edits one reply template in a drawer, or writes a new one. The outer component decides whether
 * the drawer is open and what it shows, while Entries holds the form and sends it. A new template
 * goes out whole through add, an existing one as its changed fields through change. The drawer
 * closes itself by calling onClose, after which the parent is expected to pass null.
 */
import { z } from 'zod'
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Drawer,
  DrawerContent,
  Form,
  FormField,
  requiredText,
  Select,
  SubmitButton,
  Textarea,
  TextInput,
  useForm,
  useLast,
} from '@/core/ui'
import { type ReplyTemplate, useTemplateWrites } from './useTemplates'

/**
 * The same four values feed the schema, the options of the select and the text keys under
 * googleReviews.reply, which the list of templates reads as well. Another category needs a text
 * there too.
 */
const categories = ['general', 'positive', 'neutral', 'negative'] as const
/**
 * Name and body must be filled in. A new template starts from an empty object, so its category
 * comes from the default, general.
 */
const entries = z.object({
  name: requiredText(),
  category: z.enum(categories).default('general'),
  body: requiredText(),
})

interface Props {
  /** Null while nothing is edited. */
  template: ReplyTemplate | 'new' | null
  /**
   * Called by the cancel button, by the drawer when its open state changes, and after a save that
   * succeeded.
   */
  onClose: () => void
}

export function ReplyTemplateDrawer({ template, onClose }: Props) {
  const { t } = useLanguage()
  // Title and form go by this value, while open goes by template itself. It can still be null, and
  // then no form is rendered.
  const shown = useLast(template)
  return (
    <Drawer open={template !== null} onOpenChange={onClose}>
      <DrawerContent title={t(shown === 'new' ? 'googleReviews.templates.new' : 'googleReviews.templates.edit')}>
        {shown && <Entries template={shown} onClose={onClose} />}
      </DrawerContent>
    </Drawer>
  )
}

/**
 * The intersection with Props takes null out of template, so the form can tell 'new' from a row
 * without a third case.
 */
function Entries({ template, onClose }: Props & { template: ReplyTemplate | 'new' }) {
  const { t } = useLanguage()
  const { add, change } = useTemplateWrites()
  // An existing template brings its values and a way to read its newest row by id. A new one has
  // no row yet, so it gets neither.
  const form = useForm(
    entries,
    template === 'new'
      ? {}
      : { values: template, newest: () => newestRow('google_review_reply_templates', template.id) },
  )
  return (
    <Form
      form={form}
      onSubmit={async (values, changes) => {
        // Both writes end alike: success closes the drawer, and a failure resolves to false
        // instead of rejecting, so the drawer stays open with what was typed.
        const saving = template === 'new' ? add.mutateAsync(values) : change.mutateAsync({ id: template.id, changes })
        return saving.then(onClose, () => false as const)
      }}
      foot={
        <ActionBar>
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <SubmitButton>{t('common.save')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="name" label={t('googleReviews.templates.name')}>
        {(field) => <TextInput {...field} />}
      </FormField>
      <FormField form={form} name="category" label={t('googleReviews.templates.category')}>
        {(field) => (
          <Select
            {...field}
            options={categories.map((value) => ({ value, label: t(`googleReviews.reply.${value}`) }))}
          />
        )}
      </FormField>
      <FormField
        form={form}
        name="body"
        label={t('googleReviews.reply.text')}
        help={`${t('googleReviews.rules.variables')} {imię} {lokal} {ocena}`}
      >
        {(field) => <Textarea {...field} rows={6} />}
      </FormField>
    </Form>
  )
}
