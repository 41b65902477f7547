import { refuse, serverFunction } from '#backend/functions/serverFunction'
import { credentialOf } from '../gateway/gateway'

/** What opens an organisation's gateway, for the screens of the operator's staff, which ask it themselves. */
export default serverFunction(async ({ organization_id }: { organization_id: string }, { backend, run }) => {
  const [caller] = await run<{ operates: boolean }>('select access.operator() as operates')
  if (!caller?.operates) refuse('Nie masz do tego uprawnień.', 403)
  return { password: (await credentialOf(backend, organization_id)) ?? '' }
})
