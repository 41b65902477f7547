/*
 * Collects what is needed to open a company together with its administrator, who is either a new
 * person or somebody with an account. The choice between the two decides which fields are shown,
 * which are checked and which are sent. A successful submit closes the drawer and goes to the new
 * company's page, while a failed one leaves the entries open.
 */
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { z } from 'zod'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Combobox,
  Drawer,
  DrawerContent,
  Form,
  FormField,
  optionalText,
  PasswordInput,
  requiredText,
  Strip,
  SubmitButton,
  TextInput,
  useForm,
} from '@/core/ui'
import { useAccounts, useNewCompany } from './useNewCompany'

/** Makes a company and names who administers it. */
export function NewCompany(dialog: { open: boolean; onOpenChange: (open: boolean) => void }) {
  const { t } = useLanguage()
  return (
    <Drawer {...dialog}>
      <DrawerContent title={t('operator.newCompany.title')} description={t('operator.newCompany.description')}>
        <Entries onDone={() => dialog.onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

const SHORTEST_PASSWORD = 8
/**
 * What must be filled in for each kind of administrator. The schema cannot demand these fields
 * outright, because the kind not chosen leaves its own empty, so `submit` checks them by this
 * table.
 */
const needed = { new: ['full_name', 'email', 'password'], existing: ['account'] } as const

const schema = z.object({
  name: requiredText(),
  administrator: z.enum(['new', 'existing']).default('new'),
  full_name: optionalText(),
  email: optionalText(),
  // blanks may belong to it
  password: z.string().nullable(),
  account: z.string().nullable(),
})

function Entries({ onDone }: { onDone: () => void }) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const create = useNewCompany()
  const form = useForm(schema)
  // Before the choice is touched the form may hold nothing for it; the fallback matches the
  // schema's default, so the fields on screen agree with those that get checked.
  const administrator = form.watch('administrator') ?? 'new'

  // Answers with messages by field name when entries are lacking, with false when no id came back,
  // and with nothing once the company exists.
  const submit = async (entries: z.output<typeof schema>) => {
    // Empty strings count as missing along with null. With 'new' chosen and only the email filled
    // in, this gives full_name and password, and each gets the message.
    const missing = needed[entries.administrator].filter((name) => !entries[name])
    if (missing.length) return Object.fromEntries(missing.map((name) => [name, t('operator.newCompany.needed')]))
    const isNew = entries.administrator === 'new'
    // Comes after the check for missing entries, which is what lets the password be taken as
    // present. Seven characters are refused and eight pass.
    if (isNew && entries.password!.length < SHORTEST_PASSWORD) return { password: t('operator.newCompany.password') }
    // Entries of the kind not chosen go out as null, even if they were typed before the operator
    // switched over. The backend thus gets either a new person's details or an existing user's id,
    // not both.
    const id = await create({
      organizationName: entries.name,
      adminEmail: isNew ? entries.email : null,
      adminPassword: isNew ? entries.password : null,
      adminName: isNew ? entries.full_name : null,
      existingUserId: isNew ? null : entries.account,
    })
    if (!id) return false
    onDone()
    void navigate(`/dashboard/admin/organization/${id}`)
  }
  return (
    <Form
      form={form}
      onSubmit={submit}
      foot={
        <ActionBar>
          <Button onClick={onDone}>{t('common.cancel')}</Button>
          <SubmitButton>{t('operator.newCompany.create')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="name" label={t('operator.newCompany.name')}>
        {(field) => <TextInput {...field} placeholder={t('operator.newCompany.example')} />}
      </FormField>
      <FormField form={form} name="administrator" label={t('operator.newCompany.administrator')}>
        {(field) => (
          <Strip
            {...field}
            options={(['new', 'existing'] as const).map((value) => ({
              value,
              label: t(`operator.newCompany.${value}`),
            }))}
          />
        )}
      </FormField>
      {administrator === 'new' ? (
        <>
          <FormField form={form} name="full_name" required label={t('operator.newCompany.fullName')}>
            {(field) => <TextInput {...field} autoComplete="off" />}
          </FormField>
          <FormField form={form} name="email" required label="Email">
            {(field) => <TextInput {...field} type="email" autoComplete="off" />}
          </FormField>
          <FormField form={form} name="password" required label={t('operator.newCompany.passwordLabel')}>
            {(field) => (
              <PasswordInput {...field} autoComplete="new-password" placeholder={t('operator.newCompany.password')} />
            )}
          </FormField>
        </>
      ) : (
        <FormField form={form} name="account" required label={t('operator.newCompany.chooseAccount')}>
          {(field) => <AccountChoice {...field} />}
        </FormField>
      )}
    </Form>
  )
}

/** Anybody who has an account, found by name or address. */
function AccountChoice(field: { value: string | null; onValueChange: (value: string | null) => void }) {
  // The search text is kept apart from the chosen value, so typing does not change the choice. An
  // account with a name shows its address as the note, which tells namesakes apart; one without a
  // name has the address as its label and no note.
  const { t } = useLanguage()
  const [search, setSearch] = useState('')
  const found = useAccounts(search)
  return (
    <Combobox
      {...field}
      placeholder={t('operator.newCompany.search')}
      options={(found.data ?? []).map(({ id, email, full_name }) => ({
        value: id,
        label: full_name || email,
        note: full_name && email,
      }))}
      onSearch={setSearch}
      loading={found.isLoading}
    />
  )
}
