/*
 * Edits the seller's details and the rules by which the operator's invoices are numbered, taxed
 * and sent. The saved settings are loaded first and then fill the form; on submit the schema turns
 * empty entries into their usual values before the changes are saved. Some checks sit in the
 * schema, while the one that compares several fields runs on submit.
 */
import { z } from 'zod'
import { isValidNip } from '@/core/nip'
import { useLanguage } from '@/core/texts'
import { Form, FormField, Loaded, NumberInput, optionalText, Section, Switch, TextInput, useForm } from '@/core/ui'
import { type InvoiceSettings, useInvoiceSettings } from './useInvoiceSettings'

/** An entry that is left empty takes what is usual. */
const textOr = (usual: string) =>
  z
    .string()
    .nullable()
    .transform((text) => text?.trim() || usual)
/**
 * Takes whole numbers from 0 up. Both null and 0 become the usual value, because 0 is falsy: with
 * a usual value of 14, an entry of 0 gives 14 and an entry of 7 stays 7.
 */
const numberOr = (usual: number) =>
  z
    .number()
    .int()
    .min(0)
    .nullable()
    .transform((number) => number || usual)

/**
 * The form is rendered by a function that receives the loaded settings, so Entries can count on
 * having them.
 */
export default function SaasInvoiceSettings() {
  const { settings, read, save } = useInvoiceSettings()
  return <Loaded from={settings}>{(saved) => <Entries saved={saved} read={read} save={save} />}</Loaded>
}

/**
 * Holds the name, an example for the placeholder, and whether the field is short. "as const" keeps
 * the names as literals, so that they type-check as form fields and as the ends of text keys; a
 * new name needs an entry in the schema and a label as well.
 */
const companyFields = [
  ['company_regon', '000000000', true],
  ['company_country', 'PL', true],
  ['company_address', 'ul. Przykładowa 1', false],
  ['company_postal_code', '00-000', true],
  ['company_city', 'Warszawa', true],
  ['company_bank_account', '00 0000 0000 0000 0000 0000 0000', false],
  ['company_bank_name', 'Bank XYZ', false],
] as const

/**
 * Each name needs both a .label and a .text among the settings texts, and a boolean in the schema.
 */
const switches = ['auto_generate_invoices', 'send_invoice_email', 'auto_send_to_ksef'] as const

function Entries({
  saved,
  read,
  save,
}: {
  saved: InvoiceSettings
  read: () => Promise<InvoiceSettings>
  save: ReturnType<typeof useInvoiceSettings>['save']
}) {
  const { t } = useLanguage()
  // Built inside the component because the messages come from t and so follow the language. An
  // empty NIP passes, a filled one must be valid. The numbering pattern is checked after its
  // default is put in, so an empty one passes, while "{prefix}/{year}" is refused for lacking
  // {number}. The tax rate may be at most 100.
  const schema = z.object({
    company_name: optionalText(),
    company_nip: optionalText().refine((nip) => !nip || isValidNip(nip), t('operator.invoices.settings.wrongNip')),
    company_regon: optionalText(),
    company_country: textOr('PL'),
    company_address: optionalText(),
    company_postal_code: optionalText(),
    company_city: optionalText(),
    company_bank_account: optionalText(),
    company_bank_name: optionalText(),
    invoice_prefix: textOr('FV'),
    invoice_numbering_pattern: textOr('{prefix}/{number}/{month}/{year}').refine(
      (pattern) => pattern.includes('{number}'),
      t('operator.invoices.settings.noNumber'),
    ),
    next_invoice_number: numberOr(1),
    invoice_due_days: numberOr(14),
    default_vat_rate: numberOr(23).refine((rate) => rate <= 100),
    auto_generate_invoices: z.boolean(),
    send_invoice_email: z.boolean(),
    auto_send_to_ksef: z.boolean(),
  })
  // Starts from the saved settings and gets read as the way to fetch the newest ones.
  const form = useForm(schema, { values: saved, newest: read })
  // On submit, a seller with both name and NIP but neither address nor city gets an error on the
  // address field, and nothing is saved. Either of the two is enough: name, NIP and "Warszawa" go
  // through. A seller without a name or a NIP is saved without this check. What is saved is the
  // changes, under the id of the loaded settings.
  return (
    <Form
      form={form}
      onSubmit={({ company_name, company_nip, company_address, company_city }, changes) =>
        // what waits is issued at once, and keeps the seller as he is then
        company_name && company_nip && !company_address && !company_city
          ? { company_address: t('operator.invoices.settings.noAddress') }
          : save(saved.id, changes)
      }
      saveBar
      saveLabel={t('operator.invoices.settings.save')}
    >
      <Section title={t('operator.invoices.settings.company')} note={t('operator.invoices.settings.companyNote')}>
        <div className="k-form">
          <FormField form={form} name="company_name" label={t('operator.invoices.settings.company_name')}>
            {(field) => <TextInput {...field} placeholder="Kelmora Sp. z o.o." />}
          </FormField>
          <FormField form={form} name="company_nip" label="NIP" short>
            {(field) => <TextInput {...field} placeholder="0000000000" maxLength={10} />}
          </FormField>
          {companyFields.map(([name, example, short]) => (
            <FormField key={name} form={form} name={name} label={t(`operator.invoices.settings.${name}`)} short={short}>
              {(field) => (
                <TextInput {...field} placeholder={example} maxLength={name === 'company_country' ? 2 : undefined} />
              )}
            </FormField>
          ))}
        </div>
      </Section>
      <Section title={t('operator.invoices.settings.issuing')}>
        <div className="k-form">
          <FormField form={form} name="invoice_prefix" label={t('operator.invoices.settings.prefix')} short>
            {(field) => <TextInput {...field} placeholder="FV" />}
          </FormField>
          <FormField form={form} name="next_invoice_number" label={t('operator.invoices.settings.next')} short>
            {(field) => <NumberInput {...field} decimals={0} />}
          </FormField>
          <FormField
            form={form}
            name="invoice_numbering_pattern"
            label={t('operator.invoices.settings.pattern')}
            help={t('operator.invoices.settings.patternHint')}
          >
            {(field) => <TextInput {...field} placeholder="{prefix}/{number}/{month}/{year}" />}
          </FormField>
          <FormField form={form} name="invoice_due_days" label={t('operator.invoices.settings.due')} short>
            {(field) => <NumberInput {...field} decimals={0} />}
          </FormField>
          <FormField form={form} name="default_vat_rate" label={t('operator.invoices.settings.vat')} short>
            {(field) => <NumberInput {...field} decimals={0} />}
          </FormField>
          {switches.map((name) => (
            <FormField key={name} form={form} name={name} help={t(`operator.invoices.settings.${name}.text`)}>
              {(field) => <Switch {...field} label={t(`operator.invoices.settings.${name}.label`)} />}
            </FormField>
          ))}
        </div>
      </Section>
    </Form>
  )
}
