/*
 * Edits a saved template and settles, before anything is written, whether the people who have it
 * get the new rights too. Saving first looks up the holders, then waits for an answer if there are
 * some, then updates the template, closes the editor and, if wanted, starts the renewal. A failure
 * or a null answer stops the chain before the editor closes, so the entries stay on screen.
 */
import { useState } from 'react'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, Form, notify, SubmitButton, useForm } from '@/core/ui'
import {
  entriesOf,
  modulesOf,
  type PermissionTemplate,
  type TemplateEntries,
  templateSchema,
} from '../record/templates'
import { type Answer, type Asked, ReapplyQuestion } from './ReapplyQuestion'
import { TemplateFields } from './TemplateFields'
import { getTemplateUsers, useTemplateChanges } from './useTemplateChanges'
import { readTemplate } from './useTemplates'

/** Changes a template and, if the administrator says so, the rights of everybody who has it. */
export function EditTemplate({
  organizationId,
  template,
  onClose,
}: {
  organizationId: string
  template: PermissionTemplate
  onClose: () => void
}) {
  const { t } = useLanguage()
  const { id } = template
  const form = useForm(templateSchema, {
    values: entriesOf(template),
    newest: async () => entriesOf(await readTemplate(id)),
  })
  const { updatePermissionTemplate: update, reapplyTemplateToUsers: reapply } = useTemplateChanges(organizationId)
  const [asked, setAsked] = useState<Asked | null>(null)

  /** Whose rights change along; null when nothing is to be saved after all. */
  const askForUsers = async (): Promise<Answer> => {
    const having = await getTemplateUsers(organizationId, id)
    // The promise stays open until ReapplyQuestion calls answer, so the save waits here for the
    // administrator.
    if (having.count) return new Promise((answer) => setAsked({ ...having, answer }))
    notify.info(t('permissionTemplates.noUsersWithTemplate'))
    return 'template'
  }
  const handleSaveTemplate = async (entries: TemplateEntries, changes: Partial<TemplateEntries>) => {
    let answer: Answer
    try {
      answer = await askForUsers()
    } catch (error) {
      notify.error(`${t('permissionTemplates.updateFailed')}: ${failureText(error)}`)
      return false
    }
    setAsked(null)
    if (!answer) return false
    try {
      // Name and description come from the full entries, but the modules from the changes alone.
      await update.mutateAsync({ ...entries, id, modules: modulesOf(changes) })
    } catch {
      return false
    }
    onClose()
    // Has to follow the awaited update, because renewing gives people what the template grants at
    // that moment.
    if (answer === 'users') reapply.mutate(id)
  }
  return (
    <>
      <Form
        form={form}
        onSubmit={handleSaveTemplate}
        foot={
          <ActionBar>
            <Button onClick={onClose}>{t('permissionTemplates.cancel')}</Button>
            <SubmitButton>{t('permissionTemplates.updateTemplate')}</SubmitButton>
          </ActionBar>
        }
      >
        <TemplateFields form={form} />
      </Form>
      <ReapplyQuestion asked={asked} />
    </>
  )
}
