import { asService } from '#backend/auth/accounts'
import type { FunctionContext } from '#backend/functions/serverFunction'

/** What was done to an account, once for each company of that person, or for none. */
export const logAccountDeed = ({ backend }: FunctionContext, deed: string, account: string, by: string) =>
  asService(backend)(
    `select access.log_deed($1, organization_id, $3)
     from (select) always left join organization_members on user_id = $2`,
    [deed, account, by],
  )
