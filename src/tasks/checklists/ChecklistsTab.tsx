/*
 * Switches between four views of checklists and holds the two dialogs for templates. The chosen
 * part decides which view is mounted, and the buttons for copying and adding appear only among the
 * settings. Both the button for a new template and the list of templates open the same dialog by
 * setting `edited`. The branch comes from outside and is handed to every view and dialog.
 */
import { Copy, Plus } from 'lucide-react'
import { useState } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, PageTools, Strip, useLast } from '@/core/ui'
import { ChecklistExecutionView } from './day/ChecklistExecutionView'
import { ChecklistHistory } from './history/ChecklistHistory'
import type { ChecklistTemplate } from './records/useChecklists'
import { ChecklistTemplateDialog } from './templates/ChecklistTemplateDialog'
import { ChecklistTemplateList } from './templates/ChecklistTemplateList'
import { CopyChecklistTemplatesDialog } from './templates/CopyChecklistTemplatesDialog'

/**
 * Each value doubles as the end of a text key, so a new part needs a text under `checklists.` as
 * well as a view below.
 */
const parts = ['today', 'incomplete', 'done', 'settings'] as const

/** The day's checklists, those of past days, and the templates that they are made of. */
export default function ChecklistsTab({ branchId }: { branchId: string | null }) {
  const { t } = useLanguage()
  const { canCreate } = useModulePermissions('tasks')
  const [part, setPart] = useState<(typeof parts)[number]>('today')
  // Three cases in one value: null keeps the dialog closed, 'new' opens it empty, and a template
  // opens it for changes.
  const [edited, setEdited] = useState<ChecklistTemplate | 'new' | null>(null)
  // The dialog takes its template from here, but whether it is open from `edited`, which turns
  // null on closing.
  const shown = useLast(edited)
  const [isCopying, setCopying] = useState(false)
  // Covers copying and adding only; the list of templates is shown without this permission too.
  const mayWrite = part === 'settings' && canCreate

  // The views carry the branch in their key, so React mounts them anew when it changes and no
  // local state of the former branch is left. The history views add the part to the key, since the
  // same component serves both.
  return (
    <>
      <div className="mt-3 mb-4 gap-x-8 lg:flex">
        <Strip
          className="mb-2 [scrollbar-width:none] max-md:-mx-4 max-md:overflow-x-auto max-md:px-4 lg:flex-none"
          aria-label={t('checklists.title')}
          options={parts.map((value) => ({ value, label: t(`checklists.${value}`) }))}
          value={part}
          onValueChange={setPart}
        />
        <PageTools
          className="flex-1"
          second={
            mayWrite && (
              <Button icon={Copy} onClick={() => setCopying(true)}>
                {t('checklists.copy')}
              </Button>
            )
          }
          action={
            mayWrite && (
              <Button variant="primary" icon={Plus} onClick={() => setEdited('new')}>
                {t('checklists.new')}
              </Button>
            )
          }
        />
      </div>
      {part === 'today' && <ChecklistExecutionView key={branchId} branchId={branchId} />}
      {part === 'incomplete' && <ChecklistHistory key={`${part} ${branchId}`} branchId={branchId} mode="incomplete" />}
      {part === 'done' && <ChecklistHistory key={`${part} ${branchId}`} branchId={branchId} mode="completed" />}
      {part === 'settings' && <ChecklistTemplateList branchId={branchId} onEditTemplate={setEdited} />}
      <ChecklistTemplateDialog
        open={edited !== null}
        onOpenChange={() => setEdited(null)}
        template={shown === 'new' ? null : shown}
        defaultBranchId={branchId}
      />
      <CopyChecklistTemplatesDialog open={isCopying} onOpenChange={setCopying} currentBranchId={branchId} />
    </>
  )
}
