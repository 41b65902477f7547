/*
 * Lets the user pick a template and apply it, and lets administrators also save the present layout
 * as one or delete one. Applying writes nothing here, it only hands the layout to `onApply`.
 * Saving and deleting go through the mutations of `useTemplates`, which have the list read anew,
 * so the select and the rows below follow by themselves.
 */
import { useState } from 'react'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Button, More, Row, Rows, Select } from '@/core/ui'
import type { WidgetPlacement } from '../placement'
import { SaveTemplateDialog } from './SaveTemplateDialog'
import { type Template, useTemplates } from './useTemplates'

export function TemplatePicker({
  layout,
  onApply,
}: {
  /**
   * the arrangement that is stored when it is saved as a template
   */
  layout: readonly WidgetPlacement[]
  onApply: (layout: readonly WidgetPlacement[]) => void
}) {
  const { t } = useLanguage()
  const { isAdministrator } = useOrganization()
  // The dialog awaits `saveAsTemplate`, so a rejection reaches it and keeps it open. The rejection
  // of `deleteTemplate` is swallowed at its button, because the hook's `onError` has already told
  // the user.
  const { templates, isLoading, saveAsTemplate, deleteTemplate } = useTemplates()
  // Only the id is held and the template is looked up at each render. When the chosen one is
  // deleted and has left the list, `chosen` is undefined, the select falls back to null and the
  // apply button is disabled.
  const [chosenId, setChosen] = useState<string | null>(null)
  const [isNaming, setNaming] = useState(false)
  const chosen = templates.find(({ id }) => id === chosenId)
  const nameOf = ({ name, is_default }: Template) =>
    is_default ? `${name} (${t('dashboard.layoutEditor.default')})` : name
  // Without templates there is nothing to pick, and only an administrator is offered to make the
  // first. The list is empty while it loads too, so others see nothing until then. This has to
  // stay below the hooks, which must run at each render.
  if (!isAdministrator && templates.length === 0) return null
  return (
    <div className="mt-4">
      {templates.length > 0 && (
        <div className="flex gap-2">
          <Select
            className="min-w-0 flex-1"
            aria-label={t('dashboard.layoutEditor.selectTemplate')}
            placeholder={t('dashboard.layoutEditor.selectTemplate')}
            disabled={isLoading}
            value={chosen?.id ?? null}
            onValueChange={setChosen}
            options={templates.map((template) => ({ value: template.id, label: nameOf(template) }))}
          />
          <Button
            disabled={!chosen}
            onClick={() => {
              // The button is disabled without a chosen template, hence the `!`. A config that is
              // no array is applied as an empty list, which `useDashboardWidgetLayout` takes for
              // no layout at all.
              onApply(Array.isArray(chosen!.layout_config) ? chosen!.layout_config : [])
              setChosen(null)
            }}
          >
            {t('dashboard.layoutEditor.applyTemplate')}
          </Button>
        </div>
      )}
      {isAdministrator && (
        <>
          <Button variant="plain" className="px-0" onClick={() => setNaming(true)}>
            {t('dashboard.layoutEditor.saveAsTemplate')}
          </Button>
          <SaveTemplateDialog
            open={isNaming}
            busy={saveAsTemplate.isPending}
            onClose={() => setNaming(false)}
            onSave={(name, description) =>
              saveAsTemplate.mutateAsync({ name, description, layout_config: [...layout] })
            }
          />
          {templates.length > 0 && (
            <More title={t('dashboard.layoutEditor.manageTemplates')}>
              <Rows>
                {templates.map((template) => (
                  <Row key={template.id} title={nameOf(template)} note={template.description}>
                    {!template.is_default && (
                      <Button
                        aria-label={`${t('dashboard.layoutEditor.deleteTemplate')}: ${template.name}`}
                        onClick={() => deleteTemplate.mutateAsync(template.id).catch(() => {})}
                      >
                        {t('dashboard.layoutEditor.deleteTemplate')}
                      </Button>
                    )}
                  </Row>
                ))}
              </Rows>
            </More>
          )}
        </>
      )}
    </div>
  )
}
