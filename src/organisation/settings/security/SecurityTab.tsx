/*
 * Gathers the user's sign-in settings: password, email and PIN, a fixed entry for two-factor
 * sign-in, and the branch code below. Each of the three rules gets its own state from hooks and
 * opens its form through FormButton. The form reports back by a callback; the rule then closes the
 * dialog and keeps what has to outlast it. Google accounts get an explanation in place of the
 * password and email forms.
 */
import { Check } from 'lucide-react'
import { useState } from 'react'
import { useAuth } from '@/auth'
import { useLanguage } from '@/core/texts'
import { Alert, Badge, RecordHead, Rule, Rules } from '@/core/ui'
import { BranchCode } from './BranchCode'
import { EmailForm } from './EmailForm'
import { FormButton } from './DialogForm'
import { PasswordChanged } from './PasswordChanged'
import { PasswordForm } from './PasswordForm'
import { PinForm } from './PinForm'
import { useCashierPin } from './useCashierPin'
import { useIsGoogleAccount, usePasswordAge } from './useOwnAccount'

export function SecurityTab() {
  const { t } = useLanguage()
  return (
    <>
      <RecordHead title={t('settings.security')}>{t('settings.securityDescription')}</RecordHead>
      <Rules>
        <PasswordRule />
        <EmailRule />
        <PinRule />
        <Rule title={t('settings.twoFactorAuth')} note={t('settings.twoFactor.byEmail')}>
          <Badge icon={Check}>{t('settings.twoFactor.on')}</Badge>
        </Rule>
      </Rules>
      <p className="k-help">{t('settings.twoFactor.trusted')}</p>
      <BranchCode />
    </>
  )
}

/**
 * The note is either an alert that the password has expired or the days until it does; as long as
 * the age is not known, it stays empty.
 */
function PasswordRule() {
  const { t, count } = useLanguage()
  const isGoogleAccount = useIsGoogleAccount()
  const age = usePasswordAge()
  const [isChanged, setIsChanged] = useState(false)
  // Stands below the hooks because React needs the same hooks in the same order at each render,
  // even if the kind of account becomes known later.
  if (isGoogleAccount) return <Rule title={t('common.password')}>{t('settings.googleUserSecurityInfo')}</Rule>
  const isExpired = age?.password_change_required
  return (
    <Rule
      title={t('common.password')}
      note={
        isExpired ? (
          <Alert variant="destructive">
            <span>
              <b>{t('settings.passwordExpired')}</b> {t('settings.passwordMustChange')}
            </span>
          </Alert>
        ) : (
          age && count(age.days_until_expiry, 'settings.passwordDue')
        )
      }
    >
      <FormButton
        label={t('auth.changePassword')}
        title={t('settings.changePassword')}
        description={t('settings.changePasswordDesc')}
      >
        {(close) => (
          <PasswordForm
            onChanged={() => {
              // isChanged belongs to the rule and not to the form, because PasswordChanged has to
              // stay on screen after the form's dialog has closed.
              close()
              setIsChanged(true)
            }}
          />
        )}
      </FormButton>
      {isChanged && <PasswordChanged />}
    </Rule>
  )
}

/**
 * Shows the present address until a change has been asked for, then the address that the change is
 * waiting on. That address is held just in this component, so after a reload the note shows the
 * account's email again.
 */
function EmailRule() {
  const { t } = useLanguage()
  const { user } = useAuth()
  const isGoogleAccount = useIsGoogleAccount()
  const [sentTo, setSentTo] = useState('')
  const present = user?.email ?? ''
  if (isGoogleAccount)
    return (
      <Rule title={t('settings.emailLabel')} note={present}>
        {t('settings.googleUserEmailInfo')}
      </Rule>
    )
  return (
    <Rule
      title={t('settings.emailLabel')}
      note={sentTo ? t('settings.emailChange.waiting', { email: sentTo }) : present}
    >
      <FormButton
        label={t('settings.emailChange.action')}
        title={t('settings.emailChange.title')}
        description={t('settings.emailChange.description')}
      >
        {(close) => (
          <EmailForm
            present={present}
            onSent={(email) => {
              close()
              // The address comes trimmed and in lower case from EmailForm, so the note can differ
              // from what was typed.
              setSentTo(email)
            }}
          />
        )}
      </FormButton>
    </Rule>
  )
}

/**
 * The note tells whether a PIN is set even where isPossible is false and no button is offered.
 * isSet also chooses between the words for setting and for changing, here and in PinForm.
 */
function PinRule() {
  const { t } = useLanguage()
  const { isSet, isPossible, save } = useCashierPin()
  return (
    <Rule title={t('settings.pin.title')} note={t(isSet ? 'settings.pin.isSet' : 'settings.pin.isMissing')}>
      {isPossible && (
        <FormButton
          label={t(isSet ? 'settings.pin.change' : 'settings.pin.set')}
          title={t('settings.pin.title')}
          description={t('settings.pin.description')}
        >
          {(close) => (
            <PinForm
              isSet={isSet}
              onSubmit={async (pin) => {
                // When the save does not succeed, the dialog stays open and the digits are kept
                // for another try.
                if (await save(pin)) close()
              }}
            />
          )}
        </FormButton>
      )}
    </Rule>
  )
}
