import { asService, cleanEmail, findAccount } from '#backend/auth/accounts'
import { command } from '#backend/commands/command'
import { DatabaseError, type Run, service } from '#backend/database/database'
import { Refusal } from '#backend/refusal'

/**
 * Cards with this address, this telephone number or this owner, and what was written to the operator from the address. Answers
 * how many there were, and whose accounts the cards belonged to.
 */
async function eraseGuest(run: Run, told: string, account: string | null) {
  const cards = await run<{ user_id: string | null }>(
    `delete from loyalty_customers
     where user_id = $2 or lower(email) = lower($1) or phone = access.loyalty_phone($1) returning user_id`,
    [told, account],
  )
  const messages = await run(`delete from operator_messages where lower(told ->> 'email') = lower($1) returning 1`, [
    told,
  ])
  const talks = await run(`delete from sales_conversations where lower(contact ->> 'email') = lower($1) returning 1`, [
    told,
  ])
  return {
    erased: cards.length + messages.length + talks.length,
    owners: cards.flatMap(({ user_id }) => user_id ?? []),
  }
}

/** Why the account stays, or null once it is gone. */
async function eraseAccount(run: Run, account: string): Promise<string | null> {
  const companies = await run<{ name: string }>(
    `select name from organizations where id in (select organization_id from staff.employments where user_id = $1)
     order by name`,
    [account],
  )
  if (companies.length > 0)
    return `works or worked for ${companies.map(({ name }) => name).join(', ')}, which decides about the data there`
  try {
    await run('delete from auth.users where id = $1', [account])
    return null
  } catch (error) {
    if (!(error instanceof DatabaseError) || error.code !== '23503') throw error
    const partners = await run('select id from partners where user_id = $1', [account])
    if (partners.length > 0) return 'is a partner whose commissions have to stay on record'
    // what he sold for a company that has let go of him stays, without his name
    await run('select access.erase_account($1)', [account])
    return null
  }
}

/**
 * Erases somebody who asks for it: his cards of loyalty programmes, what he wrote to the operator, and his account. What
 * companies keep of their people is theirs to erase.
 */
export default command({
  usage: '<e-mail or telephone number>',
  async work(words, backend) {
    const told = words.join(' ').trim()
    if (!told) return null
    const run = asService(backend)
    const account = told.includes('@') ? await findAccount(run, { email: cleanEmail(told) }) : null
    const { erased, owners } = await backend.database.transaction(service, (within) =>
      eraseGuest(within, told, account?.id ?? null),
    )
    const reasons: string[] = []
    for (const id of new Set(account ? [account.id, ...owners] : owners)) {
      const reason = await eraseAccount(run, id)
      if (reason) reasons.push(reason)
    }
    const stays = reasons.join(', and ')
    if (stays && erased) return `${told} is forgotten as a guest, but ${stays}`
    if (stays) throw new Refusal(409, '55000', `${told} ${stays}`)
    if (!account && !erased) throw new Refusal(409, '55000', `Nobody has an account or a card with ${told}`)
    return `${told} is forgotten`
  },
})
