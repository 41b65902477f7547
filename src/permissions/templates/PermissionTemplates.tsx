/*
 * Lets administrators through to a page with the list of templates beside the one that is open.
 * Which one is open is kept in the address under 'template', with the value 'new' for the form of
 * a new one; whether it is being edited is local state. Switching goes through a check that can
 * hold the user back, while a finished form closes without it.
 */
import { Plus } from 'lucide-react'
import { useRef, useState } from 'react'
import { useLocation } from 'react-router'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import {
  Button,
  EmptyState,
  Loaded,
  PageHeader,
  RefusedState,
  Row,
  Rows,
  SkeletonLines,
  Split,
  useAddressPart,
  useLeaving,
} from '@/core/ui'
import { NewTemplate } from './NewTemplate'
import { SavedTemplate, TemplateTools } from './SavedTemplate'
import { useTemplates } from './useTemplates'

/** For administrators: sets of rights that are given to many people at once. */
export default function PermissionTemplates() {
  const { t } = useLanguage()
  const { currentOrganization, userRole, isAdministrator, loading } = useOrganization()
  // Has to come before the role checks, or an administrator could see the refusal while the
  // organization is still loading.
  if (loading) return <SkeletonLines />
  if (!isAdministrator)
    return <RefusedState title={t('access.noAccess')}>{t('permissionTemplates.noAccess')}</RefusedState>
  // Being isAdministrator is not enough: an organization must be chosen and the role must be one
  // of these two.
  if (!currentOrganization || (userRole !== 'admin' && userRole !== 'super_admin'))
    return <RefusedState title={t('access.noAccess')}>{t('permissionTemplates.onlyAdministrators')}</RefusedState>
  // The key remounts the page when the organization changes, so edit state from one does not carry
  // over to the next.
  return <Templates key={currentOrganization.id} organizationId={currentOrganization.id} />
}

/**
 * Shares the address values with template ids, so 'new' must not be the id of a template.
 */
const added = { value: 'new' }

function Templates({ organizationId }: { organizationId: string }) {
  const { t, count } = useLanguage()
  const templates = useTemplates(organizationId)
  const place = useRef<HTMLDivElement>(null)
  const mayLeave = useLeaving()
  // While the list is loading, 'new' is the one value offered here; the ids follow with the data.
  const [open, setOpen] = useAddressPart(
    [added, ...(templates.data ?? []).map(({ id }) => ({ value: id }))],
    'template',
  )
  const [edited, setEdited] = useState<string | null>(null)
  // Comparing ids ties edit mode to one template. If a was being edited and the address now says
  // b, b opens for reading.
  const isEditing = edited !== null && edited === open
  const { state } = useLocation() as { state: { from?: string } | null }
  // Kept from the first render, so later moves within the page do not change where the back link
  // leads.
  const [back] = useState(state?.from ?? '/dashboard/employees')

  const show = async (next: string | null) => {
    // Awaited before any state changes: if leaving is refused, the open template and its edit mode
    // stay as they were.
    if (!(await mayLeave(place.current))) return
    setEdited(null)
    setOpen(next)
  }
  // Leaves without asking, since the forms call it after saving or on cancel. A new template's
  // form gives way to no selection; an edited template stays open for reading.
  const close = () => {
    setEdited(null)
    if (open === added.value) setOpen(null)
  }
  const add = (
    <Button variant="primary" icon={Plus} onClick={() => show(added.value)}>
      {t('permissionTemplates.newTemplate')}
    </Button>
  )
  const isNew = open === added.value
  // Undefined while the list is loading, for 'new' and for no selection, so the tools and the
  // saved template are not rendered then.
  const shown = templates.data?.find(({ id }) => id === open)
  return (
    <div ref={place}>
      <PageHeader
        title={t('permissionTemplates.title')}
        back={{ to: back, label: t('permissionTemplates.back') }}
        action={!isNew && !isEditing && Boolean(templates.data?.length) && add}
      />
      <p className="k-soft mb-4">{t('permissionTemplates.description')}</p>
      <Loaded from={templates}>
        {(known) =>
          !known.length && !isNew ? (
            <EmptyState title={t('permissionTemplates.noTemplates')} action={add}>
              {t('permissionTemplates.noTemplatesText')}
            </EmptyState>
          ) : (
            <Split
              list={
                <Rows large aria-label={t('permissionTemplates.title')}>
                  {known.map(({ id, name, description, template_modules }) => (
                    <Row
                      key={id}
                      title={name}
                      note={description}
                      value={count(template_modules.length, 'permissionTemplates.modules')}
                      selected={id === open}
                      onOpen={() => void show(id)}
                    />
                  ))}
                </Rows>
              }
              title={isNew ? t('permissionTemplates.newTemplateTitle') : shown?.name}
              tools={
                shown &&
                !isEditing && (
                  <TemplateTools organizationId={organizationId} template={shown} onEdit={() => setEdited(open)} />
                )
              }
              onClose={() => void show(null)}
              empty={t('permissionTemplates.choose')}
            >
              {isNew && <NewTemplate organizationId={organizationId} onClose={close} />}
              {shown && (
                <SavedTemplate
                  key={shown.id}
                  organizationId={organizationId}
                  id={shown.id}
                  isEditing={isEditing}
                  onClose={close}
                />
              )}
            </Split>
          )
        }
      </Loaded>
    </div>
  )
}
