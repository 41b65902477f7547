/*
 * Shows the templates of one branch or of all, with a search by name and a menu for each. The rows
 * come from the query, and the search narrows them on the page without asking the backend again.
 * Editing is handed to the parent through onEditTemplate, while deleting happens here after a
 * question. A deletion makes the template query stale, and the list follows from that.
 */
import { ClipboardList, Pencil, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  ActionMenu,
  Badge,
  confirm,
  DropdownMenuItem,
  EmptyState,
  Loaded,
  matches,
  Row,
  Rows,
  SearchInput,
} from '@/core/ui'
import { formatScheduleLabel } from '../records/schedule'
import { type ChecklistTemplate, useChecklistTemplates } from '../records/useChecklists'
import { useChecklistMutations } from '../records/useChecklistMutations'

/**
 * How many jobs a row spells out before the others are only counted.
 */
const SHOWN_ITEMS = 3

/** What the branches' lists are made of. */
export function ChecklistTemplateList({
  branchId,
  onEditTemplate,
}: {
  /**
   * Null stands for all branches, and then each row also says which branch it belongs to.
   */
  branchId: string | null
  onEditTemplate: (template: ChecklistTemplate) => void
}) {
  const { t } = useLanguage()
  const templates = useChecklistTemplates(branchId)
  // Kept outside Loaded, so what was typed stays when the templates are read again.
  const [search, setSearch] = useState('')
  return (
    <Loaded from={templates}>
      {(known) => {
        // No templates at all is a different case from a search without a match. Here the search
        // field is left out as well, because there is nothing to look through.
        if (known.length === 0)
          return (
            <EmptyState icon={ClipboardList} title={t('checklists.noTemplates')}>
              {t('checklists.noTemplatesText')}
            </EmptyState>
          )
        // Only the name is searched, not the description or the jobs.
        const found = known.filter(({ name }) => matches(name, search))
        return (
          <>
            <SearchInput
              aria-label={t('checklists.searchTemplates')}
              placeholder={t('checklists.searchTemplates')}
              value={search}
              onValueChange={setSearch}
            />
            {found.length ? (
              <Rows large className="mt-4">
                {found.map((template) => (
                  <Template
                    key={template.id}
                    template={template}
                    saysBranch={branchId === null}
                    onEdit={() => onEditTemplate(template)}
                  />
                ))}
              </Rows>
            ) : (
              <EmptyState title={t('checklists.noResults')}>{t('checklists.noResultsText')}</EmptyState>
            )}
          </>
        )
      }}
    </Loaded>
  )
}

function Template({
  template,
  saysBranch,
  onEdit,
}: {
  template: ChecklistTemplate
  saysBranch: boolean
  onEdit: () => void
}) {
  const { t, count } = useLanguage()
  // Without canEdit, the row cannot be opened either; with neither right, the menu is left out
  // altogether rather than shown empty.
  const { canEdit, canDelete } = useModulePermissions('tasks')
  const { deleteTemplate } = useChecklistMutations()
  const { name, items, description, is_active, branches } = template
  // Counts the jobs that need a photo; with none, the note leaves photos out instead of saying
  // zero.
  const photos = items.filter(({ requires_photo }) => requires_photo).length
  // Parts that do not apply come out as false or undefined and are filtered out before joining, so
  // no separator is left hanging. A daily template without photos, seen within one branch, shows
  // its schedule alone.
  const said = [
    formatScheduleLabel(template.schedule_type, template.schedule_config, t),
    photos > 0 && count(photos, 'checklists.countPhotos'),
    saysBranch && branches?.name,
  ]
  const first = items.slice(0, SHOWN_ITEMS).map(({ text }, index) => `${index + 1}. ${text}`)
  // With five jobs, three are written out and two are counted; with two jobs the rest is 0 and no
  // count appears. It is taken from the length of first, so it cannot fall below zero.
  const rest = items.length - first.length
  const remove = async () => {
    const question = {
      title: t('checklists.deleteTemplateTitle'),
      text: t('checklists.deleteTemplateText'),
      action: t('checklists.deleteTemplate'),
    }
    // The row is not taken away here: it goes when the templates are read anew, and stays if the
    // deletion fails.
    if (await confirm(question)) deleteTemplate.mutate(template.id)
  }
  return (
    <Row
      title={
        <>
          {name} {!is_active && <Badge>{t('checklists.off')}</Badge>}
        </>
      }
      note={
        <>
          {said.filter(Boolean).join(' · ')}
          {description && <span className="line-clamp-2">{description}</span>}
          <span className="flex gap-2">
            <span className="truncate">{first.join('  ')}</span>
            {rest > 0 && <span className="flex-none">{count(rest, 'checklists.countMore')}</span>}
          </span>
        </>
      }
      value={count(items.length, 'checklists.countPoints')}
      onOpen={canEdit ? onEdit : undefined}
    >
      {(canEdit || canDelete) && (
        <ActionMenu label={t('checklists.actionsOf', { name })}>
          {canEdit && (
            <DropdownMenuItem icon={Pencil} onClick={onEdit}>
              {t('checklists.edit')}
            </DropdownMenuItem>
          )}
          {canDelete && (
            <DropdownMenuItem icon={Trash2} danger onClick={remove}>
              {t('checklists.delete')}
            </DropdownMenuItem>
          )}
        </ActionMenu>
      )}
    </Row>
  )
}
