/*
 * Serves the assistant: who may use it, his saved talks and the chat. The operator's list of
 * addresses and the rights in the company are separate gates, and the latter also decide whether
 * the model can read figures. Talks are read and written with service rights, so the code here has
 * to check whose they are. A chat passes the checks, gathers the latest messages, asks the model
 * and stores question and answer together at the end.
 */
import { asService, findAccount, namedAddresses } from '#backend/auth/accounts'
import { mayTry } from '#backend/auth/limits'
import { type FunctionContext, refuse, serverActions } from '#backend/functions/serverFunction'
import { figuresFor } from '../assistant/figures'
import { answer, processor, type Said } from '../assistant/languageModel'

const longestQuestion = 4000
/** How much of a talk the model hears again with each question. */
const remembered = 20
const NO_ACCESS = 'Nie masz dostępu do asystenta'

/** The operator names those who may ask, by their addresses. */
async function mayAsk({ backend, requireUser }: FunctionContext): Promise<boolean> {
  const account = await findAccount(asService(backend), { id: await requireUser() })
  // An account that is gone may not ask, and neither may one whose address is not on the list.
  return account !== null && namedAddresses(backend, 'AI_ASSISTANT_ALLOWED_EMAILS').includes(account.email)
}

/** What the caller may do with it in a company, or null for nothing. */
async function rightsIn(organization: string, { run }: FunctionContext): Promise<{ reads_data: boolean } | null> {
  // Three outcomes: no row for somebody without access, false for one who may ask but gets no
  // figures, true for one whose questions may read them.
  const [rights] = await run<{ reads_data: boolean }>(
    `select $1::uuid = any (access.orgs_with('ai_assistant', 'ai_assistant_scope:full_data')) as reads_data
     where $1::uuid = any (access.orgs_with('ai_assistant', 'access'))`,
    [organization],
  )
  return rights ?? null
}

/** Says who reads his talks. They hold the company's figures, so whoever has left it reads them no more. */
async function requireReader(organization: string, context: FunctionContext): Promise<string> {
  const uid = await context.requireUser()
  return (await rightsIn(organization, context)) ? uid : refuse(NO_ACCESS, 403)
}

export default serverActions<'ai-assistant'>({
  async access(_, context) {
    const allowed = await mayAsk(context)
    // The name of the processor goes only to those who may ask. It is null for them too while no
    // model is set up.
    return { allowed, processor: allowed ? processor(context.backend) : null }
  },

  async list_conversations({ organization_id }, context) {
    const uid = await requireReader(organization_id, context)
    const conversations = await asService(context.backend)<{ id: string; title: string }>(
      `select id, title from assistant_conversations where user_id = $1 and organization_id = $2
       order by updated_at desc limit 500`,
      [uid, organization_id],
    )
    return { conversations }
  },

  async get_messages({ conversation_id, organization_id }, context) {
    const uid = await requireReader(organization_id, context)
    // For a talk that is gone, or belongs to another user or company, the inner select finds
    // nothing, and the result is an empty list instead of an error.
    const messages = await asService(context.backend)<Said>(
      `select role, content from assistant_messages where role <> 'system' and conversation_id = (
         select id from assistant_conversations where id = $1 and user_id = $2 and organization_id = $3)
       order by created_at`,
      [conversation_id, uid, organization_id],
    )
    return { messages }
  },

  async delete_conversation({ conversation_id, organization_id }, { backend, requireUser }) {
    // Asks for no right in the company, so somebody who has lost access can still delete his own
    // talks. An id that is not his matches no row and gets the same reply.
    await asService(backend)(
      'delete from assistant_conversations where id = $1 and user_id = $2 and organization_id = $3',
      [conversation_id, await requireUser(), organization_id],
    )
    return {}
  },

  async chat({ message, conversation_id, organization_id }, context) {
    const { backend, requireUser } = context
    const uid = await requireUser()
    const rights = await rightsIn(organization_id, context)
    // Refusals of a chat come back as an error text in the result, which useTalks turns into a
    // failure.
    if (!rights || !(await mayAsk(context))) return { error: NO_ACCESS }
    const question = String(message).trim()
    if (!question || question.length > longestQuestion)
      return { error: `Zadaj pytanie w najwyżej ${longestQuestion} znakach` }
    // Counted per user, and only after the checks above, so that an empty or overlong question
    // uses up no try.
    if (!(await mayTry(backend, [`assistant of ${uid}`, 60, 60])))
      return { error: 'Zadajesz pytania zbyt często. Odczekaj kilka minut.' }

    const asked = asService(backend)
    // Has to come before the history is read, because that query goes by the id of the talk alone.
    // Null stands for a talk yet to begin.
    if (conversation_id !== null) {
      const [own] = await asked(
        'select 1 from assistant_conversations where id = $1 and user_id = $2 and organization_id = $3',
        [conversation_id, uid, organization_id],
      )
      if (!own) return { error: 'Tej rozmowy już nie ma. Zacznij nową.' }
    }
    // The inner select takes the latest messages, the outer one puts them back in the order of the
    // talk: of 50 messages the model hears 31 to 50. A null id equals nothing in SQL, so a new
    // talk has no history.
    const before = await asked<Said>(
      `select role, content from (
         select role, content, created_at from assistant_messages
         where conversation_id = $1 and role <> 'system' order by created_at desc limit $2
       ) latest order by created_at`,
      [conversation_id, remembered],
    )
    // Stays unset until the model has answered, and nothing is stored before. The statement after
    // the try then touches the given talk, or begins one titled with the first 80 characters of
    // the question. If the given talk has been deleted by then, neither yields a row: no message
    // is stored and the answer goes out without an id.
    let told: string
    try {
      // Without the right the model gets no functions, and its instructions tell it to point to
      // pages instead.
      const figures = rights.reads_data ? figuresFor(context, organization_id) : undefined
      told = await answer(backend, [...before, { role: 'user', content: question }], figures)
    } catch (error) {
      // The cause goes to the log only; the user reads a general text.
      backend.log('error', `ai-assistant: ${(error as Error).message}`)
      return { error: 'Asystent teraz nie odpowiada. Spróbuj ponownie za chwilę.' }
    }
    // both messages or none: a failed question leaves no half of a talk
    const [kept] = await asked<{ id: string }>(
      `with continued as (
         update assistant_conversations set updated_at = now() where id = $1 returning id
       ), begun as (
         insert into assistant_conversations (organization_id, user_id, title)
         select $2, $3, left($4, 80) where $1::uuid is null returning id
       ), talk as (
         select id from continued union all select id from begun
       ), said as (
         insert into assistant_messages (conversation_id, role, content)
         select id, role, content from talk, (values (1, 'user', $4), (2, 'assistant', $5)) messages (place, role, content)
         order by place
       )
       select id from talk`,
      [conversation_id, organization_id, uid, question, told],
    )
    // he deleted the talk meanwhile
    return kept ? { message: told, conversation_id: kept.id } : { message: told }
  },
})
