import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { optionalText, requiredText } from '@/core/ui'
import { buildEffectivePermission, PERMISSION_MODULES, type Rights, toUserPermissionColumns } from './rights'
import { getModuleScopeOptions, matchesScopeOption } from './scopes'

/** The assistant is given to each person by himself. */
export const TEMPLATE_MODULES = PERMISSION_MODULES.filter((module) => module !== 'ai_assistant')
export type TemplateModule = (typeof TEMPLATE_MODULES)[number]

/** What a template grants in each module; null in those that it does not open. */
export type TemplateModuleSettings = Record<TemplateModule, Rights | null>

const eachModule = <Value>(value: (module: TemplateModule) => Value) =>
  Object.fromEntries(TEMPLATE_MODULES.map((module) => [module, value(module)])) as Record<TemplateModule, Value>

export const templateSchema = z.object({
  name: requiredText(),
  description: optionalText(),
  ...eachModule(() => z.custom<Rights | null>()),
})
export type TemplateEntries = z.infer<typeof templateSchema>

export type PermissionTemplate = Pick<Row<'permission_templates'>, 'id' | 'name' | 'description'> & {
  template_modules: Row<'template_modules'>[]
}

export const entriesOf = ({ name, description, template_modules }: PermissionTemplate): TemplateEntries => ({
  name,
  description,
  ...eachModule((module) => {
    const row = template_modules.find(({ module_name }) => module_name === module)
    if (!row) return null
    const { id: _id, organization_id: _organization, template_id: _template, module_name: _module, ...rights } = row
    return rights
  }),
})

export const emptyEntries = { name: null, description: null, ...eachModule(() => null) }

/** What a module holds when a template opens it: all branches, and with them exactly the scope that its card then shows. */
export function openedByTemplate(module: TemplateModule): Rights {
  const wide = {
    ...buildEffectivePermission(module, []),
    has_access: true,
    scope_all_branches: module !== 'dashboard',
    scope_own_records: false,
  }
  return { ...wide, ...getModuleScopeOptions(module).find((option) => matchesScopeOption(option, wide))?.rights }
}

/** As it is stored: how far somebody edits is a matter of employees alone. */
const storedRights = (module: TemplateModule, rights: Rights): Rights => ({
  ...toUserPermissionColumns(rights),
  edit_scope: module === 'employees' && rights.can_edit ? (rights.edit_scope ?? 'full') : null,
})

/** The modules among these entries, as they are stored. */
export const modulesOf = (entries: Partial<TemplateEntries>): Partial<TemplateModuleSettings> =>
  Object.fromEntries(
    TEMPLATE_MODULES.filter((module) => module in entries).map((module) => {
      const rights = entries[module]
      return [module, rights ? storedRights(module, rights) : null]
    }),
  )
