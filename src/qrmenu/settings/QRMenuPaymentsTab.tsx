/*
 * Edits which ways of paying guests have and, for those who may change the configuration, the
 * account at the payment provider. Two columns hold secret keys, which the form starts without; an
 * empty field therefore means no change and is dropped before saving. The outer component wraps
 * save and rebuilds the form after a new key is stored. The inner one holds the form, keeps at
 * least one way of paying switched on and shows the fields of the chosen provider only.
 */
import { useState } from 'react'
import { useWatch } from 'react-hook-form'
import { z } from 'zod'
import { productSetting } from '@/core/client/productSettings'
import { usePosPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  Alert,
  Button,
  Form,
  FormField,
  PasswordInput,
  RadioGroup,
  RecordHead,
  Rules,
  TextInput,
  useForm,
} from '@/core/ui'
import { paymentHosts } from '../payments/hosts'
import { FormRule } from './FormRule'
import { FormSection } from './FormSection'
import { pick, type TabProps } from './tab'

/**
 * Maps each provider to its columns and to the setting with its manual's address, so that the form
 * below is written once. A further provider also needs its place in the schema, the columns,
 * entriesOf and the radio options.
 */
const providers = {
  autopay: {
    id: 'autopay_service_id',
    secret: 'autopay_shared_key',
    isTest: 'autopay_test_mode',
    manual: 'AUTOPAY_DOCS_URL',
  },
  montonio: {
    id: 'montonio_access_key',
    secret: 'montonio_secret_key',
    isTest: 'montonio_test_mode',
    manual: 'MONTONIO_DOCS_URL',
  },
} as const

/**
 * The two secret columns are absent on purpose: entriesOf adds them as null, so not even their
 * marks reach the form's fields.
 */
const columns = [
  'payment_online_enabled',
  'payment_at_table_enabled',
  'require_payment_before_kitchen',
  'payment_provider',
  'autopay_service_id',
  'autopay_test_mode',
  'montonio_access_key',
  'montonio_test_mode',
] as const

/**
 * Pasted keys often bring spaces along: ' abc ' becomes 'abc', and a field of nothing but spaces
 * becomes null.
 */
const key = z
  .string()
  .nullable()
  .transform((typed) => typed?.trim() || null)

/**
 * The last rule refuses a form with both ways switched off. The switches avoid that state
 * themselves, but a stored row may still bring it along, as keepOne acts only on a press.
 */
const schema = z
  .object({
    payment_online_enabled: z.boolean(),
    payment_at_table_enabled: z.boolean(),
    require_payment_before_kitchen: z.boolean(),
    payment_provider: z.enum(['autopay', 'montonio']),
    autopay_service_id: key,
    autopay_shared_key: key,
    autopay_test_mode: z.boolean(),
    montonio_access_key: key,
    montonio_secret_key: key,
    montonio_test_mode: z.boolean(),
  })
  .refine((entries) => entries.payment_online_enabled || entries.payment_at_table_enabled)

/** A stored key never comes back to the screen: an empty field leaves it as it is. */
const entriesOf = (config: TabProps['config']) => ({
  ...pick(config, columns),
  autopay_shared_key: null,
  montonio_secret_key: null,
})

/**
 * Spreading null adds nothing, so { autopay_test_mode: false, autopay_shared_key: null } is saved
 * as the test mode alone. A stored key can thus be replaced here, but not cleared.
 */
function withoutEmptyKeys({ autopay_shared_key, montonio_secret_key, ...changes }: Partial<z.output<typeof schema>>) {
  return {
    ...changes,
    ...(autopay_shared_key && { autopay_shared_key }),
    ...(montonio_secret_key && { montonio_secret_key }),
  }
}

/** How guests may pay, and the restaurant's account at the provider of online payments. */
export function QRMenuPaymentsTab({ save, ...tab }: TabProps) {
  // Serves as the React key of the form below: each step up discards that form with its typed keys
  // and mounts a new one from the config.
  const [keysSaved, setKeysSaved] = useState(0)
  const saveAndForget: TabProps['save'] = async (changes) => {
    // If this rejects, the count does not rise, so the form and everything typed in it remain for
    // another try.
    await save(changes)
    // a key that is saved does not stay in its field, where the next person could uncover it
    if (changes.autopay_shared_key || changes.montonio_secret_key) setKeysSaved((times) => times + 1)
  }
  return <Payments key={keysSaved} {...tab} save={saveAndForget} />
}

function Payments({ config, newest, save }: TabProps) {
  const { t } = useLanguage()
  // others at the till do not choose whose account guests pay into
  const { canAccessConfig } = usePosPermissions()
  // The form starts from the stored config but with both key fields empty, whether or not a key is
  // stored.
  const form = useForm(schema, {
    values: entriesOf(config),
    // Must pass through entriesOf too; otherwise the mark of a stored key would look like an entry
    // that differs from the empty field.
    newest: async () => entriesOf(await newest()),
  })
  // Watches the whole form, because the visible sections, the host and the warning about keys all
  // follow unsaved entries.
  const entries = useWatch({ control: form.control })
  // A watched field is typed as possibly missing, so the usual provider stands in for it.
  const provider = entries.payment_provider ?? 'autopay'
  const account = providers[provider]
  // The id is judged by the form alone, since its stored value is loaded there. The secret counts
  // if it is typed or already stored: an id 'abc' with an empty secret field lacks nothing while
  // config holds a mark, but an id of spaces always does.
  const lacksKeys = !entries[account.id]?.trim() || !(entries[account.secret]?.trim() || config[account.secret])
  const hosts = paymentHosts[provider]
  // Follows the switch before it is saved. It is empty while the provider has no such address, and
  // the note then names the host of this page.
  const host = entries[account.isTest] ? hosts.test : hosts.production
  // Without an address the button to the manual is left out.
  const manual = productSetting(account.manual)
  /** One of the two ways is always left. */
  const keepOne = (other: 'payment_online_enabled' | 'payment_at_table_enabled') => (isOn: boolean) => {
    // Runs after the pressed switch has its new value. With only online payment on, switching it
    // off turns payment at the table on; with both on, the other stays untouched. The value is set
    // from code, so shouldDirty is needed to mark it as changed.
    if (!isOn && !form.getValues(other)) form.setValue(other, true, { shouldDirty: true })
  }

  return (
    <>
      <RecordHead title={t('qrMenu.parts.payments')} />
      <Form
        className="gap-0 pt-3"
        form={form}
        saveBar
        saveLabel={t('qrMenu.savePayments')}
        onSubmit={(_, changes) => save(withoutEmptyKeys(changes))}
      >
        <FormSection title={t('qrMenu.methods.title')} note={t('qrMenu.methods.note')}>
          <Rules>
            <FormRule
              form={form}
              name="payment_online_enabled"
              title={t('qrMenu.methods.online')}
              note={t('qrMenu.methods.onlineNote')}
              onChange={keepOne('payment_at_table_enabled')}
            />
            <FormRule
              form={form}
              name="payment_at_table_enabled"
              title={t('qrMenu.methods.atTable')}
              note={t('qrMenu.methods.atTableNote')}
              onChange={keepOne('payment_online_enabled')}
            />
          </Rules>
          {!entries.payment_online_enabled && !entries.payment_at_table_enabled && (
            <Alert variant="destructive">{t('qrMenu.methods.none')}</Alert>
          )}
        </FormSection>
        {entries.payment_online_enabled && (
          <>
            <FormSection title={t('qrMenu.kitchen.title')} note={t('qrMenu.kitchen.note')}>
              <Rules>
                <FormRule
                  form={form}
                  name="require_payment_before_kitchen"
                  title={t('qrMenu.kitchen.payFirst')}
                  note={t('qrMenu.kitchen.payFirstNote')}
                />
              </Rules>
            </FormSection>
          </>
        )}
        {entries.payment_online_enabled && canAccessConfig && (
          <>
            <FormSection title={t('qrMenu.provider.title')} note={t('qrMenu.provider.note')}>
              <FormField form={form} name="payment_provider">
                {(field) => (
                  <RadioGroup
                    {...field}
                    aria-label={t('qrMenu.provider.title')}
                    options={[
                      { value: 'autopay' as const, label: 'Autopay', note: t('qrMenu.provider.autopay') },
                      { value: 'montonio' as const, label: 'Montonio', note: t('qrMenu.provider.montonio') },
                    ]}
                  />
                )}
              </FormField>
            </FormSection>
            <FormSection
              key={provider}
              title={t(`qrMenu.${provider}.title`)}
              tools={
                manual && (
                  <Button variant="plain" onClick={() => window.open(manual, '_blank', 'noopener,noreferrer')}>
                    {t('qrMenu.provider.manual')}
                  </Button>
                )
              }
              note={t(`qrMenu.${provider}.note`)}
            >
              <FormField form={form} name={account.id} label={t(`qrMenu.${provider}.id`)}>
                {(field) => <TextInput {...field} autoComplete="off" placeholder={t(`qrMenu.${provider}.idFrom`)} />}
              </FormField>
              <FormField form={form} name={account.secret} label={t(`qrMenu.${provider}.secret`)}>
                {(field) => (
                  <PasswordInput
                    {...field}
                    autoComplete="off"
                    placeholder={t(config[account.secret] ? 'qrMenu.provider.kept' : `qrMenu.${provider}.secretFrom`)}
                  />
                )}
              </FormField>
              <Rules>
                <FormRule
                  form={form}
                  name={account.isTest}
                  title={t(`qrMenu.${provider}.test`)}
                  note={t(entries[account.isTest] ? 'qrMenu.provider.tries' : 'qrMenu.provider.real', {
                    host: host || window.location.host,
                  })}
                />
              </Rules>
              {lacksKeys && <Alert variant="wait">{t(`qrMenu.${provider}.lacks`)}</Alert>}
            </FormSection>
          </>
        )}
      </Form>
    </>
  )
}
