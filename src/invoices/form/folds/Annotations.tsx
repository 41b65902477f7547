/*
 * Edits the marks and annotations of an invoice, and shows the further fields that some of them
 * call for. The three marks are separate yes/no fields of the form, while the annotations live
 * together as codes in one array, which each checkbox replaces with a longer or shorter copy. From
 * both comes the note of the fold, so a closed fold still tells what is ticked. The names given to
 * Fold are fields that appear only with their annotation.
 */
import { useController, useWatch } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { Checkbox, DateInput, FormField, NumberInput, Select, TextInput } from '@/core/ui'
import { INVOICE_ANNOTATIONS, MARGIN_PROCEDURE_TYPES } from '../../shared/codes'
import type { InvoiceForm } from '../invoice'
import { Fold } from './Fold'

/**
 * The order counts: the watched values below are unpacked by place. Another mark needs its own
 * variable there and in the array of states, or the transport type would receive the value of that
 * mark.
 */
const marks = ['split_payment', 'fp', 'tp'] as const

/** What the law wants said beside the lines, and what that asks for. */
export function Annotations({ form }: { form: InvoiceForm }) {
  const { t } = useLanguage()
  // One controller serves all the annotation checkboxes, since they share a single array field and
  // none of them has a form field of its own.
  const { value: annotations, onChange } = useController({ control: form.control, name: 'annotations' }).field
  // The transport type is watched because the field for the transport value depends on it: 'land'
  // asks for mileage in km, and anything else, also no choice yet, for hours of use in h.
  const [split, fp, tp, transport] = useWatch({ control: form.control, name: [...marks, 'wdt_transport_type'] })
  const on = [split, fp, tp]
  // Marks are matched with their states by place: [true, false, true] names split_payment and tp.
  // The annotations follow in the order of INVOICE_ANNOTATIONS, not in the order of ticking, so
  // the note doesn't depend on how somebody clicked.
  const said = [
    ...marks.filter((_, place) => on[place]).map((mark) => t(`invoiceForm.marks.${mark}`)),
    ...INVOICE_ANNOTATIONS.filter(([one]) => annotations.includes(one)).map(([one]) =>
      t(`invoiceCodes.annotations.${one}`),
    ),
  ]
  // Decides both the tick of a checkbox and whether the fields belonging to it are shown.
  // Unticking takes the code out of the array and the fields off the screen; nothing here resets
  // what they held.
  const has = (one: string) => annotations.includes(one)
  return (
    <Fold
      form={form}
      names={['tax_exempt_basis', 'margin_procedure_type', 'wdt_transport_date', 'wdt_transport_value']}
      title={t('invoiceForm.marksAndAnnotations')}
      note={said.join(', ')}
    >
      <div className="k-invoice__marks">
        {marks.map((mark) => (
          <FormField key={mark} form={form} name={mark}>
            {(field) => <Checkbox {...field} label={t(`invoiceForm.marks.${mark}`)} />}
          </FormField>
        ))}
        {INVOICE_ANNOTATIONS.map(([one, field]) => (
          <Checkbox
            key={one}
            label={`${t(`invoiceCodes.annotations.${one}`)} (${field})`}
            value={has(one)}
            onValueChange={(isOn) =>
              onChange(isOn ? [...annotations, one] : annotations.filter((each) => each !== one))
            }
          />
        ))}
      </div>
      {has('tax_exempt') && (
        <>
          <FormField form={form} name="tax_exempt_type" label={t('invoiceForm.exemptType')}>
            {(field) => (
              <Select
                {...field}
                options={(['ustawa', 'dyrektywa', 'inna'] as const).map((value) => ({
                  value,
                  label: t(`invoiceForm.exemptTypes.${value}`),
                }))}
              />
            )}
          </FormField>
          <FormField form={form} name="tax_exempt_basis" label={t('invoiceForm.exemptBasis')} required>
            {(field) => <TextInput {...field} placeholder={t('invoiceForm.exemptBasisExample')} />}
          </FormField>
        </>
      )}
      {has('margin') && (
        <FormField form={form} name="margin_procedure_type" label={t('invoiceForm.marginType')} required>
          {(field) => (
            <Select
              {...field}
              options={MARGIN_PROCEDURE_TYPES.map((value) => ({ value, label: t(`invoiceForm.marginTypes.${value}`) }))}
            />
          )}
        </FormField>
      )}
      {has('wdt_transport') && (
        <>
          <FormField form={form} name="wdt_transport_type" label={t('invoiceForm.transportType')}>
            {(field) => (
              <Select
                {...field}
                options={(['land', 'water', 'air'] as const).map((value) => ({
                  value,
                  label: t(`invoiceForm.transportTypes.${value}`),
                }))}
              />
            )}
          </FormField>
          <FormField
            form={form}
            name="wdt_transport_value"
            label={t(transport === 'land' ? 'invoiceForm.mileage' : 'invoiceForm.hoursOfUse')}
            required
          >
            {(field) => <NumberInput {...field} unit={transport === 'land' ? 'km' : 'h'} />}
          </FormField>
          <FormField form={form} name="wdt_transport_date" label={t('invoiceForm.firstRegistered')} required>
            {(field) => <DateInput {...field} />}
          </FormField>
        </>
      )}
    </Fold>
  )
}
