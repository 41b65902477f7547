/*
 * Edits one stored configuration, that is its name, its threshold and three lists of conditions,
 * and can delete it. entriesOf turns the stored row into form values, the schema checks them, and
 * onSubmit writes back only the fields that its second argument holds. Saving and deleting close
 * the settings once they have succeeded. The lists of conditions wait for the menu, while name and
 * threshold can be edited before it has arrived.
 */
import { Plus, ShoppingBag, Trash2, Zap } from 'lucide-react'
import { z } from 'zod'
import { failureText, newestRow } from '@/core/queries'
import { inBold, useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  confirm,
  Form,
  FormField,
  Loaded,
  More,
  notify,
  NumberInput,
  Section,
  SkeletonLines,
  SubmitButton,
  TextInput,
  useForm,
} from '@/core/ui'
import { normalizeUpsellSections } from '../sections'
import { type UpsellConfiguration, useChangeConfigurations, useUpsellMenu } from '../useUpselling'
import { UpsellConditionSection } from './UpsellConditionSection'

/**
 * Has to keep the shape of UpsellCondition. Empty lists pass, so a section without conditions can
 * be saved, and so can a condition that names no item yet.
 */
const conditions = z.array(
  z.object({ name: z.string(), category_ids: z.array(z.string()), product_ids: z.array(z.string()) }),
)
/**
 * Null is accepted for an entry that was left empty and becomes an empty text or 0. At a threshold
 * of 0 nobody is below, since no share is less than 0.
 */
const schema = z.object({
  name: z
    .string()
    .nullable()
    .transform((name) => name ?? ''),
  threshold_pct: z
    .number()
    .nullable()
    .transform((threshold) => threshold ?? 0),
  main: conditions,
  upsell: conditions,
  auto_pass: conditions,
})

/**
 * Each name is at once the form's field, the key within main_groups and a part of the keys of the
 * texts, so it cannot be renamed in one place alone. The order here is the order on the screen.
 */
const SECTIONS = [
  { name: 'main', Icon: ShoppingBag },
  { name: 'upsell', Icon: Plus },
  { name: 'auto_pass', Icon: Zap },
] as const

/**
 * main_groups can be null, a plain list or an object with parts missing; normalized, it gives the
 * form three arrays in every case. A stored list of A, B and C opens with A as main and with B and
 * C as upsell. The opened row and the newest one both pass through here, so the form gets them in
 * the same shape.
 */
const entriesOf = ({ name, threshold_pct, main_groups }: UpsellConfiguration) => ({
  name,
  threshold_pct,
  ...normalizeUpsellSections(main_groups),
})

/** What counts as an upsell, and how often it is expected. */
export function ConfigurationSettings({
  configuration,
  branches,
  onClose,
}: {
  configuration: UpsellConfiguration
  branches: readonly { id: string; name: string }[]
  onClose: () => void
}) {
  const { t } = useLanguage()
  const { id } = configuration
  const { save, remove } = useChangeConfigurations()
  const menu = useUpsellMenu()
  const form = useForm(schema, {
    values: entriesOf(configuration),
    // Reads the row again by its id, because the one from the props can be older than what is
    // stored by now.
    newest: async () => entriesOf(await newestRow('pos_upsell_configs', id)),
  })
  // Closes only after the backend has deleted the row. mutateAsync rejects on a failure, which
  // leads to the message and leaves the settings open.
  const erase = async () => {
    if (!(await confirm({ title: t('upselling.confirmDelete'), action: t('upselling.delete') }))) return
    try {
      await remove.mutateAsync(id)
      onClose()
    } catch (error) {
      notify.error(`${t('upselling.notDeleted')}: ${failureText(error)}`)
    }
  }
  return (
    <Section title={t('upselling.configurationSettings')} className="mb-10">
      <Form
        form={form}
        wide
        onSubmit={async ({ main, upsell, auto_pass }, { name, threshold_pct, ...sections }) => {
          // The three sections share one column, so a change in any of them writes all three,
          // taken from the full values; sending just the changed one would drop the others. If
          // only the name changed, just id and name are sent, and main_groups stays as it was
          // stored, even as a plain list.
          await save.mutateAsync({
            id,
            ...(name !== undefined && { name }),
            ...(threshold_pct !== undefined && { threshold_pct }),
            ...(Object.keys(sections).length > 0 && { main_groups: { main, upsell, auto_pass } }),
          })
          // Not reached when the save is rejected, so the entries stay on the screen.
          onClose()
        }}
        foot={
          <ActionBar
            apart={
              <Button variant="plain" icon={Trash2} disabled={remove.isPending} onClick={() => void erase()}>
                {t('upselling.delete')}
              </Button>
            }
          >
            <SubmitButton>{t(save.isPending ? 'upselling.saving' : 'upselling.save')}</SubmitButton>
          </ActionBar>
        }
      >
        <div className="grid items-start gap-x-14 gap-y-4 lg:grid-cols-2">
          <div className="grid gap-4">
            <FormField form={form} name="name" label={t('upselling.name')}>
              {(field) => <TextInput {...field} placeholder={t('upselling.nameHint')} />}
            </FormField>
            <FormField
              form={form}
              name="threshold_pct"
              label={t('upselling.thresholdPercent')}
              help={t('upselling.thresholdHelp')}
            >
              {(field) => (
                <div className="max-w-32">
                  <NumberInput {...field} decimals={2} unit="%" />
                </div>
              )}
            </FormField>
          </div>
          <Help />
        </div>
        <Loaded from={menu} skeleton={<SkeletonLines lines={6} />}>
          {(known) => (
            <div className="grid items-start gap-x-14 gap-y-8 lg:grid-cols-2">
              {SECTIONS.map(({ name, Icon }) => (
                <FormField key={name} form={form} name={name}>
                  {({ value, onValueChange }) => (
                    <UpsellConditionSection
                      title={t(`upselling.sections.${name}.title`)}
                      description={t(`upselling.sections.${name}.text`)}
                      icon={Icon}
                      conditions={value}
                      menu={known}
                      branches={branches}
                      onChange={onValueChange}
                    />
                  )}
                </FormField>
              ))}
            </div>
          )}
        </Loaded>
      </Form>
    </Section>
  )
}

/**
 * The last key is auto, not auto_pass as in SECTIONS: these names only pick help texts and have
 * nothing to do with the form's fields.
 */
function Help() {
  const { t } = useLanguage()
  return (
    <More title={t('upselling.help.title')} open>
      <div className="text-sm text-soft">
        <p>{t('upselling.help.begin')}</p>
        <ol className="my-1 list-decimal pl-5">
          {(['main', 'upsell', 'auto'] as const).map((name) => (
            <li key={name}>{inBold(t(`upselling.help.${name}`))}</li>
          ))}
        </ol>
        <p>{inBold(t('upselling.help.end'))}</p>
      </div>
    </More>
  )
}
