/*
 * Covers giving somebody a template, and deciding who besides administrators may give which ones.
 * TemplateChoice is the shared form: one wrapper feeds it all the organisation's templates, the
 * other only those the viewer is allowed. TemplateRight edits that permission, stored as a flag
 * and a list of ids in the person's record of the employees module. Each of these is saved at
 * once.
 */
import { useState } from 'react'
import { useLocation } from 'react-router'
import { useAuth } from '@/auth'
import type { UserPermission } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, ButtonLink, Checkbox, confirm, Rule, Rules, Section, Select } from '@/core/ui'
import { useTemplates } from '../templates/useTemplates'
import { useApplyTemplate, useSaveTemplateRight } from './useAppliedTemplate'
import { type EmployeeHere, useEmployeeRecords } from './useEmployeeRights'

/** Gives the person all that a template holds, in place of what he has. */
function TemplateChoice({
  employee,
  templates,
  asAdministrator,
}: {
  employee: EmployeeHere
  templates: { id: string; name: string }[]
  /**
   * Chooses the backend call for applying and whether the link to manage templates is shown.
   */
  asAdministrator: boolean
}) {
  const { t } = useLanguage()
  const [chosen, setChosen] = useState<string | null>(null)
  const apply = useApplyTemplate(employee, asAdministrator)
  const ask = async () => {
    // Looked up again at the click, since the list may have been reloaded without the chosen
    // template; the name is needed for the question too.
    const template = templates.find(({ id }) => id === chosen)
    if (!template) return
    const question = {
      title: `${t('permissions.applyTemplate')}: ${template.name}?`,
      text: t('permissions.applyTemplateWarning'),
      action: t('permissions.apply'),
      danger: false,
    }
    // The choice is cleared only on success, so after a failure the same template can be tried
    // again. This callback runs after the one in useAtOnce, that is, once the changed rights have
    // been read again.
    if (await confirm(question)) apply.mutate(template.id, { onSuccess: () => setChosen(null) })
  }
  return (
    <Section title={t('permissions.template')} tools={asAdministrator && <ManageTemplates />}>
      {templates.length > 0 ? (
        <Rules>
          <Rule title={t('permissions.applyTemplate')} note={t('permissions.applyTemplateNote')}>
            <Select
              aria-label={t('permissions.selectPermissionTemplate')}
              placeholder={t('permissions.selectPermissionTemplate')}
              options={templates.map(({ id, name }) => ({ value: id, label: name }))}
              value={chosen}
              onValueChange={setChosen}
            />
            <Button onClick={() => void ask()} disabled={!chosen} busy={apply.isPending}>
              {t('permissions.apply')}
            </Button>
          </Rule>
        </Rules>
      ) : (
        <p className="k-help">{t('permissionTemplates.noTemplatesText')}</p>
      )}
    </Section>
  )
}

/** The page of the templates leads back here. */
function ManageTemplates() {
  // The query string goes along with the path, so that whatever it holds is still there on the way
  // back.
  const { pathname, search } = useLocation()
  return (
    <ButtonLink variant="plain" to="/dashboard/admin/permission-templates" state={{ from: pathname + search }}>
      {useLanguage().t('permissions.manageTemplates')}
    </ButtonLink>
  )
}

export function ApplyTemplate({ employee }: { employee: EmployeeHere }) {
  const templates = useTemplates(employee.organizationId).data
  // Nothing is drawn while the list is loading, but an empty list is passed on and gets its own
  // text.
  return templates && <TemplateChoice employee={employee} templates={templates} asAdministrator />
}

/** For somebody who is no administrator but may give certain templates to others. */
export function ApplyAllowedTemplate({ employee }: { employee: EmployeeHere }) {
  const userId = useAuth().user?.id ?? ''
  const { organizationId } = employee
  // These are the records of the viewer, not of the employee: they say what he may give away.
  const own = useEmployeeRecords({ userId, organizationId }).data?.find(
    ({ module_name }) => module_name === 'employees',
  )
  // Without a record of his own the test gives undefined, so no template is left. Ids of templates
  // that are no longer in the list drop out as well.
  const templates = (useTemplates(organizationId).data ?? []).filter(({ id }) => own?.allowed_template_ids.includes(id))
  // Both are needed, the flag and at least one template still in the list.
  if (!own?.can_apply_templates || !templates.length) return null
  return <TemplateChoice employee={employee} templates={templates} asAdministrator={false} />
}

/** Which templates the person may give to others. */
export function TemplateRight({ employee, records }: { employee: EmployeeHere; records: UserPermission[] }) {
  const { t } = useLanguage()
  const templates = useTemplates(employee.organizationId).data ?? []
  // May be missing; the switch then stands at off, and trying to save ends in a message from
  // useSaveTemplateRight.
  const own = records.find(({ module_name }) => module_name === 'employees')
  const save = useSaveTemplateRight(employee, own)
  if (!templates.length) return null
  const isOn = own?.can_apply_templates ?? false
  // The whole list is written at each tick: with a and b allowed, ticking c saves a, b, c, and
  // unticking a then saves b, c. The boxes are disabled during a save because a second tick would
  // start from the old list and lose the first. Switching the right off saves an empty list, so
  // switching it on again starts with none.
  const allowed = own?.allowed_template_ids ?? []
  return (
    <Section title={t('permissions.templateRight')}>
      <Rules>
        <Rule
          title={t('permissions.mayApplyTemplates')}
          note={t('permissions.mayApplyTemplatesNote')}
          value={isOn}
          onValueChange={(on) => save.mutate({ can_apply_templates: on, allowed_template_ids: on ? allowed : [] })}
          disabled={save.isPending}
        />
      </Rules>
      {isOn && <h4 className="pt-3 font-semibold">{t('permissions.allowedTemplates')}</h4>}
      {isOn &&
        templates.map(({ id, name }) => (
          <Checkbox
            key={id}
            label={name}
            value={allowed.includes(id)}
            onValueChange={(on) =>
              save.mutate({
                can_apply_templates: true,
                allowed_template_ids: on ? [...allowed, id] : allowed.filter((known) => known !== id),
              })
            }
            disabled={save.isPending}
          />
        ))}
    </Section>
  )
}
