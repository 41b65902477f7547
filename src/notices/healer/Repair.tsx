/*
 * Offers two repairs by hand: resetting the sessions of one typed number, and starting the
 * gateway's sweep at once. Each has its own mutation, so one can run while the other is pending,
 * and both report how they ended in a notification.
 */
import { Play, Wrench } from 'lucide-react'
import { useState } from 'react'
import { failureText } from '@/core/queries'
import { inBold, useLanguage } from '@/core/texts'
import { Button, notify, Section, TextInput } from '@/core/ui'
import { deletedFiles, useResetWaSession, useRunWaSweep } from '../gateway/repair'
import { normalizeWaPhone } from '../phones/waPhone'

/** What the gateway mends by itself, and what one can have it do now. */
export function Repair() {
  const { t } = useLanguage()
  const [typed, setTyped] = useState('')
  const reset = useResetWaSession()
  const sweep = useRunWaSweep()
  const resetNumber = () => {
    // The length is checked on the normalised number, not on what was typed, and fewer than 9
    // characters never reach the gateway.
    const phone = normalizeWaPhone(typed)
    if (phone.length < 9) return notify.error(t('notices.healer.badPhone'))
    // Without an `account_id` the hook picks the endpoint that resets the number on all accounts.
    reset.mutate(
      { phone, reason: 'manual_admin_all' },
      {
        // The field is emptied only on success; after a failure the number stays there to be
        // corrected or tried again.
        onSuccess: (result) => {
          notify.success(t('notices.healer.reset', { phone, files: deletedFiles(result) }))
          setTyped('')
        },
        onError: (error) => notify.error(`${t('notices.notReset')}: ${failureText(error)}`),
      },
    )
  }
  // The sweep takes no input, but `mutate` expects the callbacks as its second argument, hence the
  // `undefined`.
  const runSweep = () =>
    sweep.mutate(undefined, {
      onSuccess: () => notify.success(t('notices.healer.swept')),
      onError: (error) => notify.error(`${t('notices.healer.notSwept')}: ${failureText(error)}`),
    })
  return (
    <Section title={t('notices.healer.title')} note={inBold(t('notices.healer.explains'))}>
      <ul className="k-rules">
        <li>
          <div>
            <b>{t('notices.healer.byNumber')}</b>
            <span>{t('notices.healer.onAllAccounts')}</span>
          </div>
          <form
            className="wa-reset"
            onSubmit={(event) => {
              // Without this the browser would submit the form itself and reload the page.
              event.preventDefault()
              // Enter in the field submits just as the button does, so a second reset during a
              // running one is stopped here.
              if (!reset.isPending) resetNumber()
            }}
          >
            <TextInput
              type="tel"
              aria-label={t('notices.healer.byNumber')}
              placeholder={t('notices.healer.phoneSuch')}
              value={typed}
              onValueChange={setTyped}
            />
            <Button type="submit" icon={Wrench} busy={reset.isPending}>
              {t('common.reset')}
            </Button>
          </form>
        </li>
        <li>
          <div>
            <b>{t('notices.healer.now')}</b>
            <span>{t('notices.healer.usually')}</span>
          </div>
          <Button icon={Play} busy={sweep.isPending} onClick={runSweep}>
            {t('notices.healer.sweep')}
          </Button>
        </li>
      </ul>
    </Section>
  )
}
