/*
 * Confirms with a key on the person's device that they are present, following WebAuthn. A public
 * key is remembered once; then a random challenge is asked for, signed on the device and confirmed
 * here. The steps meet in presence_checks, which holds one row per person: asking resets it,
 * confirming stamps it. An answer counts if it comes within two minutes, is signed with a key of
 * that person and answers the latest challenge.
 */
import { createHash, createPublicKey, randomBytes, verify } from 'node:crypto'
import { asService } from '#backend/auth/accounts'
import { refuse, serverActions } from '#backend/functions/serverFunction'

/**
 * Node's base64 decoding also takes the URL alphabet, so either spelling of a value works.
 */
const bytes = (text: unknown) => Buffer.from(String(text), 'base64')
/**
 * The bit for "user verified" in the flags byte of the authenticator data.
 */
const USER_VERIFIED = 4

export default serverActions<'presence-check'>({
  async ask(_, { backend, requireUser }) {
    const uid = await requireUser()
    const challenge = randomBytes(24).toString('base64url')
    const run = asService(backend)
    // Asking again overwrites the challenge, so an answer to the earlier one no longer counts, and
    // an earlier confirmation is withdrawn.
    await run(
      `insert into presence_checks (user_id, challenge) values ($1, $2)
       on conflict (user_id) do update set challenge = excluded.challenge, asked_at = now(), confirmed_at = null`,
      [uid, challenge],
    )
    const keys = await run<{ credential_id: string }>('select credential_id from presence_keys where user_id = $1', [
      uid,
    ])
    return { challenge, keys: keys.map(({ credential_id }) => credential_id) }
  },

  async remember({ key, publicKey }, { backend, requireUser }) {
    const uid = await requireUser()
    try {
      // Parsed just to see that it can be: a key that cannot be read is refused now instead of
      // failing at a later confirmation.
      createPublicKey({ key: bytes(publicKey), format: 'der', type: 'spki' })
    } catch {
      refuse('This is no public key')
    }
    await asService(backend)('insert into presence_keys (user_id, credential_id, public_key) values ($1, $2, $3)', [
      uid,
      String(key),
      String(publicKey),
    ])
    return { success: true }
  },

  async confirm({ key, clientData, authenticatorData, signature }, { backend, requireUser }) {
    const uid = await requireUser()
    const run = asService(backend)
    const [asked] = await run<{ challenge: string; public_key: string }>(
      `select challenge, public_key from presence_checks join presence_keys using (user_id)
       where user_id = $1 and credential_id = $2 and asked_at > now() - interval '2 minutes'`,
      [uid, String(key)],
    )
    if (!asked) refuse('Nie potwierdzono tożsamości', 403)
    const [said, proof] = [bytes(clientData), bytes(authenticatorData)]
    // WebAuthn signs the authenticator data followed by the SHA-256 hash of the client data, so
    // both parts must be joined in this order, byte for byte as they came.
    const signed = Buffer.concat([proof, createHash('sha256').update(said).digest()])
    const publicKey = createPublicKey({ key: bytes(asked.public_key), format: 'der', type: 'spki' })
    if (!verify('sha256', signed, publicKey, bytes(signature))) refuse('Nie potwierdzono tożsamości', 403)
    const { type, challenge } = JSON.parse(said.toString()) as { type: string; challenge: string }
    // The stored challenge is text, and the device signs the bytes of that text, so it is encoded
    // once more to compare: 24 random bytes are stored as 32 characters and come back as 43.
    const isAnswer = type === 'webauthn.get' && challenge === Buffer.from(asked.challenge).toString('base64url')
    // The flags byte follows a 32-byte hash. Data too short to have one counts as 0 and is
    // refused.
    if (!isAnswer || !((proof[32] ?? 0) & USER_VERIFIED)) refuse('Nie potwierdzono tożsamości', 403)
    // of two calls with one answer, one counts
    const confirmed = await run(
      `update presence_checks set confirmed_at = now() where user_id = $1 and challenge = $2 and confirmed_at is null
       returning user_id`,
      [uid, asked.challenge],
    )
    if (!confirmed.length) refuse('Nie potwierdzono tożsamości', 403)
    return { success: true }
  },
})
