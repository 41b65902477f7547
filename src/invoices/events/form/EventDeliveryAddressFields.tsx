/*
 * Draws the inputs for the delivery part of the event form. It keeps no state: each FormField is
 * tied by its name to a key of the form passed in, and those keys are also the columns that get
 * saved. Renaming one therefore means changing eventSchema and the stored column with it.
 */
import { useLanguage } from '@/core/texts'
import { FieldRow, FormField, Section, TextInput } from '@/core/ui'
import type { EventFormState } from './eventForm'

/** Where the food goes, and whom to ask for there. */
export function EventDeliveryAddressFields({ form }: { form: EventFormState }) {
  // Labels are translated, while the placeholders are fixed samples that never become values.
  const { t } = useLanguage()
  return (
    <Section title={t('events.delivery')}>
      <div className="grid gap-y-5">
        <FormField form={form} name="delivery_address" label={t('events.address')}>
          {(field) => <TextInput {...field} placeholder="ul. Przykładowa 1" />}
        </FormField>
        <FieldRow columns={2}>
          <FormField form={form} name="delivery_postal_code" label={t('events.postalCode')}>
            {(field) => <TextInput {...field} placeholder="00-000" />}
          </FormField>
          <FormField form={form} name="delivery_city" label={t('events.city')}>
            {(field) => <TextInput {...field} placeholder="Warszawa" />}
          </FormField>
          <FormField form={form} name="delivery_contact_name" label={t('events.contact')}>
            {(field) => <TextInput {...field} placeholder="Jan Kowalski" />}
          </FormField>
          <FormField form={form} name="delivery_contact_phone" label={t('events.phone')}>
            {(field) => <TextInput {...field} type="tel" placeholder="+48 123 456 789" />}
          </FormField>
        </FieldRow>
      </div>
    </Section>
  )
}
