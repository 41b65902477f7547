/*
 * Draws one sent message with its recipient, text, error and delivery badge. Where `isStuck` says
 * so, it adds a button that resets the session with that phone and reports the number of deleted
 * files.
 */
import { RefreshCw } from 'lucide-react'
import { writeMoment } from '@/core/dates'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Button, notify } from '@/core/ui'
import type { SentMessage } from '../gateway/messages'
import { deletedFiles, useResetWaSession } from '../gateway/repair'
import { MessageText } from '../page/MessageText'
import { isStuck } from './stuck'
import { WaDeliveryBadge } from './WaDeliveryBadge'

/**
 * An empty name counts as none: the number then takes its place and is not repeated below.
 */
export function WaHistoryItem({ message }: { message: SentMessage }) {
  const { t, locale } = useLanguage()
  const { employee_name, phone, branch_name, sent_at, content, error } = message
  return (
    <li>
      <div className="wa-sent__who">
        <b>{employee_name || phone}</b>
        {employee_name && <small>{phone}</small>}
        <small>
          {branch_name && <>{branch_name}, </>}
          {sent_at ? writeMoment(sent_at, locale, { brief: true }) : '—'}
        </small>
      </div>
      <div className="wa-sent__words">
        <MessageText text={content ?? ''} lines={3} letters={200} />
        {error && (
          <p data-tone="wrong">
            {t('common.error')}: {error}
          </p>
        )}
        {isStuck(message) && <Stuck message={message} />}
      </div>
      <WaDeliveryBadge {...message} />
    </li>
  )
}

/**
 * Being a component of its own, it creates the reset mutation just for stuck messages, and each of
 * them shows its own progress.
 */
function Stuck({ message: { phone, account_id } }: { message: SentMessage }) {
  const { t } = useLanguage()
  const reset = useResetWaSession()
  // With an `account_id` the reset stays on the account that the message names; when that is null
  // or empty, the hook resets the phone on all accounts.
  const run = () =>
    reset.mutate(
      { phone, account_id, reason: 'manual_ui' },
      {
        onSuccess: (result) => notify.success(t('notices.history.reset', { phone, files: deletedFiles(result) })),
        onError: (error) => notify.error(`${t('notices.notReset')}: ${failureText(error)}`),
      },
    )
  return (
    <p data-tone="wait" className="wa-stuck">
      <span>{t('notices.history.stuck')}</span>
      <Button icon={RefreshCw} busy={reset.isPending} onClick={run}>
        {t('notices.history.resetSession')}
      </Button>
    </p>
  )
}
