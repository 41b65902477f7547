import { asService } from '#backend/auth/accounts'
import { type FunctionContext, refuse } from '#backend/functions/serverFunction'

/** Says who calls, when he is of the operator's staff. */
export async function requireOperator({ run, requireUser }: FunctionContext): Promise<string> {
  const uid = await requireUser()
  const [caller] = await run<{ operates: boolean }>('select access.operator() as operates')
  if (!caller?.operates) refuse('To może zrobić tylko operator', 403)
  return uid
}

/** What was done to an account, once for each company of that person, or for none. */
export const logAccountDeed = ({ backend }: FunctionContext, deed: string, account: string, by: string) =>
  asService(backend)(
    `select access.log_deed($1, organization_id, $3)
     from (select) always left join organization_members on user_id = $2`,
    [deed, account, by],
  )
