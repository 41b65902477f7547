/*
 * Collects the entries for a new template, starting from empty ones, and creates it on saving. The
 * form closes after a successful creation; a failure keeps it open with its entries.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, Form, SubmitButton, useForm } from '@/core/ui'
import { emptyEntries, modulesOf, type TemplateEntries, templateSchema } from '../record/templates'
import { TemplateFields } from './TemplateFields'
import { useTemplateChanges } from './useTemplateChanges'

export function NewTemplate({ organizationId, onClose }: { organizationId: string; onClose: () => void }) {
  const { t } = useLanguage()
  // Made once per mounted form, so a second try after a failed save sends the same id instead of a
  // new one.
  const [id] = useState(() => crypto.randomUUID())
  const form = useForm(templateSchema, { defaultValues: emptyEntries })
  const { createPermissionTemplate: create } = useTemplateChanges(organizationId)
  const save = async (entries: TemplateEntries) => {
    try {
      // Modules come from all entries here, not from the changes as in EditTemplate.
      await create.mutateAsync({ ...entries, id, modules: modulesOf(entries) })
    } catch {
      return false
    }
    onClose()
  }
  return (
    <Form
      form={form}
      onSubmit={save}
      foot={
        <ActionBar>
          <Button onClick={onClose}>{t('permissionTemplates.cancel')}</Button>
          <SubmitButton>{t('permissionTemplates.saveTemplate')}</SubmitButton>
        </ActionBar>
      }
    >
      <TemplateFields form={form} />
    </Form>
  )
}
