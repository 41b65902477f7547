import { type Context, Hono } from 'hono'
import { deleteCookie, getCookie, setCookie } from 'hono/cookie'
import type { Session } from '@/core/client/session'
import type { Backend } from '../backend'
import { languageOf } from '../mail/letter'
import { Refusal } from '../refusal'
import { scriptPolicy } from '../web/scriptPolicy'
import { cleanEmail } from './accounts'
import { openLink } from './links'
import { openingPage, outcomePage, page } from './page'
import { accountOf, isProvider, providerOf, standInNote } from './providers'
import { isLocal, redirectTo } from './redirects'
import { randomToken, same } from './secrets'
import { openSession } from './sessions'
import { readNote, signNote } from './tokens'

/**
 * Serves twice: as the cookie's name and as the purpose under which its note is signed and read,
 * so both routes must use the same value.
 */
const cookie = 'kelmora_sign_in'

/** The tokens travel behind the "#", which browsers send to no server. */
function withTokens(address: string, session: Session, type?: string): string {
  const { access_token, refresh_token, token_type } = session
  // The type is spread in only when there is one, as URLSearchParams would write an undefined
  // value as the word "undefined".
  const told = new URLSearchParams({
    access_token,
    refresh_token,
    token_type,
    expires_at: String(session.expires_at),
    expires_in: String(session.expires_in),
    ...(type ? { type } : {}),
  })
  return `${address}#${told}`
}

/** What a browser opens itself: links of e-mails, and the way to another sign-in service and back. */
export function browserRoutes(backend: Backend): Hono {
  const routes = new Hono()
  const { publicUrl } = backend.settings
  const signInPage = `${publicUrl}/auth`
  // Takes the first of the three languages in the order of the header, without weighing q values:
  // "de,en-GB;q=0.8,pl;q=0.5" gives "en".
  const language = (context: Context) =>
    languageOf((context.req.header('accept-language') ?? '').match(/\b(pl|en|uk)\b/)?.[1])

  const scripts = scriptPolicy(backend.settings)
  // The policy is worked out from the very HTML that is sent, so a page must be complete before it
  // comes here.
  const show = (context: Context, html: string, status: 200 | 410 = 200) =>
    context.html(html, status, { 'content-security-policy': scripts(html) })

  // Only shows a page with the key. A program that merely fetches the address from an e-mail does
  // not use the link up.
  routes.get('/token/link', (context) => show(context, openingPage(language(context), context.req.query('key') ?? '')))

  routes.post('/token/link', async (context) => {
    const { key } = await context.req.parseBody()
    const opened = await openLink(backend, typeof key === 'string' ? key : '')
    // 303 makes the browser follow with a GET, so the form with the key is not posted again to the
    // target.
    if (opened.outcome === 'signed in')
      return context.redirect(withTokens(opened.redirectTo, opened.session, opened.purpose), 303)
    const changed = opened.outcome === 'address changed'
    return show(context, outcomePage(language(context), changed ? 'changed' : 'stale', signInPage), changed ? 200 : 410)
  })

  routes.get('/token/provider/start', async (context) => {
    const name = context.req.query('provider')
    const provider = isProvider(name) ? providerOf(backend, name) : null
    if (!provider) return context.redirect(signInPage)
    const [state, verifier] = [randomToken(), randomToken()]
    const { redirect_to: wanted, referral_code = '', plan = '' } = context.req.query()
    // only the browser that set out may come back, so nobody is signed in to a stranger's account by a foreign link
    const note = {
      state,
      verifier,
      provider: name!,
      target: redirectTo(backend, wanted, '/dashboard'),
      referral_code: referral_code.slice(0, 50),
      plan: plan.slice(0, 50),
    }
    // Lax, because the way back is a navigation from another site, on which a Strict cookie would
    // be held back. The note lasts ten minutes (600 seconds).
    setCookie(context, cookie, await signNote(backend, cookie, note), {
      httpOnly: true,
      sameSite: 'Lax',
      secure: publicUrl.startsWith('https:'),
      path: '/auth/v1/token/provider',
      maxAge: 600,
    })
    return context.redirect(provider.address(state, verifier))
  })

  routes.get('/token/provider/callback', async (context) => {
    const note = await readNote(backend, cookie, getCookie(context, cookie) ?? '')
    // Gone whatever the outcome, so a second visit to the callback finds no note. The path must
    // equal the one it was set with, or the browser keeps the cookie.
    deleteCookie(context, cookie, { path: '/auth/v1/token/provider' })
    const { state = '', code, error: refusal } = context.req.query()
    // whoever changed his mind there knows that he is not signed in
    if (refusal === 'access_denied') return context.redirect(signInPage)
    const inVain = () => context.redirect(`${signInPage}?failed=${isProvider(note?.provider) ? note.provider : ''}`)
    // The note is checked first, since the state is compared with the one inside it.
    if (!note || !code || !same(state, note.state!) || !isProvider(note.provider)) return inVain()
    try {
      const identity = await providerOf(backend, note.provider)?.identify(code, note.verifier!)
      if (!identity) return inVain()
      const account = await accountOf(backend, note.provider, identity, note)
      if (account.banned) return inVain()
      return context.redirect(withTokens(note.target!, await openSession(backend, account, note.provider, null)))
    } catch (error) {
      backend.log('warning', `A sign-in by ${note.provider} failed: ${(error as Error).message}`)
      return inVain()
    }
  })

  // what the other service would show, on a machine where it is not set up
  const requireLocal = () => {
    if (!isLocal(backend)) throw new Refusal(404, 'not_found', 'Not found')
  }

  routes.get('/token/provider/stand-in', (context) => {
    requireLocal()
    return show(
      context,
      page(
        'pl',
        'Logowanie zastępcze',
        `<p>Logowanie przez inny serwis nie jest tu skonfigurowane. Podaj adres, z którym chcesz wejść jako nowa osoba.</p>
<form method="post"><label>Adres e-mail<input type="email" name="email" required autofocus></label>
<label>Imię i nazwisko<input name="name"></label><button>Dalej</button></form>`,
      ),
    )
  })

  routes.post('/token/provider/stand-in', async (context) => {
    requireLocal()
    const { email, name } = await context.req.parseBody()
    const person = { email: cleanEmail(email), name: typeof name === 'string' ? name.trim().slice(0, 200) : '' }
    const answer = new URLSearchParams({
      code: await signNote(backend, standInNote, person),
      state: context.req.query('state') ?? '',
    })
    // The signed person travels as the code and the state is handed on unchanged, so the callback
    // makes its usual checks.
    return context.redirect(`${publicUrl}/auth/v1/token/provider/callback?${answer}`, 303)
  })

  return routes
}
