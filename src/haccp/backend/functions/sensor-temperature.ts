import { countTry } from '#backend/auth/limits'
import { service } from '#backend/database/database'
import { networkOf } from '#backend/functions/address'
import { webHook } from '#backend/functions/serverFunction'

/**
 * Takes what wireless thermometers send: `b` names the thermometer, `t` is its temperature. The answer is always the same,
 * so whoever guesses learns nothing from it.
 */
export default webHook(['GET'], async (_, { backend, request: { url, address } }) => {
  // a thermometer sends twice in ten minutes, and a large kitchen has dozens behind one address
  await countTry(backend, [`sensors of ${networkOf(address)}`, 240, 10])
  // the database knows no such character, and would answer otherwise
  const identifier = url.searchParams.get('b')?.replaceAll('\0', '')
  const sent = url.searchParams.get('t')?.trim().replace(',', '.') ?? ''
  if (identifier && /^-?\d{1,3}(\.\d+)?$/.test(sent))
    await backend.database.run(service, 'select keep_sensor_temperature($1, $2::numeric)', [identifier, sent])
  return new Response(null, { status: 204 })
})
