/*
 * Signs people in through Google or Facebook with an authorization code, and turns who they are
 * there into an account here. A provider first builds the address the browser goes to, then
 * exchanges the returned code for an identity; both steps need the same verifier. The identity is
 * then matched to an account by the provider's subject, next by e-mail, and otherwise gets a new
 * one. Without keys, a local deployment takes the identity from a stored note instead.
 */
import { createHash } from 'node:crypto'
import type { Backend } from '../backend'
import { service } from '../database/database'
import { Refusal } from '../refusal'
import { type Account, addAccount, cleanEmail, findAccount, isShared } from './accounts'
import { removeUnconfirmed } from './links'
import { markGuest } from './guests'
import { isLocal } from './redirects'
import { cleanMetadata } from './signUp'
import { readNote } from './tokens'

type ProviderName = 'google' | 'facebook'

/** Who somebody is at the provider. */
interface Identity {
  /**
   * The provider's own identifier for the person. It is looked up before the e-mail, so a linked
   * account is still found after the address at the provider changes.
   */
  subject: string
  email: string
  name: string
}

interface Provider {
  /** where the browser goes to sign in */
  address: (state: string, verifier: string) => string
  /** turns the code that the browser brings back into who it is */
  identify: (code: string, verifier: string) => Promise<Identity | null>
}

/**
 * Defaults only: apart from the scope, each address can be replaced by a setting, such as
 * GOOGLE_TOKEN_URL for the token address.
 */
const known = {
  google: {
    authorize: 'https://accounts.google.com/o/oauth2/v2/auth',
    token: 'https://oauth2.googleapis.com/token',
    profile: 'https://openidconnect.googleapis.com/v1/userinfo',
    scope: 'openid email profile',
  },
  facebook: {
    authorize: 'https://www.facebook.com/dialog/oauth',
    token: 'https://graph.facebook.com/oauth/access_token',
    profile: 'https://graph.facebook.com/me?fields=id,name,email',
    scope: 'email',
  },
}

export const isProvider = (name: unknown): name is ProviderName => name === 'google' || name === 'facebook'

/**
 * The authorization request and the code exchange must name the same redirect address, or the
 * provider refuses the code; hence one function for it.
 */
const callbackAddress = (backend: Backend) => `${backend.settings.publicUrl}/auth/v1/token/provider/callback`

/** The provider with the deployment's keys; on a machine of its own a stand-in; else none. */
export function providerOf(backend: Backend, name: ProviderName): Provider | null {
  const setting = (end: string) => backend.settings.get(`${name.toUpperCase()}_${end}`)
  const clientId = setting('CLIENT_ID')
  const clientSecret = setting('CLIENT_SECRET')
  // One key without the other counts as none. Null makes the sign-in route answer that this
  // provider is not set up.
  if (!clientId || !clientSecret) return isLocal(backend) ? standIn(backend, name) : null

  const { scope, ...usual } = known[name]
  const redirect = callbackAddress(backend)
  return {
    address(state, verifier) {
      const address = new URL(setting('AUTHORIZE_URL') ?? usual.authorize)
      // The provider sees only the SHA-256 hash of the verifier here. The verifier itself follows
      // with the code exchange, so the code alone is not enough to get a token.
      const asked = {
        client_id: clientId,
        redirect_uri: redirect,
        response_type: 'code',
        scope,
        state,
        code_challenge: createHash('sha256').update(verifier).digest('base64url'),
        code_challenge_method: 'S256',
      }
      // Setting parameters one by one keeps a query that a configured address already has, and
      // replaces parameters of the same name.
      for (const [key, value] of Object.entries(asked)) address.searchParams.set(key, value)
      return address.href
    },
    async identify(code, verifier) {
      // One signal serves both requests, so they share ten seconds: if the exchange takes seven,
      // three are left for the profile. Running out rejects the promise instead of giving null.
      const signal = AbortSignal.timeout(10_000)
      const exchanged = await fetch(setting('TOKEN_URL') ?? usual.token, {
        method: 'POST',
        headers: { accept: 'application/json' },
        body: new URLSearchParams({
          grant_type: 'authorization_code',
          client_id: clientId,
          client_secret: clientSecret,
          redirect_uri: redirect,
          code,
          code_verifier: verifier,
        }),
        signal,
      })
      const { access_token: token } = (await exchanged.json()) as { access_token?: string }
      // A refused code comes back as JSON without an access token and ends here as null; a body
      // that is not JSON throws one line earlier.
      if (!token) return null
      const answer = await fetch(setting('PROFILE_URL') ?? usual.profile, {
        headers: { authorization: `Bearer ${token}` },
        signal,
      })
      const told = (await answer.json()) as {
        sub?: string
        id?: string
        email?: string
        email_verified?: boolean
        name?: string
      }
      // Google names the identifier "sub", Facebook "id".
      const subject = told.sub ?? told.id
      // an address that the provider has not checked could be anybody's
      if (!subject || !told.email || told.email_verified === false) return null
      return { subject, email: told.email, name: told.name ?? '' }
    },
  }
}

const standInNote = 'provider stand-in'

function standIn(backend: Backend, name: ProviderName): Provider {
  return {
    address(state) {
      backend.log(
        'warning',
        `${name} sign-in is a stand-in: ${name.toUpperCase()}_CLIENT_ID and _CLIENT_SECRET are not set`,
      )
      return `${backend.settings.publicUrl}/auth/v1/token/provider/stand-in?${new URLSearchParams({ state })}`
    },
    async identify(code) {
      const note = await readNote(backend, standInNote, code)
      // The prefix with its space is what accountOf tests for, so the two must change together.
      return note ? { subject: `stand-in ${note.email}`, email: note.email!, name: note.name! } : null
    },
  }
}

export { standInNote }

/** The account of this person, made when there is none. */
export async function accountOf(
  backend: Backend,
  provider: ProviderName,
  identity: Identity,
  { target, referral_code, plan }: Record<string, string>,
): Promise<Account> {
  const email = cleanEmail(identity.email)
  // Removing an unconfirmed account, adding a new one and linking the identity happen in one
  // transaction, so a failure between them leaves the earlier account in place.
  return backend.database.transaction(service, async (run) => {
    const [linked] = await run<{ user_id: string }>(
      'select user_id from auth.identities where provider = $1 and subject = $2',
      [provider, identity.subject],
    )
    if (linked) return (await findAccount(run, { id: linked.user_id }))!

    let account = await findAccount(run, { email })
    // whoever signed up with this address without confirming it may not have been its owner
    if (account && !account.email_confirmed_at) {
      await removeUnconfirmed(run, account.id)
      // From here on the person counts as new: the lines below make an account instead of linking
      // the one that was removed.
      account = null
    }
    // anybody can tell the stand-in any address: it never opens an account that was there before
    if ((account && identity.subject.startsWith('stand-in ')) || isShared(backend, email))
      throw new Refusal(403, 'provider_email_taken', 'This address signs in with its password')
    // An account already there keeps its id and only gains a link to the provider. A new one has
    // no password and starts confirmed, since identify returned its address.
    const id =
      account?.id ??
      (await addAccount(run, {
        email,
        passwordHash: null,
        confirmed: true,
        fullName: identity.name,
        provider,
        metadata: cleanMetadata({ full_name: identity.name, referral_code, plan }),
      }))
    await run('insert into auth.identities (provider, subject, user_id) values ($1, $2, $3)', [
      provider,
      identity.subject,
      id,
    ])
    // Still null only when the account was made just now, so somebody who already had one is not
    // marked.
    if (!account) await markGuest(run, id!, target!)
    return (await findAccount(run, { id: id! }))!
  })
}
