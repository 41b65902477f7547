import { requireOperator } from '#backend/functions/requireOperator'
import { serverFunction } from '#backend/functions/serverFunction'
import { credentialOf } from '../gateway/gateway'

/** What opens an organisation's gateway, for the screens of the operator's staff, which ask it themselves. */
export default serverFunction(async ({ organization_id }: { organization_id: string }, context) => {
  await requireOperator(context, 'Nie masz do tego uprawnień.')
  return { password: (await credentialOf(context.backend, organization_id)) ?? '' }
})
