/*
 * Edits the guest app's settings: whether it is active, its name and pictures, its addresses, its
 * modules and the default branch. AppSettings picks between a form that creates the app, a form
 * that changes the stored one, and a refusal. Both forms draw the same Fields and check against
 * the same schema; they differ in where their values come from and in what they hand to
 * saveSettings. The right to change the configuration travels down as mayMove, which disables
 * single fields rather than the whole form.
 */
import { useWatch } from 'react-hook-form'
import { GUEST_APP_BASE_DOMAIN } from '@/core/client/guestAppAddress'
import { usePosPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Alert,
  EmptyState,
  Form,
  FormField,
  RecordHead,
  Section,
  Select,
  SubmitButton,
  Switch,
  Textarea,
  TextInput,
  useForm,
} from '@/core/ui'
import { NoGuestsApp } from '../shared/NoGuestsApp'
import { type GuestAppRow, type SettingsForm, settingsOf, settingsSchema } from './app'
import { readGuestApp, useAppChoices, useSaveGuestApp } from './useGuestApp'

interface Props {
  /**
   * Null until the organisation has saved its first configuration; that decides between creating
   * and updating.
   */
  app: GuestAppRow | null
  organizationId: string
}

/**
 * With a row, anybody who gets here sees the form, and the permission only limits some fields.
 * Without a row, the permission decides whether the app can be created at all. The key starts
 * Stored afresh when the row is another one, so no form state passes from one app to the next.
 */
export function AppSettings({ app, organizationId }: Props) {
  const { t } = useLanguage()
  const { canAccessConfig } = usePosPermissions()
  return (
    <>
      <RecordHead title={t('guestApp.parts.settings')}>{t('guestApp.note')}</RecordHead>
      {app ? (
        <Stored key={app.id} app={app} organizationId={organizationId} mayMove={canAccessConfig} />
      ) : canAccessConfig ? (
        <First organizationId={organizationId} />
      ) : (
        <EmptyState title={t('guestApp.notYours')}>{t('guestApp.onlyConfig')}</EmptyState>
      )}
    </>
  )
}

/**
 * The form for an organisation without an app. Once it has saved, the configuration query is
 * invalidated, the row arrives through app, and AppSettings shows Stored instead.
 */
function First({ organizationId }: { organizationId: string }) {
  const { t } = useLanguage()
  // Null makes the save an insert. The hook takes the organisation from its own context, so the id
  // passed to this component serves only the choices in Fields.
  const { saveSettings } = useSaveGuestApp(null)
  const form = useForm(settingsSchema)
  // saveSettings is passed directly and takes one argument, so it gets the complete entries rather
  // than the changes; an insert needs the name and the slug. mayMove is simply true because
  // AppSettings renders this form only for somebody who may configure.
  return (
    <Form
      className="gap-0"
      form={form}
      onSubmit={saveSettings}
      foot={
        <ActionBar>
          <SubmitButton>{t('guestApp.save')}</SubmitButton>
        </ActionBar>
      }
    >
      <Fields form={form} organizationId={organizationId} mayMove wasActive={false} />
    </Form>
  )
}

/**
 * The form for an app that exists. Its submit handler skips the first argument and sends on just
 * the changes, so columns nobody touched are not written back over newer values.
 */
function Stored({ app, organizationId, mayMove }: { app: GuestAppRow; organizationId: string; mayMove: boolean }) {
  const { t } = useLanguage()
  const { saveSettings } = useSaveGuestApp(app)
  const form = useForm(settingsSchema, {
    values: settingsOf(app),
    // Gives the form the settings as the database has them now, or those of the known row when
    // none is found. It must go through settingsOf like the values above, since loyalty is not a
    // column of the row but is taken out of enabled_modules.
    newest: async () => settingsOf((await readGuestApp(organizationId)) ?? app),
  })
  return (
    <Form
      className="gap-0"
      form={form}
      saveBar
      saveLabel={t('guestApp.save')}
      onSubmit={(_, changes) => saveSettings(changes)}
    >
      <Fields form={form} organizationId={organizationId} mayMove={mayMove} wasActive={app.is_active} />
    </Form>
  )
}

/**
 * The fields that both forms share. Those that decide whether and where guests reach the app, and
 * the loyalty ones, are disabled without mayMove; name, descriptions, pictures and default branch
 * stay open to whoever sees the form.
 */
function Fields({
  form,
  organizationId,
  mayMove,
  wasActive,
}: {
  /**
   * Typed with the schema's input and output apart, because the custom domain and the texts may
   * change while they are checked.
   */
  form: SettingsForm
  organizationId: string
  /** Guests pay at the app's addresses, so not everybody at the till changes them. */
  mayMove: boolean
  /**
   * The stored state, not the one of the switch. The warning about the codes needs both: stored
   * true and switched to false shows it, while a new app, which passes false, never does.
   */
  wasActive: boolean
}) {
  const { t } = useLanguage()
  // Both lists are empty until they are loaded, so the selects then offer just their entry for
  // null.
  const { programs, branches } = useAppChoices(organizationId)
  // Watching the two fields renders this component again when a switch is moved. Without it the
  // warning and the programme select would not follow the form. Turning loyalty off hides the
  // select but does not clear the chosen programme here.
  const [isActive, hasLoyalty] = useWatch({ control: form.control, name: ['is_active', 'loyalty'] })
  return (
    <>
      <Section title={t('guestApp.status')} note={t('guestApp.statusNote')}>
        <div className="grid gap-5">
          <FormField form={form} name="is_active" disabled={!mayMove}>
            {(field) => <Switch {...field} label={t(field.value ? 'guestApp.active' : 'guestApp.inactive')} />}
          </FormField>
          {wasActive && !isActive && <Alert variant="wait">{t('guestApp.codesEnd')}</Alert>}
          {!mayMove && <Alert>{t('guestApp.onlyConfig')}</Alert>}
        </div>
      </Section>
      <Section title={t('guestApp.about')}>
        <div className="grid gap-5">
          <FormField form={form} name="app_name" label={t('guestApp.name')}>
            {(field) => <TextInput {...field} placeholder="Piec na Lipowej" />}
          </FormField>
          <FormField form={form} name="short_name" label={t('guestApp.shortName')} short>
            {(field) => <TextInput {...field} maxLength={12} placeholder="Piec" />}
          </FormField>
          <FormField form={form} name="description" label={t('guestApp.description')}>
            {(field) => <Textarea {...field} rows={2} placeholder={t('guestApp.descriptionSuch')} />}
          </FormField>
          <FormField form={form} name="icon_url" label={t('guestApp.icon')}>
            {(field) => <TextInput {...field} type="url" placeholder="https://..." />}
          </FormField>
          <FormField form={form} name="splash_url" label={t('guestApp.splash')}>
            {(field) => <TextInput {...field} type="url" placeholder="https://..." />}
          </FormField>
        </div>
      </Section>
      <Section title={t('guestApp.address')} note={GUEST_APP_BASE_DOMAIN && t('guestApp.addressNote')}>
        <div className="grid gap-5">
          <FormField form={form} name="slug" label={t('guestApp.slug')} disabled={!mayMove}>
            {(field) => (
              <TextInput
                {...field}
                autoComplete="off"
                spellCheck={false}
                placeholder="piec-na-lipowej"
                unit={GUEST_APP_BASE_DOMAIN && `.${GUEST_APP_BASE_DOMAIN}`}
                onValueChange={(typed) => field.onValueChange(typed.toLowerCase())}
              />
            )}
          </FormField>
          <FormField form={form} name="custom_domain" label={t('guestApp.domain')} disabled={!mayMove}>
            {(field) => (
              <TextInput {...field} autoComplete="off" spellCheck={false} placeholder="zamow.piecnalipowej.pl" />
            )}
          </FormField>
        </div>
      </Section>
      <Section title={t('guestApp.modules')} note={t('guestApp.modulesNote')}>
        <div className="grid gap-5">
          <Switch value disabled label={t('guestApp.dineIn')} onValueChange={() => {}} />
          <FormField form={form} name="loyalty" disabled={!mayMove}>
            {(field) => <Switch {...field} label={t('guestApp.loyalty')} />}
          </FormField>
          {hasLoyalty && <NoGuestsApp />}
          {hasLoyalty && (
            <FormField form={form} name="loyalty_program_id" label={t('guestApp.loyalty')} disabled={!mayMove}>
              {(field) => (
                <Select
                  {...field}
                  placeholder={t('guestApp.chooseProgram')}
                  options={[
                    { value: null, label: t('guestApp.noProgram') },
                    ...programs.map(({ id, name }) => ({ value: id, label: name })),
                  ]}
                />
              )}
            </FormField>
          )}
          <FormField form={form} name="default_branch_id" label={t('guestApp.defaultBranch')}>
            {(field) => (
              <Select
                {...field}
                placeholder={t('guestApp.guestChooses')}
                options={[
                  { value: null, label: t('guestApp.guestChooses') },
                  ...branches.map(({ id, name }) => ({ value: id, label: name })),
                ]}
              />
            )}
          </FormField>
        </div>
      </Section>
    </>
  )
}
