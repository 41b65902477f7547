/*
 * Edits the seller data printed on a branch's invoices, the payment defaults and the KSeF
 * credential. Besides typing, the company fields can be filled in two ways: leaving the tax number
 * field starts a lookup, and choosing a credential copies in the company that `sellerOf` finds for
 * it. Both work on the form passed in, so the result can still be corrected before saving.
 * Credentials and lookup belong to the current organisation, not to the branch, and so serve a new
 * branch as well.
 */
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { FieldRow, FormField, notify, NumberInput, RecordHead, Section, Select, TextInput } from '@/core/ui'
import { sellerOf } from '@/ksef'
import { BranchLogo } from '../logo/BranchLogo'
import { ForEditors } from '../ForEditors'
import type { BranchFieldsProps } from '../panel'
import type { BranchColumn } from '../record'
import { useCompanyLookup } from './useCompanyLookup'
import { useKsefCredentials } from './useKsefCredentials'

/**
 * Stands for "no credential" inside the select, where the form holds null. It goes no further: the
 * handler finds no credential with this id and writes null.
 */
const none = '__none__'

/** Who sells on the branch's invoices, and how they are paid. */
export function CompanyFields({ form, branch }: BranchFieldsProps) {
  const { t } = useLanguage()
  // Undefined while there is no current organisation; both hooks below are called regardless, as
  // hooks must be.
  const organizationId = useOrganization().currentOrganization?.id
  const { lookupCompanyData, isRunning } = useCompanyLookup(form, organizationId)
  // Empty until loaded, so at first the select offers only the entry for no credential.
  const credentials = useKsefCredentials(organizationId).data ?? []

  // Takes the place of the field's own change handler, because a choice here may alter several
  // fields and not just the credential.
  const applyKsefCredential = (id: string) => {
    const chosen = credentials.find((credential) => credential.id === id)
    // Set before the company is looked for, so the choice holds even when no company is found.
    // `shouldDirty` makes a value set by code count as a change, like one typed by the user.
    form.setValue('ksef_credential_id', chosen?.id ?? null, { shouldDirty: true })
    // Dropping the credential ends here and leaves the company fields as they are.
    if (!chosen) return
    // Read from the form at the moment of choosing, so a number just typed is taken into account.
    const present = form.getValues('company_nip') ?? ''
    const company = sellerOf(chosen, present)
    // Without a company, the error appears only if the credential's number differs from the one
    // entered. With "123 " in the field and "123" in the credential nothing is said, as the
    // trimmed numbers agree and there is nothing to fill.
    if (company) {
      // Each column that the company brings replaces what stood in its field, typed text included;
      // columns it does not bring keep their values.
      for (const [column, entry] of Object.entries(company))
        form.setValue(column as BranchColumn, entry, { shouldDirty: true })
      notify.info(t('branchCompany.filledFromKsef'))
    } else if (chosen.nip !== present.trim())
      notify.error(t('branchCompany.unknownToKsef', { nip: chosen.nip }), { duration: 10_000 })
  }

  // The logo waits for a stored branch, since it is given the whole record. The 14 in the payment
  // days field is a placeholder: left empty, the field puts no number into the form.
  return (
    <ForEditors isNew={!branch}>
      <RecordHead title={t('branch.tabs.invoice')} />
      <Section title={t('branchCompany.title')}>
        <div className="grid gap-5 pt-2">
          <FormField
            form={form}
            name="company_nip"
            label={t('branchCompany.nip')}
            help={isRunning ? t('branchCompany.searching') : t('branchCompany.nipHelp')}
          >
            {({ onBlur, ...field }) => (
              <TextInput
                {...field}
                className="max-w-56"
                inputMode="numeric"
                aria-busy={isRunning || undefined}
                onBlur={() => {
                  // The handler given here replaces the one from the form, so that one is called
                  // by hand; without it the form would not learn that the field was left.
                  onBlur()
                  // Not awaited, so leaving the field is not held up; `isRunning` changes the help
                  // text and marks the input busy in the meantime.
                  void lookupCompanyData()
                }}
              />
            )}
          </FormField>
          <FormField form={form} name="company_legal_name" label={t('branchCompany.legalName')}>
            {(field) => <TextInput {...field} />}
          </FormField>
          <FormField form={form} name="company_address" label={t('branchCompany.address')}>
            {(field) => <TextInput {...field} />}
          </FormField>
          <FieldRow columns={2}>
            <FormField form={form} name="company_postal_code" label={t('branchCompany.postalCode')}>
              {(field) => <TextInput {...field} />}
            </FormField>
            <FormField form={form} name="company_city" label={t('branchCompany.city')}>
              {(field) => <TextInput {...field} />}
            </FormField>
            <FormField form={form} name="company_regon" label={t('branchCompany.regon')}>
              {(field) => <TextInput {...field} inputMode="numeric" />}
            </FormField>
            <FormField form={form} name="company_krs" label={t('branchCompany.krs')}>
              {(field) => <TextInput {...field} inputMode="numeric" />}
            </FormField>
          </FieldRow>
        </div>
      </Section>
      <Section title={t('branchCompany.defaults')}>
        <div className="grid gap-5 pt-2">
          <FieldRow columns={2}>
            <FormField form={form} name="invoice_payment_days" label={t('branchCompany.paymentDays')}>
              {(field) => <NumberInput {...field} decimals={0} placeholder="14" />}
            </FormField>
            <FormField form={form} name="invoice_payment_method" label={t('branchCompany.paymentMethod')}>
              {(field) => (
                <Select
                  {...field}
                  options={(['transfer', 'cash', 'card'] as const).map((value) => ({
                    value,
                    label: t(`branchCompany.methods.${value}`),
                  }))}
                />
              )}
            </FormField>
          </FieldRow>
          <FormField form={form} name="company_bank_account" label={t('branchCompany.bankAccount')}>
            {(field) => <TextInput {...field} inputMode="numeric" />}
          </FormField>
          <FormField form={form} name="company_bank_name" label={t('branchCompany.bankName')}>
            {(field) => <TextInput {...field} />}
          </FormField>
        </div>
      </Section>
      {branch && <BranchLogo branch={branch} />}
      <Section title={t('branchCompany.ksef')}>
        <div className="pt-2">
          <FormField
            form={form}
            name="ksef_credential_id"
            label={t('branchCompany.ksefCredential')}
            help={t('branchCompany.ksefHelp')}
          >
            {({ value, ...field }) => (
              <Select
                {...field}
                value={value ?? none}
                onValueChange={applyKsefCredential}
                options={[
                  { value: none, label: t('branchCompany.noKsef') },
                  ...credentials.map(({ id, name, is_production }) => ({
                    value: id,
                    label: `${name} (${t(is_production ? 'branchCompany.production' : 'branchCompany.test')})`,
                  })),
                ]}
              />
            )}
          </FormField>
        </div>
      </Section>
    </ForEditors>
  )
}
