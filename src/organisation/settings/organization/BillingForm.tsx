/*
 * Edits the billing data of one organisation and writes back just what was changed. BillingForm
 * waits for the loaded record and hands it to Entries, which holds the form and its checks. A
 * look-up by NIP can fill several fields at once, but they are stored only when the form is
 * submitted. The country steers the rest: which numbers are accepted, whether the look-up is
 * offered and which VAT hint is shown.
 */
import { Search } from 'lucide-react'
import { z } from 'zod'
import { isValidNip } from '@/core/nip'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  answerLater,
  Button,
  Form,
  FormField,
  Loaded,
  optionalText,
  Select,
  SubmitButton,
  TextInput,
  useForm,
} from '@/core/ui'
import { type Billing, useBilling } from './billing'
import { countryOptions } from './countries'
import { useCompanyOfNip } from './useCompanyOfNip'

/** The longest in the European Union, with its country: SE123456789001. */
const LONGEST_NUMBER = 14

interface Place {
  /**
   * Undefined as long as no organisation is known; the query waits until there is one.
   */
  organizationId: string | undefined
  /** For the operator, who calls the company. */
  hasPhone?: boolean
  /** In a sheet: closes it. */
  onDone?: () => void
  /**
   * Awaited after a submit that did not fail and before onDone, so a sheet closes only when this
   * has finished.
   */
  onSaved?: () => Promise<unknown>
}

/** The company as the operator's invoices name it. */
export function BillingForm(place: Place) {
  const { billing, read, save } = useBilling(place.organizationId)
  return (
    <Loaded from={billing}>
      {(saved) => <Entries key={place.organizationId} {...{ saved, read, save }} {...place} />}
    </Loaded>
  )
}

/**
 * The form itself, mounted once there is a record. Its key is the organisation's id, so another
 * organisation gets a fresh form and no half-typed entry carries over to it.
 */
function Entries({
  saved,
  read,
  save,
  hasPhone = false,
  onDone,
  onSaved,
}: Place & {
  saved: Billing
  read: () => Promise<Billing>
  save: (changes: Partial<Billing>) => Promise<void | false>
}) {
  const { t, currentLanguage } = useLanguage()
  // Built in the component because its messages need `t`. The two refinements mirror each other:
  // with PL a NIP that was entered must be valid, while an empty one passes; with another country
  // a number that is a valid Polish NIP is refused, and the message stands at the country, which
  // is what the user is asked to correct.
  const schema = z
    .object({
      company_name: optionalText(),
      nip: optionalText(),
      regon: optionalText(),
      country: z.string(),
      address: optionalText(),
      city: optionalText(),
      postal_code: optionalText(),
      phone: optionalText(),
    })
    .refine(({ country, nip }) => country !== 'PL' || !nip || isValidNip(nip), {
      path: ['nip'],
      message: t('settings.billing.wrongNip'),
    })
    .refine(({ country, nip }) => country === 'PL' || !isValidNip(nip), {
      path: ['country'],
      message: t('settings.billing.polishNip'),
    })
  // `read` asks the backend directly and not the query's cache, so what it returns can be newer
  // than `saved`.
  const form = useForm(schema, { values: saved, newest: read })
  const country = form.watch('country')
  // Passed as a function so that answerLater runs when a look-up starts, not at each render.
  const { lookUp, isRunning } = useCompanyOfNip(() => answerLater(form, 'nip'))
  // Without changes nothing is written, yet onSaved and onDone still run, so saving an untouched
  // sheet closes it. A failed save returns false before either of them, and the sheet stays open.
  // A successful save gives undefined, hence the comparison with `false` and not a test for a
  // falsy value.
  const submit = async (_: unknown, changes: Partial<Billing>) => {
    if (Object.keys(changes).length && (await save(changes)) === false) return false
    await onSaved?.()
    onDone?.()
  }
  // onDone tells the two settings apart: without it the form asks for its save bar, with it the
  // foot holds Cancel and Save for the sheet.
  return (
    <Form
      form={form}
      onSubmit={submit}
      saveBar={!onDone}
      saveLabel={t('settings.billing.save')}
      foot={
        onDone && (
          <ActionBar>
            <Button onClick={onDone}>{t('common.cancel')}</Button>
            <SubmitButton>{t('common.save')}</SubmitButton>
          </ActionBar>
        )
      }
    >
      <FormField form={form} name="nip" label="NIP" help={country === 'PL' && t('settings.billing.lookUpHint')}>
        {(field) => (
          <span className="flex gap-2">
            <TextInput {...field} placeholder="0000000000" maxLength={LONGEST_NUMBER} />
            {country === 'PL' && (
              <Button
                className="shrink-0"
                icon={Search}
                busy={isRunning}
                onClick={() => void lookUp(form.getValues('nip'))}
              >
                {t('settings.billing.lookUp')}
              </Button>
            )}
          </span>
        )}
      </FormField>
      <FormField form={form} name="company_name" label={t('settings.billing.company')}>
        {(field) => <TextInput {...field} placeholder={t('settings.billing.companyExample')} />}
      </FormField>
      <FormField form={form} name="regon" label="REGON" short>
        {(field) => <TextInput {...field} placeholder="000000000" />}
      </FormField>
      <FormField
        form={form}
        name="country"
        label={t('common.country')}
        help={
          country === 'PL'
            ? t('settings.billing.vat')
            : `${t('settings.billing.noVat')}. ${t('settings.billing.vatNumber')}`
        }
      >
        {(field) => <Select {...field} options={countryOptions(currentLanguage, saved.country)} />}
      </FormField>
      <FormField form={form} name="address" label={t('common.address')}>
        {(field) => <TextInput {...field} placeholder="ul. Przykładowa 1" />}
      </FormField>
      <FormField form={form} name="postal_code" label={t('common.postalCode')} short>
        {(field) => <TextInput {...field} placeholder="00-000" />}
      </FormField>
      <FormField form={form} name="city" label={t('common.city')} short>
        {(field) => <TextInput {...field} placeholder="Warszawa" />}
      </FormField>
      {hasPhone && (
        <FormField form={form} name="phone" label={t('settings.billing.phone')} short>
          {(field) => <TextInput {...field} type="tel" />}
        </FormField>
      )}
    </Form>
  )
}
