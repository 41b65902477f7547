/*
 * Builds a form of switches from one list of groups and adds the choice of visible categories. The
 * list yields the columns, the schema and the rows on screen, so they cannot drift apart. Only
 * changed entries are handed to save.
 */
import { useController } from 'react-hook-form'
import { z } from 'zod'
import { useLanguage } from '@/core/texts'
import { Form, RecordHead, Rules, useForm } from '@/core/ui'
import { FormRule } from './FormRule'
import { QRMenuCategoryPicker } from './QRMenuCategoryPicker'
import { FormSection } from './FormSection'
import { pick, type TabProps } from './tab'

/**
 * Each switch is named after its boolean column, and each title leads to the group's texts. A new
 * switch needs its name here, its column and its text.
 */
const groups = [
  { title: 'status', switches: ['is_active', 'orders_enabled'] },
  { title: 'orders', switches: ['require_table_for_order', 'auto_send_to_kitchen', 'order_notes_enabled'] },
  {
    title: 'display',
    switches: [
      'show_product_images',
      'show_product_descriptions',
      'show_product_videos',
      'show_allergens',
      'show_prices',
    ],
  },
] as const
/**
 * The three groups flatten to ten names, 2 + 3 + 5.
 */
const switches = groups.flatMap((group) => group.switches)
const columns = [...switches, 'visible_category_ids'] as const

/**
 * Object.fromEntries forgets which names went in; the cast gives them back, so that the form knows
 * its fields.
 */
const schema = z.object({
  ...(Object.fromEntries(switches.map((name) => [name, z.boolean()])) as Record<
    (typeof switches)[number],
    z.ZodBoolean
  >),
  visible_category_ids: z.array(z.string()).nullable(),
})

/** Whether guests see the menu, what they may do there, and what of it they see. */
export function QRMenuSettingsTab({ branchId, config, newest, save }: TabProps) {
  const { t } = useLanguage()
  const form = useForm(schema, {
    values: pick(config, columns),
    // The same columns as in values, so that no other part's settings enter this form.
    newest: async () => pick(await newest(), columns),
  })
  // The choice is one field: null for all categories, or a list of ids.
  const { field: categories } = useController({ control: form.control, name: 'visible_category_ids' })
  return (
    <>
      <RecordHead title={t('qrMenu.parts.settings')} />
      <Form
        className="gap-0 pt-3"
        form={form}
        saveBar
        saveLabel={t('qrMenu.saveSettings')}
        onSubmit={(_, changes) => save(changes)}
      >
        {groups.map((group) => (
          <FormSection
            key={group.title}
            title={t(`qrMenu.${group.title}.title`)}
            note={t(`qrMenu.${group.title}.note`)}
          >
            <Rules>
              {group.switches.map((name) => {
                // One text holds both title and note: 'Prices|Shown to guests' gives the two
                // halves. Without a bar the note is undefined.
                const [title, note] = t(`qrMenu.switches.${name}`).split('|')
                return <FormRule key={name} form={form} name={name} title={title!} note={note} />
              })}
            </Rules>
          </FormSection>
        ))}
        <FormSection title={t('qrMenu.categories.title')} note={t('qrMenu.categories.note')}>
          <QRMenuCategoryPicker branchId={branchId} value={categories.value} onValueChange={categories.onChange} />
        </FormSection>
      </Form>
    </>
  )
}
