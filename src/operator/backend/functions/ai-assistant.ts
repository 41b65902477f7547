import { asService, findAccount, namedAddresses } from '#backend/auth/accounts'
import { mayTry } from '#backend/auth/limits'
import { type FunctionContext, serverActions } from '#backend/functions/serverFunction'
import { answer, type Said } from '../assistant/languageModel'

const longestQuestion = 4000
/** How much of a talk the model hears again with each question. */
const remembered = 20

/** The operator names those who may ask, by their addresses. */
async function mayAsk({ backend, requireUser }: FunctionContext): Promise<boolean> {
  const account = await findAccount(asService(backend), { id: await requireUser() })
  return account !== null && namedAddresses(backend, 'AI_ASSISTANT_ALLOWED_EMAILS').includes(account.email)
}

export default serverActions<'ai-assistant'>({
  access: async (_, context) => ({ allowed: await mayAsk(context) }),

  async chat({ message, conversation_id, organization_id }, context) {
    const { backend, run, requireUser } = context
    const uid = await requireUser()
    const [member] = await run(`select 1 where $1::uuid = any (access.orgs_with('ai_assistant', 'access'))`, [
      organization_id,
    ])
    if (!member || !(await mayAsk(context))) return { error: 'Nie masz dostępu do asystenta' }
    const question = String(message).trim()
    if (!question || question.length > longestQuestion)
      return { error: `Zadaj pytanie w najwyżej ${longestQuestion} znakach` }
    if (!(await mayTry(backend, [`assistant of ${uid}`, 60, 60])))
      return { error: 'Zadajesz pytania zbyt często. Odczekaj kilka minut.' }

    const asked = asService(backend)
    if (conversation_id !== null) {
      const [own] = await asked(
        'select 1 from assistant_conversations where id = $1 and user_id = $2 and organization_id = $3',
        [conversation_id, uid, organization_id],
      )
      if (!own) return { error: 'Tej rozmowy już nie ma. Zacznij nową.' }
    }
    const before = await asked<Said>(
      `select role, content from (
         select role, content, created_at from assistant_messages
         where conversation_id = $1 and role <> 'system' order by created_at desc limit $2
       ) latest order by created_at`,
      [conversation_id, remembered],
    )
    let told: string
    try {
      told = await answer(backend, [...before, { role: 'user', content: question }])
    } catch (error) {
      backend.log('error', `ai-assistant: ${(error as Error).message}`)
      return { error: 'Asystent teraz nie odpowiada. Spróbuj ponownie za chwilę.' }
    }
    // both messages or none: a failed question leaves no half of a talk
    const [kept] = await asked<{ id: string }>(
      `with talk as (
         insert into assistant_conversations (id, organization_id, user_id, title)
         values (coalesce($1, gen_random_uuid()), $2, $3, left($4, 80))
         on conflict (id) do update set updated_at = now() returning id
       ), said as (
         insert into assistant_messages (conversation_id, role, content)
         select id, role, content from talk, (values (1, 'user', $4), (2, 'assistant', $5)) messages (place, role, content)
         order by place
       )
       select id from talk`,
      [conversation_id, organization_id, uid, question, told],
    )
    return { message: told, conversation_id: kept!.id }
  },
})
