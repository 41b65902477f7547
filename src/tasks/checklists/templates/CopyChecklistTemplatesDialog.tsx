/*
 * Lets somebody pick a source branch, some of its templates and the branches to copy them to, then
 * sends it all as one call. The choices live in the inner component, and changing the source
 * clears those that no longer fit. The templates on offer come from the query for the chosen
 * source, which waits until there is one. Success closes the drawer, and a failure leaves the
 * choices as they were.
 */
import { useState } from 'react'
import { useUserBranches } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Alert,
  Button,
  Checkbox,
  Drawer,
  DrawerContent,
  Field,
  Loaded,
  PickerSection,
  Select,
} from '@/core/ui'
import { useChecklistTemplates } from '../records/useChecklists'
import { useChecklistMutations } from '../records/useChecklistMutations'

/** Gives other branches the templates of one. */
export function CopyChecklistTemplatesDialog({
  currentBranchId,
  ...dialog
}: {
  /**
   * The branch to copy from at first; with null, a source has to be chosen before anything else is
   * offered.
   */
  currentBranchId: string | null
  open: boolean
  onOpenChange: (open: boolean) => void
}) {
  const { t } = useLanguage()
  return (
    <Drawer {...dialog}>
      <DrawerContent title={t('checklists.copyTitle')} description={t('checklists.copyText')}>
        <Copying from={currentBranchId} onDone={() => dialog.onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

function Copying({ from, onDone }: { from: string | null; onDone: () => void }) {
  const { t, count } = useLanguage()
  const { accessibleBranches: branches } = useUserBranches({ moduleName: 'tasks' })
  const { copyTemplates } = useChecklistMutations()
  // Made once when the component is mounted and kept over later renders, so a second press after a
  // failure sends the same id as the first.
  const [copyId] = useState(() => crypto.randomUUID())
  // The prop only gives the starting value; afterwards the source changes through leave alone.
  const [source, setSource] = useState(from)
  const [chosen, setChosen] = useState<string[]>([])
  const [targets, setTargets] = useState<string[]>([])
  const [deleteExisting, setDeleteExisting] = useState(false)
  // For this hook null would mean the templates of all branches, so it is held back until a source
  // is chosen.
  const templates = useChecklistTemplates(source, { enabled: source !== null })

  // Changes the source and brings the other choices in line with it. From source A with targets B
  // and C, a change to B leaves C as the only target and no templates chosen.
  const leave = (branchId: string) => {
    setSource(branchId)
    // The chosen ids belong to the branch being left. Kept, they would still be copied although
    // the new source's list does not show them.
    setChosen([])
    // The new source vanishes from the targets on offer, so it has to leave the chosen ones, too,
    // or it would be sent without being visible.
    setTargets(targets.filter((id) => id !== branchId))
  }
  // This onSuccess runs after the one in the shared wrapper, so the notice is given first and the
  // drawer closes after it. It is not called if the component is gone by then.
  const copy = () =>
    copyTemplates.mutate(
      { templateIds: chosen, targetBranchIds: targets, deleteExisting, id: copyId },
      { onSuccess: onDone },
    )
  // Leaves out the source, so a branch cannot be picked as the target of its own templates.
  const others = branches.filter(({ id }) => id !== source).map(({ id, name }) => ({ value: id, label: name }))
  return (
    <>
      <div className="k-form">
        <Field label={t('checklists.source')}>
          <Select
            placeholder={t('checklists.chooseSource')}
            options={branches.map(({ id, name }) => ({ value: id, label: name }))}
            value={source}
            onValueChange={leave}
          />
        </Field>
        {source === null ? (
          <p className="k-soft">{t('checklists.chooseSourceFirst')}</p>
        ) : (
          <>
            <Loaded from={templates}>
              {(known) => (
                <PickerSection
                  title={t('checklists.toCopy')}
                  none={t('checklists.noneInBranch')}
                  options={known.map(({ id, name, items }) => ({
                    value: id,
                    label: name,
                    note: count(items.length, 'checklists.countItems'),
                  }))}
                  value={chosen}
                  onValueChange={setChosen}
                />
              )}
            </Loaded>
            <PickerSection
              title={t('checklists.targets')}
              none={t('checklists.noOtherBranches')}
              options={others}
              value={targets}
              onValueChange={setTargets}
            />
          </>
        )}
        <div>
          <Checkbox value={deleteExisting} onValueChange={setDeleteExisting} label={t('checklists.deleteExisting')} />
          {deleteExisting && <Alert variant="destructive">{t('checklists.deleteExistingText')}</Alert>}
        </div>
        <p className="k-soft">{t('checklists.copiesAlone')}</p>
      </div>
      <ActionBar>
        <Button onClick={onDone}>{t('checklists.cancel')}</Button>
        <Button
          variant="primary"
          disabled={!chosen.length || !targets.length}
          busy={copyTemplates.isPending}
          onClick={copy}
        >
          {t('checklists.copyNumbers', { templates: chosen.length, branches: targets.length })}
        </Button>
      </ActionBar>
    </>
  )
}
