import type { Session } from '@/core/client/session'
import type { Backend } from '../backend'
import { networkOf } from '../functions/address'
import { Refusal } from '../refusal'
import { asService, findAccount } from './accounts'
import { checkChallenge } from './challenge'
import { countTry, forgetTries, type Limit } from './limits'
import { digest, isPassword } from './secrets'
import { openSession } from './sessions'

interface Told {
  email: unknown
  password: unknown
  captchaToken: unknown
  /** what the browser proves to be the same one by */
  browser: string | null
  address: string
}

/** Whether the account was signed in before in this browser. */
async function isKnown(backend: Backend, email: string, browser: string | null): Promise<boolean> {
  if (!browser) return false
  const found = await asService(backend)(
    `select from auth.known_browsers known join auth.users account on account.id = known.user_id
     where lower(account.email) = $1 and known.browser = $2`,
    [email, digest(browser)],
  )
  return found.length > 0
}

export async function signInByPassword(backend: Backend, told: Told): Promise<Session> {
  const email = typeof told.email === 'string' ? told.email.trim().toLowerCase().slice(0, 254) : ''
  const password = typeof told.password === 'string' ? told.password.slice(0, 501) : ''
  const network = networkOf(told.address)
  // a browser that knows the account has tries of its own: whoever guesses elsewhere cannot keep the owner out
  const known = await isKnown(backend, email, told.browser)
  const own: Limit[] = known
    ? [[`sign-in of ${email} in ${digest(told.browser!)}`, 10, 10]]
    : [
        [`sign-in of ${email} from ${network}`, 10, 10],
        [`sign-in of ${email}`, 60, 60],
      ]
  // a whole restaurant shares one network address
  if (!known) await countTry(backend, [`sign-in from ${network}`, 200, 10])
  await countTry(backend, ...own)
  await checkChallenge(backend, told.captchaToken, told.address)
  const account = await findAccount(asService(backend), { email })
  if (!(await isPassword(password, account?.password_hash)) || !account)
    throw new Refusal(400, 'invalid_credentials', 'Invalid login credentials')
  await forgetTries(backend, ...own.map(([what]) => what))
  if (!account.email_confirmed_at) throw new Refusal(400, 'email_not_confirmed', 'Email not confirmed')
  if (account.banned) throw new Refusal(403, 'user_banned', 'User is banned')
  return openSession(backend, account, 'password', told.browser)
}
