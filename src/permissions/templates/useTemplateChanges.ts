/*
 * Holds the writing side of permission templates: create, update, copy, delete and renew for those
 * who have one, together with a count of these people. Creating, updating and copying all go
 * through one save procedure, told apart by a flag. Every change is wrapped in useAtOnce, which
 * runs it, has the affected queries read again and tells the outcome. A changed template reaches
 * its holders through the separate renewal.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { entriesOf, modulesOf, type TemplateModuleSettings } from '../record/templates'
import { useAtOnce } from '../useAtOnce'
import { readTemplate } from './useTemplates'

/**
 * Merges into the schema's interface, so that the procedure's p_modules argument is typed by
 * module here.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    'save_permission_template.p_modules': Partial<TemplateModuleSettings>
  }
}

interface SavedTemplate {
  id: string
  name: string
  description: string | null
  /** those that were changed */
  modules: Partial<TemplateModuleSettings>
}

/**
 * Callers can compare it with the count to tell how many people are left unnamed.
 */
export const mostNamed = 10

/** How many people have the template, and the first of their names. */
export async function getTemplateUsers(organizationId: string, templateId: string) {
  // The range includes both ends, so 0 to 9 reads ten rows at most.
  const { data, count, error } = await backendClient
    .from('user_applied_templates')
    .select(['user_id', { profiles: ['full_name'] }])
    .eq('template_id', templateId)
    .eq('organization_id', organizationId)
    .range(0, mostNamed - 1)
    .count()
  if (error) throw error
  // Somebody without a profile row stays in the list with a null name.
  return {
    count,
    users: data.map(({ user_id, profiles }) => ({ id: user_id, full_name: profiles?.full_name ?? null })),
  }
}

/** Each change of a template counts at once and says how it went. */
export function useTemplateChanges(organizationId: string) {
  const { t, count } = useLanguage()
  // A beginning of query keys: it matches the list of templates as well as each single template
  // that was read.
  const changes = [['permission-templates']]
  // The caller supplies the id even for a new template. Sending the same creation again therefore
  // names the same template and makes no second one.
  const save = ({ id, name, description, modules }: SavedTemplate, isNew: boolean) =>
    fetchData(
      backendClient.call('save_permission_template', {
        p_org_id: organizationId,
        p_template_id: id,
        p_name: name,
        p_description: description,
        p_modules: modules,
        p_is_new: isNew,
      }),
    )
  return {
    createPermissionTemplate: useAtOnce({
      work: (template: SavedTemplate) => save(template, true),
      done: 'permissionTemplates.created',
      failure: 'permissionTemplates.createFailed',
      changes,
    }),
    updatePermissionTemplate: useAtOnce({
      work: (template: SavedTemplate) => save(template, false),
      done: 'permissionTemplates.updated',
      failure: 'permissionTemplates.updateFailed',
      changes,
    }),
    copyPermissionTemplate: useAtOnce({
      // Reads the source afresh and not from the cache, so the copy has what is stored now. The
      // rows of its modules are turned into entries and then into the shape the procedure takes.
      // The new id makes it a template of its own.
      work: async (id: string) => {
        const source = await readTemplate(id)
        const copy = { ...source, id: crypto.randomUUID(), name: `${source.name} (kopia)` }
        await save({ ...copy, modules: modulesOf(entriesOf(source)) }, true)
      },
      done: 'permissionTemplates.copied',
      failure: 'permissionTemplates.copyFailed',
      changes,
    }),
    deletePermissionTemplate: useAtOnce({
      work: (id: string) =>
        fetchData(
          backendClient.from('permission_templates').delete().eq('id', id).eq('organization_id', organizationId),
        ),
      done: 'permissionTemplates.deleted',
      failure: 'permissionTemplates.deleteFailed',
      changes,
    }),
    reapplyTemplateToUsers: useAtOnce({
      work: async (templateId: string) => {
        const body = { organizationId, templateId }
        const { data, error } = await backendClient.invoke('renew-permission-template', { body })
        // invoke hands its error back, and only a thrown one makes the mutation fail and show the
        // failure text.
        if (error) throw error
        return data
      },
      // The text depends on the result: updatedCount is put into words first and then set into the
      // sentence.
      done: ({ updatedCount }) =>
        t('permissionTemplates.reapplied', { people: count(updatedCount, 'permissionTemplates.people') }),
      failure: 'permissionTemplates.reapplyFailed',
      changes: [['user-permissions'], ['user-applied-template']],
    }),
  }
}
