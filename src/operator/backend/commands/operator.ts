/*
 * Gives somebody the role super_admin, or takes it away, from the command line. A call of the
 * wrong form returns null before the database is asked. The rest runs in one transaction with
 * service rights: the account is found by its address and passed to give or take, whose sentence
 * is joined to the address. What cannot be done throws through fail and so ends the transaction.
 */
import { cleanEmail, findAccount, isShared } from '#backend/auth/accounts'
import { command } from '#backend/commands/command'
import { type Run, service } from '#backend/database/database'
import { Refusal } from '#backend/refusal'

interface Company {
  id: string
  name: string
  token: string
}

/**
 * The type checker does not take a bare call of this untyped const as the end of a branch, so
 * callers write return fail where later lines rely on the check.
 */
const fail = (message: string): never => {
  throw new Refusal(409, '55000', message)
}

/** The company that is the operator's own from now on: the person's, or the one of several that was named. */
async function ownCompany(run: Run, account: string, token: string | undefined): Promise<Company> {
  const joined = await run<Company>(
    `select id, name, slug as token from organizations where id = any (access.memberships($1)) order by name`,
    [account],
  )
  if (joined.length === 0) fail('This person works for no company. Whoever runs Kelmora signs up with his own first.')
  // Without a token a single company is taken as it is. Several without a token, or a token that
  // fits none, end in the refusal that lists the tokens to choose from.
  const found = token ? joined.filter((company) => company.token === token) : joined
  if (found.length === 1) return found[0]!
  return fail(
    `Which company is the operator's own? Add its token: ${joined.map((each) => `${each.token} (${each.name})`).join(', ')}`,
  )
}

async function give(run: Run, account: string, token: string | undefined): Promise<string> {
  const [held] = await run<{ name: string }>(
    `select name from user_roles join organizations on organizations.id = organization_id
     where user_id = $1 and role = 'super_admin'`,
    [account],
  )
  // Not an error, but nothing changes either, even if another company was named: to move the role,
  // it has to be taken first.
  if (held) return `is a super administrator already, of ${held.name}`
  const company = await ownCompany(run, account, token)
  // Somebody who belongs to the company may have a role there already. It is overwritten and not
  // remembered, so take has to work out a new one.
  await run(
    `insert into user_roles (user_id, organization_id, role) values ($1, $2, 'super_admin')
     on conflict (user_id, organization_id) do update set role = 'super_admin'`,
    [account, company.id],
  )
  return `is a super administrator now. ${company.name} (${company.token}) is the operator's own company`
}

/**
 * Only super_admin rows are touched. An owner becomes admin, and so does somebody without whom the
 * company would have nobody above member; where another admin is left, he becomes member.
 */
async function take(run: Run, account: string): Promise<string> {
  // a company is never left without anybody who administers it
  const [left] = await run<{ role: string; name: string }>(
    `update user_roles held set role = case when exists (
         select from organization_members where user_id = $1 and organization_id = held.organization_id and is_owner)
       or not exists (
         select from user_roles other where organization_id = held.organization_id and user_id <> $1 and role <> 'member')
       then 'admin' else 'member' end
     from organizations company where company.id = organization_id and user_id = $1 and role = 'super_admin'
     returning role, company.name`,
    [account],
  )
  return left
    ? `is no super administrator any more, but ${left.role === 'admin' ? 'an administrator' : 'an employee'} of ${left.name}`
    : 'is no super administrator'
}

/** The strongest right of all, which no screen gives. */
export default command({
  usage: 'give <e-mail> [<token of the company>] | take <e-mail>',
  async work([what, email, token, ...rest], backend) {
    if ((what !== 'give' && what !== 'take') || !email || rest.length) return null
    return backend.database.transaction(service, async (run) => {
      const account = await findAccount(run, { email: cleanEmail(email) })
      if (!account) return fail(`Nobody has an account with the address ${email}`)
      // Comes before the checks below, so the role can also be taken from an account that would
      // not get it now.
      if (what === 'take') return `${account.email} ${await take(run, account.id)}`
      // Until it is confirmed, nothing shows that the account belongs to whoever reads mail at
      // this address.
      if (!account.email_confirmed_at) fail(`${account.email} has not confirmed this address yet`)
      // many people know the password of a shared till
      if (isShared(backend, account.email)) fail(`${account.email} is an account that several people share`)
      return `${account.email} ${await give(run, account.id, token)}`
    })
  },
})
