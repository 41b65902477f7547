import type { Backend } from '#backend/backend'
import { job } from '#backend/jobs/job'
import { writeLetter } from '#backend/mail/letter'
import { type Mail, sendMail } from '#backend/mail/mail'
import { MESSAGE_FIELDS, type MessageField, writeField } from '../../messages/fields'
import texts from '../../messages/texts'

interface Message {
  id: string
  kind: keyof typeof words.kind
  told: Partial<Record<MessageField, string>>
  talk: string | null
}

const words = texts.operator.messages

/** More than these at once come in one letter: a flood fills no mailbox. */
const mostLetters = 5
const mostInOneLetter = 200

const linesOf = ({ told }: Message) =>
  MESSAGE_FIELDS.flatMap((field) =>
    told[field] ? [`${words.field[field][0]}: ${writeField(field, told[field])}`] : [],
  ).join('\n')

const titleOf = ({ kind, told }: Message) =>
  [words.kind[kind][0], told.company ?? told.name ?? told.email].filter(Boolean).join(': ')

const page = ({ settings }: Backend) => `${settings.publicUrl}/dashboard/admin?tab=messages`

function letterOf(message: Message) {
  const { told, talk } = message
  const paragraphs = [linesOf(message), ...(talk ? [words.talk[0], talk] : [])]
  return {
    replyTo: told.email,
    ...writeLetter({ language: 'pl', subject: titleOf(message), paragraphs }),
  }
}

const letterOfMany = (backend: Backend, count: number, paragraphs: string[]) =>
  writeLetter({
    language: 'pl',
    subject: `Nowe wiadomości: ${count}`,
    paragraphs,
    button: { text: 'Przeczytaj całe', address: page(backend) },
  })

const briefOf = (message: Message) => `${titleOf(message)}\n${linesOf(message).slice(0, 500)}`

/** Strangers wrote it, so a mail server may take it for spam: the operator then hears only that there is something to read. */
async function send(backend: Backend, letter: Mail, count: number): Promise<void> {
  try {
    await sendMail(backend, letter)
  } catch (error) {
    const { code, responseCode } = error as { code?: string; responseCode?: number }
    if (code !== 'EMESSAGE' || !responseCode || responseCode < 500) throw error
    await sendMail(backend, { to: letter.to, ...letterOfMany(backend, count, []) })
  }
}

/**
 * Mails the operator what came in for him. While the mail server is down it is tried again for a week; all the while it can be
 * read on his page.
 */
export default job({
  everyMinutes: 1,
  async work({ backend, run }) {
    const operator = backend.settings.get('OPERATOR_EMAIL') ?? backend.settings.get('SUPPORT_EMAIL')
    if (!operator) return
    const waiting = await run<Message>(
      `select id, kind, told, talk from operator_messages
       where mailed_at is null and created_at > now() - interval '7 days' order by created_at desc limit $1`,
      [mostInOneLetter],
    )
    const letters =
      waiting.length > mostLetters
        ? [{ of: waiting, ...letterOfMany(backend, waiting.length, waiting.map(briefOf)) }]
        : waiting.reverse().map((message) => ({ of: [message], ...letterOf(message) }))
    let failure: unknown
    for (const { of, ...letter } of letters)
      try {
        await send(backend, { to: operator, ...letter }, of.length)
        await run('update operator_messages set mailed_at = now() where id = any ($1)', [of.map(({ id }) => id)])
      } catch (error) {
        // the others are no worse for it
        failure = error
      }
    if (failure) throw failure
  },
})
