import { asService, findAccount } from '#backend/auth/accounts'
import { mayTry } from '#backend/auth/limits'
import { serverFunction } from '#backend/functions/serverFunction'
import { writeLetter } from '#backend/mail/letter'
import { sendMail } from '#backend/mail/mail'
import type { ServerFunctions } from '@/core/client/schema'

type Told = ServerFunctions['notify-new-organization']['body']

const labels: Record<keyof Told, string> = {
  organization_name: 'Firma',
  nip: 'NIP',
  regon: 'REGON',
  address: 'Adres',
  full_name: 'Imię i nazwisko',
  email: 'E-mail',
  phone: 'Telefon',
  referral_code: 'Kod partnera',
}

/**
 * Tells the operator of a new customer. Anybody can call this: it writes to the operator alone, and only about an address
 * that has just signed up.
 */
export default serverFunction<Told, { success: boolean }>(async (told, { backend, request }) => {
  const operator = backend.settings.get('OPERATOR_EMAIL') ?? backend.settings.get('SUPPORT_EMAIL')
  const email = String(told.email).trim().toLowerCase()
  const allowed = await mayTry(
    backend,
    [`news of ${email}`, 1, 60],
    [`news from ${request.address}`, 10, 60],
    ['news', 200, 60],
  )
  const account = operator && allowed ? await findAccount(asService(backend), { email }) : null
  if (operator && account && !account.email_confirmed_at) {
    const lines = Object.entries(labels).flatMap(([field, label]) => {
      const value = told[field as keyof Told]
      return typeof value === 'string' && value.trim() ? [`${label}: ${value.trim().slice(0, 300)}`] : []
    })
    const subject = `Nowa firma w Kelmorze: ${String(told.organization_name).trim().slice(0, 100)}`
    // not waited for: the time of the answer would tell which addresses have an account
    sendMail(backend, {
      to: operator,
      ...writeLetter({ language: 'pl', subject, paragraphs: ['Założono nowe konto.', lines.join('\n')] }),
    }).catch((error: Error) => backend.log('error', `The operator was not told of a new account: ${error.message}`))
  }
  return { success: true }
})
