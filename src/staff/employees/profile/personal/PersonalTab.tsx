/*
 * Shows an employee's contact data, person and address in three sections, each with facts to read
 * and fields to change. All three work on the one form of the open profile, and each names the
 * entries that belong to it. The rules decide which facts and fields appear and whether a section
 * can be changed at all. The e-mail address stands apart: it is no field of this form and is
 * changed through a dialog of its own.
 */
import { PhoneLink } from '@/core/PhoneLink'
import { writeDay } from '@/core/dates'
import { Suspense } from 'react'
import { useOrganization } from '@/core/organisation'
import { lazyWithReload } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { Field, SkeletonLines, TextInput } from '@/core/ui'
import { countryOptions } from '../../reference/countries'
import { ChangeableSection } from '../ChangeableSection'
import { StatusField } from '../employment/StatusField'
import { AdminChangeEmailDialog } from '../email/AdminChangeEmailDialog'
import type { OpenProfile } from '../tabs'
import { ruleOf } from './EmployeeField'
import { documentTypes, NameFields, PersonFields, PhoneField } from './PersonFields'
import { useAge } from './useAge'

/**
 * The address fields are loaded apart from this tab; the Suspense in the last section covers the
 * wait.
 */
const AddressFields = lazyWithReload(() => import('./AddressFields'))

/**
 * A code that is not in the list is shown as it is, and null stays null, so an unknown country
 * does not vanish from the facts.
 */
const countryName = (code: string | null) => countryOptions.find(({ value }) => value === code)?.label ?? code

/**
 * These are names of form entries. Before the lock is asked for they go through ruleOf, as
 * first_name and last_name are both known to the rules as full_name. The section is locked only if
 * every one of them is.
 */
const personalFields = [
  'first_name',
  'last_name',
  'birth_date',
  'pesel',
  'id_document_type',
  'id_number',
  'citizenship',
  'employment_status',
] as const
/**
 * These names are the same in the form and in the rules, so they are passed to isFieldLocked
 * directly.
 */
const addressFields = [
  'address_street',
  'address_postal_code',
  'address_city',
  'address_voivodeship',
  'address_county',
  'address_municipality',
  'address_country',
] as const

export default function PersonalTab(open: OpenProfile) {
  const { t, currentLanguage } = useLanguage()
  // Only an administrator gets the dialog for the e-mail address. Among the fields the address is
  // always read-only and disabled.
  const { isAdministrator } = useOrganization()
  const formatYearsMonths = useAge()
  const { isFieldLocked, isFieldVisible, userId, employee } = open
  const { profile } = employee
  // A plain reading of the form that does not subscribe to it. The facts for pesel and id_number
  // are taken from here, the others from the profile.
  const entries = open.form.getValues()
  const born = profile.birth_date
  // Gives the key of the text that labels the document's number: 'paszport' leads to
  // 'employee.passport'. Without a kind of document the label falls back to
  // 'employee.documentNumber'.
  const document = profile.id_document_type && documentTypes[profile.id_document_type]
  // A fact the user may not see becomes false in its list. The address is put together from lines,
  // and empty ones are filtered out: with a street, a postal code, a city and the country 'PL'
  // there are two lines, street and then code with city. Any other known country adds a third line
  // with its name. The region runs from the smallest unit to the largest.
  return (
    <>
      <ChangeableSection
        title={t('employee.contact')}
        form={open.form}
        entries={['phone']}
        isLocked={isFieldLocked('phone')}
        facts={[
          isFieldVisible('phone') && [t('employee.phone'), profile.phone && <PhoneLink number={profile.phone} />],
          [
            t('employee.email'),
            <span key="email" className="-my-2.5 flex flex-wrap items-center gap-x-2">
              {profile.email && <a href={`mailto:${profile.email}`}>{profile.email}</a>}
              {isAdministrator && (
                <AdminChangeEmailDialog
                  targetUserId={userId}
                  currentEmail={profile.email ?? ''}
                  employeeName={profile.full_name ?? ''}
                />
              )}
            </span>,
          ],
        ]}
      >
        <PhoneField {...open} />
        <Field label={t('employee.email')} short disabled>
          <TextInput readOnly disabled value={profile.email} />
        </Field>
      </ChangeableSection>
      <ChangeableSection
        title={t('employee.person')}
        form={open.form}
        entries={personalFields}
        isLocked={personalFields.every((name) => isFieldLocked(ruleOf(name)))}
        facts={[
          [t('employee.fullName'), profile.full_name],
          isFieldVisible('birth_date') && [
            t('employee.birthDate'),
            born && `${writeDay(born, currentLanguage)} (${formatYearsMonths(born)})`,
          ],
          isFieldVisible('pesel') && [t('employee.pesel'), entries.pesel],
          isFieldVisible('id_number') && [t(document ?? 'employee.documentNumber'), entries.id_number],
          [t('employee.citizenship'), countryName(profile.citizenship)],
          [
            t('employee.employmentStatusLabel'),
            t(profile.employment_status === 'active' ? 'employee.activeStatus' : 'employee.inactiveStatus'),
          ],
        ]}
      >
        <NameFields {...open} />
        <PersonFields {...open} />
        <StatusField {...open} />
      </ChangeableSection>
      <ChangeableSection
        title={t('employee.residenceAddress')}
        form={open.form}
        entries={addressFields}
        isLocked={addressFields.every(isFieldLocked)}
        facts={[
          [
            t('employee.address'),
            [
              profile.address_street,
              [profile.address_postal_code, profile.address_city].filter(Boolean).join(' '),
              profile.address_country !== 'PL' && countryName(profile.address_country),
            ]
              .filter(Boolean)
              .join('\n'),
          ],
          [
            t('employee.region'),
            [profile.address_municipality, profile.address_county, profile.address_voivodeship]
              .filter(Boolean)
              .join(', '),
          ],
        ]}
      >
        <Suspense fallback={<SkeletonLines />}>
          <AddressFields {...open} />
        </Suspense>
      </ChangeableSection>
    </>
  )
}
