import { backendClient } from '@/core/client/backendClient'
import { notify } from '@/core/ui'
import { entryAddress, passwordResetAddress } from './addresses'
import { NO_CONNECTION, resendFailure } from './failures'

/**
 * Asks for the link with which a new password is set. Whatever the backend answers, the user reads the same: nobody learns
 * who has an account. Gives whether there was an answer.
 */
export async function resetPassword(email: string, captchaToken?: string): Promise<boolean> {
  const { error } = await backendClient.auth.sendPasswordReset({
    email,
    redirectTo: passwordResetAddress(),
    captchaToken,
  })
  const isAnswered = error?.status !== 0
  if (isAnswered) notify.success('Jeśli konto istnieje, wysłaliśmy email z linkiem do resetowania hasła.')
  else notify.error(NO_CONNECTION)
  return isAnswered
}

/** Sends the link that confirms the address once more. A failure is shown and thrown. */
export async function resendConfirmationEmail(email: string, captchaToken?: string): Promise<void> {
  console.log('[resendConfirmationEmail] Starting resend for:', email)
  const answer = await backendClient.auth.resendConfirmation({ email, redirectTo: entryAddress(), captchaToken })
  console.log('[resendConfirmationEmail] Answer:', answer)
  if (answer.error) {
    console.error('[resendConfirmationEmail]', answer.error)
    notify.error(resendFailure(answer.error))
    throw answer.error
  }
  if (answer.data.message_id) console.log('[resendConfirmationEmail] Message id:', answer.data.message_id)
  else console.warn('[resendConfirmationEmail] No message_id in response - email may not have been sent')
  notify.success('Email weryfikacyjny został wysłany ponownie. Sprawdź skrzynkę pocztową (również folder spam).')
}
