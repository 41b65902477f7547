import { asService, cleanEmail, findAccount } from '#backend/auth/accounts'
import { command } from '#backend/commands/command'
import { DatabaseError, service } from '#backend/database/database'
import { Refusal } from '#backend/refusal'

/**
 * Erases the account of somebody who asks for it, with his cards of loyalty programmes and what he wrote to the operator. What
 * companies keep of their people is theirs to erase.
 */
export default command({
  usage: '<e-mail>',
  async work([email, ...rest], backend) {
    if (!email || rest.length) return null
    const account = await findAccount(asService(backend), { email: cleanEmail(email) })
    if (!account) throw new Refusal(409, '55000', `Nobody has an account with the address ${email}`)
    const companies = await asService(backend)<{ name: string }>(
      `select name from organizations where id in (select organization_id from staff.employments where user_id = $1)
       order by name`,
      [account.id],
    )
    if (companies.length > 0) {
      const names = companies.map(({ name }) => name).join(', ')
      throw new Refusal(409, '55000', `${account.email} works or worked for ${names}, which decides about the data`)
    }
    try {
      await backend.database.transaction(service, async (run) => {
        await run('delete from loyalty_customers where user_id = $1', [account.id])
        await run(`delete from operator_messages where lower(told ->> 'email') = lower($1)`, [account.email])
        await run(`delete from sales_conversations where lower(contact ->> 'email') = lower($1)`, [account.email])
        await run('delete from auth.users where id = $1', [account.id])
      })
    } catch (error) {
      if (!(error instanceof DatabaseError) || error.code !== '23503') throw error
      throw new Refusal(409, '55000', `${account.email} is a partner whose commissions have to stay on record`)
    }
    return `${account.email} is forgotten`
  },
})
