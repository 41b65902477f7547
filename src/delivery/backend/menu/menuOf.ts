import { asService } from '#backend/auth/accounts'
import type { FunctionContext } from '#backend/functions/serverFunction'
import { refuse } from '#backend/functions/serverFunction'

/** A branch's link to the aggregator, whose id its whole delivery menu carries. */
export interface MenuLink {
  id: string
  branch_id: string
  organization_id: string
  is_connected: boolean
}

const noRight = () => refuse('Nie masz uprawnień do menu delivery tego lokalu', 403)

async function requireRight({ run, requireUser }: FunctionContext, organization: string, branch: string) {
  await requireUser()
  const [right] = await run<{ held: boolean }>(
    `select access.operator() or $1::uuid = any (access.orgs_with('pos', 'pos_can_access_kitchen'))
       and $2::uuid = any (access.branches('pos')) as held`,
    [organization, branch],
  )
  if (!right?.held) noRight()
}

/** The branch, with its link where it has one, for who may edit its delivery menu. */
export async function branchOf(context: FunctionContext, branch_id: string) {
  const [branch] = await asService(context.backend)<{ id: string; organization_id: string; link: MenuLink | null }>(
    `select branch.id, branch.organization_id, case when link.id is not null then json_build_object('id', link.id,
       'branch_id', branch.id, 'organization_id', branch.organization_id,
       'is_connected', link.connection_status = 'connected') end as link
     from branches branch left join hubrise_connections link on link.branch_id = branch.id where branch.id = $1`,
    [branch_id],
  )
  if (!branch) return noRight()
  await requireRight(context, branch.organization_id, branch.id)
  return branch
}

/** The link of a branch that is connected; everybody else is told what to do first. */
export async function menuOf(context: FunctionContext, branch_id: string): Promise<MenuLink> {
  const { link } = await branchOf(context, branch_id)
  return link?.is_connected ? link : refuse('Najpierw połącz ten lokal z platformami delivery w zakładce Ustawienia')
}

/** The same for calls that name the link itself. */
export async function menuByLink(context: FunctionContext, connection_id: string): Promise<MenuLink> {
  const [link] = await asService(context.backend)<{ branch_id: string }>(
    'select branch_id from hubrise_connections where id = $1',
    [connection_id],
  )
  return link ? menuOf(context, link.branch_id) : noRight()
}
