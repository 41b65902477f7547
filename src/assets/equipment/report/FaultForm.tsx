/*
 * Takes the description of a fault in one piece of equipment and sends it to the backend. A failed
 * send comes back as an error of the form, which stays open; a successful one starts the renewal
 * of the equipment data and hands control to the caller through onReported.
 */
import { useState } from 'react'
import { z } from 'zod'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { ActionBar, Form, FormField, requiredText, SubmitButton, Textarea, useForm } from '@/core/ui'
import { useRenewEquipment } from '../record/equipment'
import { reportFault } from './useReport'

const schema = z.object({ description: requiredText() })

export function FaultForm({ id, onReported }: { id: string; onReported: () => void }) {
  const { t } = useLanguage()
  const renew = useRenewEquipment()
  // Made once per mounted form, so a second press after a failure sends the same id.
  const [faultId] = useState(() => crypto.randomUUID())
  const form = useForm(schema)
  return (
    <Form
      form={form}
      onSubmit={async ({ description }) => {
        try {
          await reportFault(faultId, id, description)
        } catch (error) {
          return { form: `${t('equipment.faultNotReported')}: ${failureText(error)}` }
        }
        void renew()
        onReported()
      }}
      foot={
        <ActionBar>
          <SubmitButton>{t('equipment.reportIssue')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="description" label={t('equipmentRepairs.faultDescription')}>
        {(field) => <Textarea {...field} rows={3} placeholder={t('equipmentRepairs.faultDescriptionPlaceholder')} />}
      </FormField>
    </Form>
  )
}
