/*
 * Shows a stored branch in tabs and saves its fields and its panels with one button. Fields live
 * in the form. A saved panel keeps its own entries, reports through `onUnsaved` how many are
 * unsaved, and is saved or discarded through its handle. These panels are only hidden when another
 * tab opens, so they stay mounted and can still be saved. Other panels look after their own saving
 * and sit in an `Activity`, which keeps their state but takes down their effects while hidden.
 */
import { Activity, Suspense, useRef, useState, type RefObject } from 'react'
import { useFormState } from 'react-hook-form'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Form, notify, RecordPage, SaveBar, SkeletonLines, useAddressPart, useForm } from '@/core/ui'
import { findFault } from './fault'
import { FieldsOfParts } from './FieldsOfParts'
import type { BranchPanelProps, PanelHandle } from './panel'
import { type BranchEntries, type BranchRecord, branchSchema, entriesOf } from './record'
import { tabs } from './tabs'
import { useBranchRecord } from './useBranch'
import { useNotes } from './useNotes'

/** In the order in which they are saved. */
const savedPanels = tabs.flatMap(({ value, savedPanels = [] }) => savedPanels.map((Panel) => ({ tab: value, Panel })))

/** All parts of a stored branch. Those that were opened stay behind the others, with what was typed in them. */
export function SavedBranch({ branch }: { branch: BranchRecord }) {
  const { t } = useLanguage()
  const { canDelete } = useModulePermissions('branches')
  const { id: branchId, organization_id: organizationId } = branch
  const record = useBranchRecord(organizationId)
  const form = useForm(branchSchema, {
    values: entriesOf(branch),
    // Reads the branch again from the backend, in the same shape as `values`.
    newest: async () => entriesOf(await record.read(branchId)),
  })
  const { dirtyFields, errors, isSubmitting } = useFormState({ control: form.control })
  // One handle for each entry of `savedPanels`, at the same place as its count in `changes`. It
  // holds null until the panel is mounted and fills it.
  const handles = useRef(savedPanels.map((): RefObject<PanelHandle | null> => ({ current: null })))
  const [changes, setChanges] = useState(() => savedPanels.map(() => 0))

  // Adds the changed columns of a tab to the counts of its saved panels: 2 changed columns and a
  // panel with 3 changes make 5. A tab without columns counts its panels alone.
  const changesIn = (tab: (typeof tabs)[number]) =>
    (tab.columns ?? []).filter((column) => dirtyFields[column]).length +
    changes.filter((_, place) => savedPanels[place]!.tab === tab.value).reduce((sum, count) => sum + count, 0)
  const unsaved = tabs.reduce((sum, tab) => sum + changesIn(tab), 0)

  const { notes, renewNotes } = useNotes(branch)
  const offered = tabs.filter(({ value }) => value !== 'removal' || canDelete)
  // The spread stands last so that the unsaved mark wins over a note from `useNotes`.
  const parts = offered.map((tab) => ({
    value: tab.value,
    last: tab.last,
    label: t(`branch.tabs.${tab.value}`),
    note: notes[tab.value],
    ...(changesIn(tab) > 0 && { note: t('branch.unsaved'), tone: 'wait' as const }),
  }))
  // Gets only the offered tabs, so that without the right to delete 'removal' isn't among them.
  // When no part comes back, the first tab counts as shown.
  const [part, openPart] = useAddressPart<string>(parts)
  const shown = part ?? tabs[0]!.value
  const [opened, setOpened] = useState([shown])
  // Setting state while rendering makes React start over at once with the longer list. The
  // condition ends it, since `shown` is in the list by then. Nothing is ever taken out, which is
  // why a panel, once opened, keeps its entries.
  if (!opened.includes(shown)) setOpened([...opened, shown])

  // Checks all entries but sends only `changed`. The branch goes first, and if that fails no panel
  // is saved.
  const save = async (entries: BranchEntries, changed: Partial<BranchEntries>) => {
    const fault = findFault(entries)
    if (fault) {
      openPart(fault.part)
      return fault.errors
    }
    try {
      await record.change(branchId, changed)
    } catch (error) {
      console.error('[BranchProfile] Save error:', error)
      notify.error(t('toasts.error'))
      return false
    }
    notify.success(t('toasts.branchUpdated'))
    try {
      // Saves one panel after the other, in the order of `savedPanels`. A tab that was never
      // opened has no handle and is passed over. The first panel that throws ends the loop, while
      // what was saved before it stays saved.
      for (const handle of handles.current) await handle.current?.save()
    } catch (error) {
      notify.error((error as Error).message || 'Błąd zapisu ustawień lokalu')
    }
  }
  // Has to reach both the form and the panels, as `form.reset` knows nothing of what the panels
  // hold.
  const discard = () => {
    form.reset()
    for (const handle of handles.current) handle.current?.discard()
  }

  const inputs: BranchPanelProps = { branchId, organizationId, branch, form, onUpdate: () => record.renew(branchId) }
  // Tells whether the shown tab belongs to the common form. If not, the form is hidden with its
  // save bar but stays mounted, so its entries survive. `savedPanels` is here the list of the one
  // tab, not the constant above.
  const isSavedHere = tabs.some(({ value, Fields, savedPanels }) => value === shown && (Fields || savedPanels))
  return (
    <RecordPage
      title={branch.name}
      back={{ to: '/dashboard/branches', label: t('branch.back') }}
      parts={parts}
      value={part}
      onValueChange={(next) => {
        openPart(next)
        renewNotes()
      }}
      keeps
    >
      {(open) => (
        <>
          <div hidden={!isSavedHere}>
            <Form
              form={form}
              onSubmit={save}
              className="pt-0"
              foot={
                unsaved > 0 && (
                  <SaveBar
                    changes={unsaved}
                    errors={Object.keys(errors).length}
                    onDiscard={discard}
                    busy={isSubmitting}
                    label={t('branch.update')}
                  />
                )
              }
            >
              <FieldsOfParts form={form} branch={branch} open={open} />
              {savedPanels.map(
                ({ tab, Panel }, place) =>
                  opened.includes(tab) && (
                    <div key={place} hidden={tab !== open}>
                      <Suspense fallback={<SkeletonLines lines={6} />}>
                        <Panel
                          {...inputs}
                          handle={handles.current[place]!}
                          onUnsaved={(count) =>
                            setChanges((now) => (now[place] === count ? now : now.with(place, count)))
                          }
                        />
                      </Suspense>
                    </div>
                  ),
              )}
            </Form>
          </div>
          {tabs.map(
            ({ value, panels }) =>
              opened.includes(value) &&
              panels && (
                <Activity key={value} mode={value === open ? 'visible' : 'hidden'}>
                  <Suspense fallback={<SkeletonLines lines={6} />}>
                    {panels.map((Panel, place) => (
                      <Panel key={place} {...inputs} />
                    ))}
                  </Suspense>
                </Activity>
              ),
          )}
        </>
      )}
    </RecordPage>
  )
}
