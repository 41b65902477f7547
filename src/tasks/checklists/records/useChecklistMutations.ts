/*
 * Sends the changes to checklists and their templates to the backend, and gives each one the same
 * ending. A shared wrapper runs the work, shows a notice of success or failure, and then marks the
 * cached queries named by that change as out of date. The hook below it fills the wrapper with one
 * piece of work per action. Creating templates also keeps ids between tries, so that a repeated
 * request does not make a second set.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query'
import { useRef } from 'react'
import { backendClient } from '@/core/client/backendClient'
import type { Insert, Update } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

/**
 * Query keys are compared part by part, so 'checklist-instances' does not cover
 * 'checklist-instances-completed'. Each name has to stand here, or that view keeps its old rows
 * after a change.
 */
const instances = ['checklist-instances', 'checklist-instances-completed', 'checklist-instances-incomplete']
/**
 * For changes to templates, after which the lists made from them are read anew as well.
 */
const everything = ['checklist-templates', ...instances]

/** Says how a change went and reads anew what shows it. */
function useChecklistWrite<Input = void, Result = unknown>(
  work: (input: Input) => PromiseLike<Result>,
  {
    done,
    failed,
    changes,
  }: { done: (result: Result) => string | null; /** for the console */ failed: string; changes: string[] },
) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  return useMutation({
    // The async function turns the PromiseLike of a query into a real promise, and an error thrown
    // while the request is being built into a rejection that reaches onError.
    mutationFn: async (input: Input) => work(input),
    onSuccess: (result) => {
      // A null from done means success without a notice.
      const said = done(result)
      if (said) notify.success(said)
    },
    onError: (error) => {
      console.error(failed, error)
      notify.error(`${t('checklists.error')}: ${failureText(error)}`)
    },
    // also after a failure: somebody else may have been quicker
    onSettled: () => {
      // The key is only the first part of the full one, so the queries of every organisation,
      // branch and day under that name are met. Nothing waits for the new reading: the mutation is
      // over before the fresh rows are there.
      for (const key of changes) void queryClient.invalidateQueries({ queryKey: [key] })
    },
  })
}

const templates = () => backendClient.from('checklist_templates')

/**
 * The three fields left out are filled in by createTemplates, which makes one row per branch out
 * of one template.
 */
export type NewTemplate = Omit<Insert<'checklist_templates'>, 'id' | 'organization_id' | 'branch_id'>

/** What is done with whole checklists and their templates. */
export function useChecklistMutations() {
  const { t, count } = useLanguage()
  const organization_id = useOrganization().currentOrganization?.id
  // sent once more because no answer came, the same template is one template
  const ids = useRef(new Map<string, string>())
  // Gives the same content the same id until the map is emptied. With two branches, a first try
  // stores two ids, and a second try with unchanged entries finds those two again. A changed name
  // is new content and gets a new id.
  const idOf = (template: object) => {
    // The text depends on the order of the keys, so rows have to be put together in the same way
    // on each try to be recognised.
    const written = JSON.stringify(template)
    if (!ids.current.has(written)) ids.current.set(written, crypto.randomUUID())
    return ids.current.get(written)!
  }

  return {
    /** One for each branch: all of them or none. */
    createTemplates: useChecklistWrite(
      async ({ branchIds, template }: { branchIds: string[]; template: NewTemplate }) => {
        // The branch goes into the row before the id is looked up. The other way round, all
        // branches would share one id and their rows would collide.
        const rows = branchIds
          .map((branch_id) => ({ ...template, branch_id, organization_id: organization_id! }))
          .map((row) => ({ ...row, id: idOf(row) }))
        // All rows go in one request. A row whose id is already stored is passed over, so a repeat
        // after a lost answer neither fails nor doubles anything.
        await fetchData(templates().upsert(rows, { ignoreDuplicates: true }))
        // Reached only if the write did not throw. After a failure the ids stay for the next try;
        // after a success they go, so that making an equal template again on purpose gives a new
        // one.
        ids.current.clear()
      },
      { done: () => t('checklists.created'), failed: 'Błąd tworzenia checklisty:', changes: everything },
    ),
    updateTemplate: useChecklistWrite(
      ({ templateId, data }: { templateId: string; data: Update<'checklist_templates'> }) =>
        fetchData(templates().update(data).eq('id', templateId).select(['id']).single()),
      { done: () => t('checklists.updated'), failed: 'Błąd aktualizacji checklisty:', changes: everything },
    ),
    deleteTemplate: useChecklistWrite(
      (id: string) => fetchData(templates().delete().eq('id', id).select(['id']).single()),
      { done: () => t('checklists.deleted'), failed: 'Błąd usuwania checklisty:', changes: everything },
    ),
    copyTemplates: useChecklistWrite(
      (copy: { templateIds: string[]; targetBranchIds: string[]; deleteExisting: boolean; id: string }) =>
        fetchData(
          backendClient.call('copy_checklist_templates', {
            p_template_ids: copy.templateIds,
            p_branch_ids: copy.targetBranchIds,
            p_delete_existing: copy.deleteExisting,
            p_id: copy.id,
          }),
        ),
      {
        done: (copied) => t('checklists.copied', { checklists: count(copied, 'checklists.countCopied') }),
        failed: 'Błąd kopiowania checklist:',
        changes: everything,
      },
    ),
    completeChecklist: useChecklistWrite(
      ({ instanceId, notes }: { instanceId: string; notes: string }) =>
        fetchData(backendClient.call('complete_checklist', { p_instance_id: instanceId, p_notes: notes })),
      { done: () => t('checklists.completed'), failed: 'Błąd ukończenia checklisty:', changes: instances },
    ),
    deleteInstance: useChecklistWrite(
      (id: string) =>
        fetchData(backendClient.from('checklist_instances').delete().eq('id', id).select(['id']).single()),
      { done: () => t('checklists.deleted'), failed: 'Błąd usuwania instancji:', changes: instances },
    ),
    resetInstance: useChecklistWrite(
      (id: string) => fetchData(backendClient.call('reset_checklist', { p_instance_id: id })),
      { done: () => t('checklists.wasReset'), failed: 'Błąd resetowania instancji:', changes: instances },
    ),
  }
}
