/*
 * Puts the sign-in service's HTTP addresses together: sign-up, e-mailed links, tokens, sign-out
 * and the start of a provider sign-in. Handlers read a JSON body, and those that send mail count
 * the try and check the challenge before the real work, which lies in other modules. Failures are
 * thrown as refusals rather than returned.
 */
import { randomUUID } from 'node:crypto'
import { type Context, Hono } from 'hono'
import type { Backend } from '../backend'
import { bodyAtMost } from '../bodySize'
import { clientAddress, networkOf } from '../functions/address'
import { languageOf } from '../mail/letter'
import { Refusal } from '../refusal'
import { cleanEmail } from './accounts'
import { browserRoutes } from './browserRoutes'
import { checkChallenge } from './challenge'
import { challengeStandIn } from './challengeStandIn'
import { countTry, type Limit } from './limits'
import { mailConfirmation, mailRecovery } from './links'
import { signInByPassword } from './passwordSignIn'
import { isProvider, providerOf } from './providers'
import { redirectTo } from './redirects'
import { renewSession, signOut, userOf } from './sessions'
import { cleanMetadata, signUp } from './signUp'
import { callerOf } from './tokens'
import { vatRegister } from './vatRegister'

type Body = Record<string, unknown>

async function bodyOf(context: Context): Promise<Body> {
  // Broken JSON becomes null and so gets the same refusal as a body that is a bare string or
  // number. The fields stay unknown, so whoever uses them has to check their types.
  const body: unknown = await context.req.json().catch(() => null)
  if (typeof body !== 'object' || body === null) throw new Refusal(400, 'bad_json', 'The body must be a JSON object')
  return body as Body
}

/**
 * A key of the wrong type or length counts as no key at all and is not refused; sign-in then goes
 * on as from an unknown browser.
 */
const browserOf = ({ browser }: Body) =>
  typeof browser === 'string' && browser.length >= 20 && browser.length <= 200 ? browser : null

/**
 * The sign-in service. The client takes a refusal of any address with /token, /logout, /signup or /recover as an answer;
 * at other addresses it would renew the session and try again.
 */
export function authRoutes(backend: Backend): Hono {
  const routes = new Hono()
  const addressOf = (context: Context) => clientAddress(backend.settings, context.req.raw.headers, context.env)
  // Sign-up, the repeated confirmation and recovery use this same key, so they draw on one count
  // for an address: two sign-ups and four recoveries use up all six.
  const mailTo = (email: string): Limit => [`e-mail to ${email}`, 6, 60]

  routes.use(bodyAtMost(64 * 1024))
  routes.use(async (context, next) => {
    // The headers are set after the handler has run, so they end up on its finished answer.
    // Answers here can carry tokens, which no cache may keep, and the pages must not be shown
    // inside a frame.
    await next()
    context.header('cache-control', 'no-store')
    context.header('x-frame-options', 'DENY')
  })

  routes.post('/signup', async (context) => {
    const body = await bodyOf(context)
    const address = addressOf(context)
    // The order matters: the network's count comes before the address's, so a network past its
    // limit does not also use up the tries of the addresses it names. The account is made only
    // after the challenge.
    await countTry(backend, [`sign-up from ${networkOf(address)}`, 20, 60])
    await countTry(backend, mailTo(cleanEmail(body.email)))
    await checkChallenge(backend, body.captcha_token, address)
    await signUp(backend, {
      email: body.email,
      password: body.password,
      metadata: body.metadata,
      partner: body.partner,
      redirectTo: body.redirect_to,
      language: languageOf(body.language),
      browser: browserOf(body),
    })
    return context.json({ user: { email: cleanEmail(body.email) } })
  })

  /**
   * Whether there is such an account shows neither in the answer nor in its time: the e-mail is written when the answer is
   * on its way.
   */
  async function mailLater(context: Context, mail: typeof mailRecovery): Promise<void> {
    const body = await bodyOf(context)
    const address = addressOf(context)
    await countTry(backend, [`e-mails asked from ${networkOf(address)}`, 30, 60])
    // The cleaned form is used both for counting and for the mail, so different spellings that
    // clean to one address share a count.
    const email = cleanEmail(body.email)
    await countTry(backend, mailTo(email))
    await checkChallenge(backend, body.captcha_token, address)
    const wish = { redirectTo: body.redirect_to, language: body.language, browser: browserOf(body), isUnheard: true }
    // Deliberately not awaited, as waiting would let the answer's time depend on the account. The
    // catch is needed because nobody else handles a rejection, which by default ends a Node
    // process.
    mail(backend, email, wish).catch((error: Error) =>
      backend.log('error', `An e-mail with a link was not sent: ${error.message}`),
    )
  }

  routes.post('/signup/resend', async (context) => {
    await mailLater(context, mailConfirmation)
    // The id is made up on the spot, as the answer does not wait for the e-mail.
    return context.json({ message_id: randomUUID() })
  })

  routes.post('/recover', async (context) => {
    await mailLater(context, mailRecovery)
    return context.json({})
  })

  routes.post('/token', async (context) => {
    const body = await bodyOf(context)
    if (body.grant === 'password') {
      const { email, password, captcha_token: captchaToken } = body
      const told = { email, password, captchaToken, browser: browserOf(body), address: addressOf(context) }
      return context.json(await signInByPassword(backend, told))
    }
    // The refresh token goes on unchecked in type, because renewSession turns any value into text
    // and refuses what bears no valid seal.
    if (body.grant === 'refresh') return context.json(await renewSession(backend, body.refresh_token, browserOf(body)))
    throw new Refusal(400, 'bad_grant', 'The grant must be "password" or "refresh"')
  })

  routes.get('/token/user', async (context) => {
    const { uid } = await callerOf(backend, context.req.raw.headers)
    if (!uid) throw new Refusal(401, 'no_authorization', 'Nobody is signed in')
    return context.json(await userOf(backend, uid))
  })

  routes.post('/logout', async (context) => {
    // A token that cannot be read changes nothing and still gets 204, so signing out twice is no
    // error. A body that is not a JSON object is refused first.
    await signOut(backend, (await bodyOf(context)).refresh_token)
    return context.body(null, 204)
  })

  /** Where a browser has to go to sign in with another service. */
  routes.post('/token/provider', async (context) => {
    const { provider, redirect_to: target, metadata } = await bodyOf(context)
    // The name has to be checked first, as providerOf builds setting names from it and needs a
    // string.
    if (!isProvider(provider) || !providerOf(backend, provider))
      throw new Refusal(400, 'provider_disabled', 'This way to sign in is not set up')
    // The empty defaults keep URLSearchParams from writing the word "undefined" into the address.
    const { referral_code = '', plan = '' } = cleanMetadata(metadata)
    // A target that is not allowed is not refused but replaced by the product's own dashboard.
    const redirect_to = redirectTo(backend, target, '/dashboard')
    const asked = new URLSearchParams({ provider, redirect_to, referral_code, plan })
    return context.json({ url: `${backend.settings.publicUrl}/auth/v1/token/provider/start?${asked}` })
  })

  // Mounted after the two middlewares above, so the size limit and the headers cover these routes
  // as well; Hono applies middleware in the order of registration.
  routes.route('/', browserRoutes(backend))
  routes.route('/vat-register', vatRegister(backend))
  routes.route('/bot-challenge', challengeStandIn(backend))
  return routes
}
