/*
 * Shows the form of one permission template and writes every edit into the react-hook-form
 * instance handed in; it saves nothing itself. Each module is one form field whose value is either
 * an entry of settings or null for a module that stays closed. The gist above the list reads the
 * watched values, and each module's card writes back through its own controller. Which cards are
 * unfolded is the one thing kept outside the form.
 */
import { useState } from 'react'
import { useController, useFormState, type UseFormReturn, useWatch } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { Alert, FormField, Grants, Section, Textarea, TextInput, useKitTexts } from '@/core/ui'
import { ModulePermissionCard } from '../cards/ModulePermissionCard'
import { PermissionGist } from '../cards/PermissionGist'
import type { Rights } from '../record/rights'
import { openedByTemplate, TEMPLATE_MODULES, type TemplateEntries, type TemplateModule } from '../record/templates'

export type TemplateForm = UseFormReturn<TemplateEntries, unknown, TemplateEntries>

/** Its name, and module by module what it grants. */
export function TemplateFields({ form }: { form: TemplateForm }) {
  const { t } = useLanguage()
  const [open, setOpen] = useState<readonly TemplateModule[]>([])
  // Watching the form draws the gist again with edits that are not saved yet.
  const entries = useWatch({ control: form.control })
  const { dirtyFields } = useFormState({ control: form.control })
  // A template not saved before has no name among its defaults. Nothing is marked as changed then,
  // since there is nothing to compare with.
  const isSaved = Boolean(form.formState.defaultValues?.name)
  return (
    <>
      <FormField form={form} name="name" label={t('permissionTemplates.templateName')}>
        {(field) => <TextInput {...field} placeholder={t('permissionTemplates.templateNamePlaceholder')} />}
      </FormField>
      <FormField form={form} name="description" label={t('permissionTemplates.templateDescription')}>
        {(field) => (
          <Textarea {...field} rows={2} placeholder={t('permissionTemplates.templateDescriptionPlaceholder')} />
        )}
      </FormField>
      <Section title={t('permissionTemplates.modulesAccess')}>
        <PermissionGist
          rightsOf={(module) => (module === 'ai_assistant' ? null : (entries[module as TemplateModule] ?? null)) ?? {}}
          isChanged={(module) => isSaved && Boolean(dirtyFields[module as TemplateModule])}
        />
        <Grants>
          {TEMPLATE_MODULES.map((module) => (
            <TemplateModuleField
              key={module}
              form={form}
              module={module}
              open={open.includes(module)}
              onOpenChange={(isOpen) =>
                setOpen((now) => (isOpen ? [...now, module] : now.filter((known) => known !== module)))
              }
            />
          ))}
        </Grants>
      </Section>
    </>
  )
}

function TemplateModuleField({
  form,
  module,
  open,
  onOpenChange,
}: {
  form: TemplateForm
  module: TemplateModule
  open: boolean
  onOpenChange: (open: boolean) => void
}) {
  // A change with has_access false stores null, so the module's other settings go with it. Any
  // other change is laid over the present entry, or over what openedByTemplate gives when the
  // field was null: switching a closed module on starts from those settings, not from an empty
  // entry.
  const { field, fieldState } = useController({ control: form.control, name: module })
  // The card needs a full set of rights even for a module that is null, both for the present and
  // for the saved side.
  const off = { ...openedByTemplate(module), has_access: false }
  const saved = form.formState.defaultValues
  const { takeTheirs } = useKitTexts()
  return (
    <>
      <ModulePermissionCard
        module={module}
        rights={field.value ?? off}
        saved={(saved?.[module] as Rights | null | undefined) ?? off}
        isChanged={Boolean(saved?.name) && fieldState.isDirty}
        change={(changed) =>
          field.onChange(
            changed.has_access === false ? null : { ...(field.value ?? openedByTemplate(module)), ...changed },
          )
        }
        disabled={false}
        inTemplate
        branches={[]}
        open={open}
        onOpenChange={onOpenChange}
      />
      {fieldState.error && (
        <li className="pb-3">
          <Alert variant="wait">
            {fieldState.error.message}{' '}
            <button type="button" className="underline" onClick={() => form.resetField(module)}>
              {takeTheirs}
            </button>
          </Alert>
        </li>
      )}
    </>
  )
}
