/*
 * Proves through WebAuthn that the owner of the phone is present. The backend gives a challenge
 * and the keys it knows; the phone signs the challenge with its key, or makes one first, and the
 * backend checks the signature. The id of the key stays in localStorage, one for each user. An
 * error on the way ends as one message to the user.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { translate } from '@/core/texts'

/**
 * Base64, because JSON and localStorage hold text while WebAuthn works with bytes; toBytes turns
 * it back.
 */
const toText = (bytes: ArrayBuffer) => btoa(String.fromCharCode(...new Uint8Array(bytes)))
const toBytes = (text: string) => Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0))

/** The key that this phone keeps for a person. */
const placeOf = (userId: string) => `presence-key-${userId}`

async function makeKey({ id, name }: { id: string; name: string }, challenge: BufferSource): Promise<string> {
  const made = (await navigator.credentials.create({
    publicKey: {
      challenge,
      rp: { name: 'Kelmora' },
      user: { id: new TextEncoder().encode(id), name, displayName: name },
      pubKeyCredParams: [
        { type: 'public-key', alg: -7 },
        { type: 'public-key', alg: -257 },
      ],
      authenticatorSelection: { authenticatorAttachment: 'platform', userVerification: 'required' },
    },
  })) as PublicKeyCredential
  const publicKey = (made.response as AuthenticatorAttestationResponse).getPublicKey()!
  const key = toText(made.rawId)
  await fetchData(
    backendClient.invoke('presence-check', { body: { action: 'remember', key, publicKey: toText(publicKey) } }),
  )
  // Stored only after the backend call, so that a failed registration leaves no key here that the
  // backend does not know.
  localStorage.setItem(placeOf(id), key)
  return key
}

/** Lets the phone confirm by finger or face that its owner holds it, and the backend check that; fails without. */
export async function confirmPresence(user: { id: string; name: string }): Promise<void> {
  // Stands before the try so that its own message is not replaced by the general one.
  if (!window.PublicKeyCredential) throw new Error(translate('nfcClock.presence.impossible'))
  try {
    const { challenge, keys } = (await fetchData(backendClient.invoke('presence-check', { body: { action: 'ask' } })))!
    const bytes = new TextEncoder().encode(challenge)
    const kept = localStorage.getItem(placeOf(user.id))
    // The stored key counts only if the backend lists it as well. After clearing the browser's
    // storage, or if the backend no longer knows the key, a new one is made.
    const key = kept && keys.includes(kept) ? kept : await makeKey(user, bytes)
    // Also needed right after makeKey, since only a signature from here is sent to be confirmed.
    const signed = (await navigator.credentials.get({
      publicKey: {
        challenge: bytes,
        allowCredentials: [{ type: 'public-key', id: toBytes(key) }],
        userVerification: 'required',
      },
    })) as PublicKeyCredential
    const { clientDataJSON, authenticatorData, signature } = signed.response as AuthenticatorAssertionResponse
    const body = {
      action: 'confirm' as const,
      key,
      clientData: toText(clientDataJSON),
      authenticatorData: toText(authenticatorData),
      signature: toText(signature),
    }
    await fetchData(backendClient.invoke('presence-check', { body }))
  } catch (error) {
    // The cause, which may be just a cancelled prompt, goes to the console; the user reads only
    // that nothing was confirmed.
    console.error('The presence was not confirmed:', error)
    throw new Error(translate('nfcClock.presence.refused'))
  }
}
