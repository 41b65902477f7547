/*
 * Shows what a saved template grants, or its editor, and offers the actions for it. The template
 * is loaded by id and then handed either to the editor or to a gist followed by a summary per
 * module. The tools are a separate component that the page places beside the title; they share the
 * changes hook but not the loaded template.
 */
import { Copy, Trash, Users } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { ActionMenu, Button, confirm, DropdownMenuItem, Loaded, Section } from '@/core/ui'
import { PermissionGist } from '../cards/PermissionGist'
import { TemplateModuleSummary } from '../cards/TemplateModuleSummary'
import { TEMPLATE_MODULES } from '../record/templates'
import { EditTemplate } from './EditTemplate'
import { GiveTemplate } from './GiveTemplate'
import { useTemplateChanges } from './useTemplateChanges'
import { useTemplate } from './useTemplates'

/** What a template grants; while it is edited, each of its rights. */
export function SavedTemplate({
  organizationId,
  id,
  isEditing,
  onClose,
}: {
  organizationId: string
  id: string
  isEditing: boolean
  onClose: () => void
}) {
  const { t } = useLanguage()
  return (
    <Loaded from={useTemplate(organizationId, id)}>
      {(template) => {
        // The editor is mounted after loading, so its form starts from a complete template.
        if (isEditing) return <EditTemplate organizationId={organizationId} template={template} onClose={onClose} />
        const { description, template_modules: rows } = template
        // The summaries follow the order of TEMPLATE_MODULES, not that of the rows. A module
        // without a row gives an empty list, which flatMap drops: with rows for two modules, two
        // summaries appear. The gist instead gets an empty object for a missing row.
        return (
          <>
            {description && <p className="mb-6">{description}</p>}
            <PermissionGist
              rightsOf={(module) => rows.find(({ module_name }) => module_name === module) ?? {}}
              isChanged={() => false}
            />
            <Section title={t('permissionTemplates.modulesWithPermissions')}>
              {TEMPLATE_MODULES.flatMap((module) => rows.find(({ module_name }) => module_name === module) ?? []).map(
                (row) => (
                  <TemplateModuleSummary key={row.module_name} templateId={id} row={row} />
                ),
              )}
            </Section>
          </>
        )
      }}
    </Loaded>
  )
}

/**
 * Needs no more than id and name, so it works from the list's entry without waiting for the full
 * template.
 */
export function TemplateTools({
  organizationId,
  template: { id, name },
  onEdit,
}: {
  organizationId: string
  template: { id: string; name: string }
  onEdit: () => void
}) {
  const { t } = useLanguage()
  const { copyPermissionTemplate: copy, deletePermissionTemplate: remove } = useTemplateChanges(organizationId)
  // The dialog is mounted only while this is true, so people ticked earlier are not ticked when it
  // opens again.
  const [isGiving, setGiving] = useState(false)
  const askToRemove = async () => {
    const question = {
      title: t('permissionTemplates.deleteConfirm', { name }),
      text: t('permissionTemplates.deleteConfirmDescription'),
      keep: t('permissionTemplates.deleteConfirmCancel'),
      action: t('permissionTemplates.deleteConfirmAction'),
    }
    // Deleting waits for the answer; declining leaves the template untouched. Copying, in
    // contrast, starts without a question.
    if (await confirm(question)) remove.mutate(id)
  }
  return (
    <>
      <Button icon={Users} onClick={() => setGiving(true)}>
        {t('permissionTemplates.giveToPeople')}
      </Button>
      {isGiving && <GiveTemplate {...{ organizationId, template: { id, name } }} onClose={() => setGiving(false)} />}
      <Button onClick={onEdit}>{t('permissionTemplates.edit')}</Button>
      <ActionMenu label={`${t('permissionTemplates.more')}: ${name}`}>
        <DropdownMenuItem icon={Copy} onClick={() => copy.mutate(id)} disabled={copy.isPending}>
          {t('permissionTemplates.copy')}
        </DropdownMenuItem>
        <DropdownMenuItem icon={Trash} danger onClick={() => void askToRemove()} disabled={remove.isPending}>
          {t('permissionTemplates.delete')}
        </DropdownMenuItem>
      </ActionMenu>
    </>
  )
}
