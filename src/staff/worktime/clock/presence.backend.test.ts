/*
 * Plays a phone's part in the presence check without a browser and watches what that does to
 * clocking in. A key pair made in the test signs the backend's challenges, as confirmPresence
 * would have a device do. The steps build on each other: an unknown key, a known key without
 * verification, a full confirmation, then the same one again.
 */
import { createHash, generateKeyPairSync, sign } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { twoOrganisations } from '#backend/testing/twoOrganisations'
import { createInvoke } from '@/core/client/functions'

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => {
  house = await twoOrganisations()
})
afterAll(() => house?.close())

it('lets somebody clock in where his finger is asked for, once for each time that his phone confirms it', async () => {
  const cook = await house.north.employee({})
  const { organization, branch } = house.north
  await house.seed(`
    update branches set require_biometric_for_nfc = true where id = '${branch}';
    insert into branch_nfc_tags (organization_id, branch_id, tag_id) values ('${organization}', '${branch}', '04')`)
  const invoke = createInvoke(await house.connection(cook))
  const { publicKey, privateKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' })
  const key = 'a2V5'

  // Builds an answer as WebAuthn lays it out and returns the body too, so that it can be sent
  // again. In the flags, 1 says that the user was present and 4 more that he was verified, hence 5
  // for a full confirmation and 1 for a mere touch.
  const confirm = async (flags: number) => {
    const asked = await invoke('presence-check', { body: { action: 'ask' } })
    // A browser writes the challenge into the client data as base64url, so the test has to as
    // well.
    const challenge = Buffer.from(asked.data!.challenge).toString('base64url')
    const said = Buffer.from(JSON.stringify({ type: 'webauthn.get', challenge }))
    // 32 bytes of hash, one of flags and four of counter, 37 in all.
    const proof = Buffer.concat([createHash('sha256').update('backend').digest(), Buffer.from([flags, 0, 0, 0, 0])])
    // The signature covers the authenticator data followed by the hash of the client data, so
    // neither can be changed afterwards.
    const signed = Buffer.concat([proof, createHash('sha256').update(said).digest()])
    const body = {
      action: 'confirm' as const,
      key,
      clientData: said.toString('base64'),
      authenticatorData: proof.toString('base64'),
      signature: sign('sha256', signed, privateKey).toString('base64'),
    }
    return { body, error: (await invoke('presence-check', { body })).error }
  }
  // Turns a refusal into its message, so that both outcomes can be compared as text.
  const clockIn = () =>
    house.backend.database
      .run(
        { role: 'authenticated', ...cook },
        `select * from register_work_time('${branch}', '04', 'in', gen_random_uuid())`,
      )
      .then(
        () => 'in',
        (error: Error) => error.message,
      )

  expect((await confirm(5)).error).not.toBeNull() // a key that nobody knows
  const spki = publicKey.export({ format: 'der', type: 'spki' }).toString('base64')
  await invoke('presence-check', { body: { action: 'remember', key, publicKey: spki } })
  expect((await confirm(1)).error).not.toBeNull() // touched by somebody
  expect(await clockIn()).toBe('Ten Lokal wymaga potwierdzenia biometrycznego')

  const { body, error } = await confirm(5)
  expect(error).toBeNull()
  expect(await clockIn()).toBe('in')
  // Without this the next attempt could be refused because the cook is already at work, which
  // would prove nothing about the confirmation.
  await house.backend.database.run(service, 'delete from timesheets')
  // The signature is still correct, but its challenge has been used, so the same body does not
  // work twice.
  expect((await invoke('presence-check', { body })).error).not.toBeNull()
  // The earlier confirmation was spent on the first clocking in.
  expect(await clockIn()).toBe('Ten Lokal wymaga potwierdzenia biometrycznego')
})
