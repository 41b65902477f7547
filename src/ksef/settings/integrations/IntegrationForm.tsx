/*
 * Edits one KSeF integration or enters a new one. The entries live in a form governed by a schema,
 * and the watched ones decide which fields are shown: token or certificate, the fetching interval,
 * and the booking of expenses. A lookup by NIP can fill in the seller's name and address, while
 * submitting goes through useSaveIntegration. Stored secrets are not shown back; help texts tell
 * that a token or certificate is already kept.
 */
import { Search } from 'lucide-react'
import { useMemo } from 'react'
import { useWatch } from 'react-hook-form'
import { lookUpCompany } from '@/core/contractors'
import { nipIn } from '@/core/nip'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Alert,
  answerLater,
  Button,
  Checkbox,
  Form,
  FormField,
  MultiSelect,
  notify,
  NumberInput,
  PasswordInput,
  Select,
  Strip,
  SubmitButton,
  TextInput,
  useForm,
} from '@/core/ui'
import { entriesOf, integrationSchema, newIntegration } from './integrationSchema'
import { PemField } from './PemField'
import type { AssignedBranch, Integration } from './useIntegrations'
import { useSaveIntegration } from './useSaveIntegration'

/**
 * Stands in the select for "no branch", which the form itself holds as null. It is translated both
 * ways at the field, so it must never equal a branch's id.
 */
const none = 'none'

/** How a company reaches KSeF, what happens by itself, and in whose name its branches issue invoices. */
export function IntegrationForm({
  organizationId,
  stored,
  branches,
  onDone,
}: {
  organizationId: string
  /**
   * Undefined means a new integration. Otherwise it supplies the starting values and the help
   * texts on what is kept, and its id tells its own branches from those of another integration.
   */
  stored: Integration | undefined
  /**
   * Offered twice: as those that issue invoices through this integration, and as the one that
   * booked expenses go to.
   */
  branches: AssignedBranch[]
  /**
   * Run directly by the cancel button, and handed to the saving hook as well.
   */
  onDone: () => void
}) {
  const { t } = useLanguage()
  // The schema is built with the translator, so it is made anew when t changes and kept through
  // all other renders.
  const schema = useMemo(() => integrationSchema(t), [t])
  // A stored integration is turned into entries together with the branches, since the form also
  // edits which of them belong to it. A new one starts from the fixed defaults.
  const form = useForm(schema, stored ? { values: entriesOf(stored, branches) } : { defaultValues: newIntegration })
  const save = useSaveIntegration(organizationId, stored, branches, onDone)
  // The values come back in the order of the names below, so both lists must be changed together.
  // Watching them redraws the form as soon as one changes.
  const [method, environment, isFetching, isBooking, chosen] = useWatch({
    control: form.control,
    name: ['auth_method', 'ksef_environment', 'auto_sync_enabled', 'auto_create_expenses', 'branches'],
  })
  // Follows the choice in the form, not what is stored, so the notice and the booking fields
  // switch before anything is saved.
  const isTest = environment === 'test'

  // Fills in the seller from the NIP typed in the form. It ends in one of four ways: a hint that a
  // NIP is needed, a reason why nothing was found, the fields filled in, or an error message.
  // Nothing is saved by it.
  const lookUp = async () => {
    // Read at the moment of the click, as the NIP is not among the watched values.
    const nip = nipIn(form.getValues('nip'))
    // Without a usable NIP no request is sent.
    if (!nip) return notify.info(t('ksefSettings.lookupNip'), { duration: 4000 })
    // Puts the extracted number in place of what was typed, so the field shows exactly what is
    // looked up, and marks it as changed.
    form.setValue('nip', nip, { shouldDirty: true })
    // Made after the NIP is set and before the request goes out, then called only if a company
    // comes back.
    const fillIn = answerLater(form, 'nip')
    try {
      const found = await lookUpCompany(organizationId, nip)
      // Finding no company is an ordinary answer, not an exception. Its own reason is shown if it
      // gives one, else a general text.
      if (!found.company) return notify.info(found.why || t('ksefSettings.lookupNothing'), { duration: 4000 })
      const { company_name, address, city, postal_code } = found.company
      // An empty or null value becomes undefined, so a gap in the answer is never passed on as an
      // empty text.
      fillIn({
        seller_legal_name: company_name || undefined,
        seller_address: address || undefined,
        seller_city: city || undefined,
        seller_postal_code: postal_code || undefined,
      })
      notify.success(t(found.isKnown ? 'ksefSettings.lookupKnown' : 'ksefSettings.lookupRegister'))
    } catch (error) {
      // A failed request, or anything else thrown inside the try, ends as a message, and the form
      // stays open for typing the data by hand.
      notify.error(t('ksefSettings.lookupError', { error: (error as Error).message }))
    }
  }
  // Draws one plain text field of the seller. The name serves both as the form's field and as the
  // end of the translation key, so a name added to this list needs a text of the same name.
  const text = (
    name:
      | 'seller_legal_name'
      | 'seller_address'
      | 'seller_city'
      | 'seller_postal_code'
      | 'seller_bank_account'
      | 'seller_bank_name',
    short = false,
  ) => (
    <FormField form={form} name={name} label={t(`ksefSettings.${name}`)} short={short}>
      {(field) => <TextInput {...field} />}
    </FormField>
  )

  // The token and certificate fields replace each other with the chosen method, and the interval
  // shows only while fetching is on. The branch for expenses needs both production and automatic
  // booking. The last notice appears only for an empty list of branches, not while the list is
  // still undefined.
  return (
    <Form
      form={form}
      onSubmit={save}
      foot={
        <ActionBar>
          <Button onClick={onDone}>{t('common.cancel')}</Button>
          <SubmitButton>{t('ksefSettings.save')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="ksef_environment" label={t('ksefSettings.environment')}>
        {(field) => (
          <Strip
            {...field}
            options={[
              { value: 'prod', label: t('ksefSettings.prod') },
              { value: 'test', label: t('ksefSettings.test') },
            ]}
          />
        )}
      </FormField>
      {isTest && <Alert variant="wait">{t('ksefSettings.testNote')}</Alert>}
      <FormField form={form} name="nip" label="NIP" short>
        {(field) => <TextInput {...field} inputMode="numeric" />}
      </FormField>
      <FormField form={form} name="name" label={t('ksefSettings.name')} short>
        {(field) => <TextInput {...field} />}
      </FormField>

      <FormField form={form} name="auth_method" label={t('ksefSettings.method')}>
        {(field) => (
          <Strip
            {...field}
            options={[
              { value: 'token', label: 'Token' },
              { value: 'xades_certificate', label: t('ksefSettings.certificate') },
            ]}
          />
        )}
      </FormField>
      {method === 'token' ? (
        <FormField
          form={form}
          name="token"
          label="Token"
          help={t(stored?.token ? 'ksefSettings.keepsToken' : 'ksefSettings.tokenNote')}
        >
          {(field) => <PasswordInput {...field} autoComplete="off" />}
        </FormField>
      ) : (
        <>
          <FormField
            form={form}
            name="certificate_pem"
            label={t('ksefSettings.certificate')}
            help={
              stored?.certificate_subject
                ? t('ksefSettings.keepsCertificate', { subject: stored.certificate_subject })
                : undefined
            }
          >
            {(field) => <PemField field={field} accept=".pem,.crt,.cer" />}
          </FormField>
          <FormField form={form} name="private_key_pem" label={t('ksefSettings.privateKey')}>
            {(field) => <PemField field={field} accept=".pem,.key" />}
          </FormField>
          <FormField form={form} name="private_key_password" label={t('ksefSettings.keyPassword')}>
            {(field) => <PasswordInput {...field} autoComplete="off" />}
          </FormField>
        </>
      )}

      <h3>{t('ksefSettings.seller')}</h3>
      <Button icon={Search} onClick={lookUp}>
        {t('ksefSettings.lookup')}
      </Button>
      {text('seller_legal_name')}
      {text('seller_address')}
      {text('seller_postal_code', true)}
      {text('seller_city', true)}
      {text('seller_bank_account')}
      {text('seller_bank_name')}

      <h3>{t('ksefSettings.branchesTitle')}</h3>
      <FormField form={form} name="branches" label={t('ksefSettings.branches')} help={t('ksefSettings.branchesNote')}>
        {(field) => (
          <MultiSelect
            {...field}
            placeholder={t('ksefSettings.noBranches')}
            options={branches.map(({ id, name, ksef_credential_id: other }) => ({
              value: id,
              label: name,
              note: other && other !== stored?.id ? t('ksefSettings.isElsewhere') : undefined,
            }))}
          />
        )}
      </FormField>

      <h3>{t('ksefSettings.automatic')}</h3>
      <FormField form={form} name="auto_send_enabled" help={t('ksefSettings.autoSendNote')}>
        {(field) => <Checkbox {...field} label={t('ksefSettings.autoSend')} />}
      </FormField>
      <FormField form={form} name="auto_sync_enabled">
        {(field) => (
          <Checkbox
            {...field}
            label={t('ksefSettings.autoSync')}
            onValueChange={(isOn) => {
              // This handler replaces the one spread from field, so it has to pass the change on
              // itself, or the box would never switch.
              field.onValueChange(isOn)
              // a wrong number that nobody sees any more would keep the form from being saved
              if (!isOn) form.resetField('auto_sync_interval_hours')
            }}
          />
        )}
      </FormField>
      {isFetching && (
        <FormField form={form} name="auto_sync_interval_hours" label={t('ksefSettings.interval')} short>
          {(field) => <NumberInput {...field} unit="h" />}
        </FormField>
      )}
      {isTest ? (
        <p className="k-help">{t('ksefSettings.testBooksNothing')}</p>
      ) : (
        <>
          <FormField form={form} name="auto_create_expenses" help={t('ksefSettings.autoExpensesNote')}>
            {(field) => <Checkbox {...field} label={t('ksefSettings.autoExpenses')} />}
          </FormField>
          {isBooking && (
            <FormField form={form} name="default_expense_branch_id" label={t('ksefSettings.expenseBranch')}>
              {(field) => (
                <Select
                  {...field}
                  value={field.value ?? none}
                  onValueChange={(id) => field.onValueChange(id === none ? null : id)}
                  options={[
                    { value: none, label: t('ksefSettings.noExpenseBranch') },
                    ...branches.map(({ id, name }) => ({ value: id, label: name })),
                  ]}
                />
              )}
            </FormField>
          )}
        </>
      )}
      {chosen?.length === 0 && <Alert>{t('ksefSettings.sendsNothing')}</Alert>}
    </Form>
  )
}
