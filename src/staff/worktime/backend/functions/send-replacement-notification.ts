/*
 * Mails colleagues that somebody wants a shift taken over. The caller sends the id of a request
 * and the ids of colleagues; shift, branch and reason are read from the database, together with
 * the test whether this caller may ask. After that a limit stops repeated calls, the addresses are
 * looked up with the service role, and the letters go out side by side, each in its reader's
 * language.
 */
import { mayTry } from '#backend/auth/limits'
import { service } from '#backend/database/database'
import { refuse, serverFunction } from '#backend/functions/serverFunction'
import { type Language, languageOf, writeLetter } from '#backend/mail/letter'
import { sendMail } from '#backend/mail/mail'
import { pageOf } from '#backend/mail/page'
import type { ServerFunctions } from '@/core/client/schema'
import { writeShift } from '../writeShift'

type Entry = ServerFunctions['send-replacement-notification']

interface Request {
  organization_id: string
  requester: string | null
  branch: string
  date: string
  hours: string | null
  reason: string | null
}

const words: Record<Language, { subject: string; asks: string; reason: string; button: string }> = {
  pl: {
    subject: 'Zastępstwo',
    asks: 'szuka zastępstwa na zmianę:',
    reason: 'Powód',
    button: 'Odpowiedz w Kelmorze',
  },
  en: {
    subject: 'Replacement',
    asks: 'is looking for somebody to take over this shift:',
    reason: 'Reason',
    button: 'Answer in Kelmora',
  },
  uk: {
    subject: 'Заміна',
    asks: 'шукає заміну на зміну:',
    reason: 'Причина',
    button: 'Відповісти в Kelmora',
  },
}

/**
 * What is left in shift after the named fields includes date and hours, which writeShift needs. A
 * requester without a profile leaves the sentence to begin with "is looking for"; trim drops the
 * space before it. Without a reason its paragraph is left out.
 */
function letterOf({ requester, branch, reason, ...shift }: Request, language: Language, address: string) {
  const { subject, asks, reason: why, button } = words[language]
  const when = writeShift(shift, language)
  return writeLetter({
    language,
    subject: `${subject}: ${when}`,
    paragraphs: [`${requester ?? ''} ${asks}`.trim(), `${when}\n${branch}`, ...(reason ? [`${why}: ${reason}`] : [])],
    button: { text: button, address },
  })
}

/**
 * Writes to the colleagues whom a request for a replacement names. What the letters say comes from the request itself, and
 * only who may offer its shift can have them sent.
 */
export default serverFunction<Entry['body'], Entry['result']>(async (body, { backend, run, requireUser }) => {
  await requireUser()
  // Finds the request while it is pending, for its requester or for somebody who may edit
  // schedules in its organisation and branch. A missing start or end time makes hours null as a
  // whole, since joining text with null gives null.
  const [request] = await run<Request>(
    `select asked.organization_id, requester.full_name as requester, branch.name as branch, asked.shift_date::text as date,
       to_char(asked.start_time, 'HH24:MI') || '–' || to_char(asked.end_time, 'HH24:MI') as hours, asked.reason
     from shift_replacements asked
     join schedules shift on shift.id = asked.schedule_id
     join branches branch on branch.id = asked.branch_id
     left join profiles requester on requester.id = asked.requester_id
     where asked.id = $1 and asked.status = 'pending' and (asked.requester_id = access.me()
       or asked.organization_id = any (access.orgs_with('schedules', 'edit'))
         and asked.branch_id = any (access.branches('schedules')))`,
    [String(body.replacementId)],
  )
  // The same answer for a request that is gone, no longer pending or not the caller's to send, so
  // it does not tell which.
  if (!request) refuse('Tej prośby o zastępstwo już nie ma', 404)
  // a repeated call writes to nobody twice
  if (!(await mayTry(backend, [`letters for replacement ${body.replacementId}`, 1, 24 * 60]))) return { success: true }

  // The ids come from the caller, so they are matched against the members of the request's own
  // organisation. Ids from elsewhere, people no longer active, terminals and people without an
  // address drop out silently.
  const people = await backend.database.run<{ email: string; language: string | null }>(
    service,
    `select person.email, person.preferred_language as language
     from organization_members member
     join staff.people person on person.id = member.user_id
     join staff.employments said on said.user_id = member.user_id and said.organization_id = member.organization_id
     where member.organization_id = $1 and member.user_id = any ($2::uuid[]) and person.email is not null
       and said.employment_status = 'active' and not said.is_pos_terminal`,
    [request.organization_id, body.targetUserIds.map(String)],
  )
  const address = pageOf(backend, '/dashboard', request.organization_id)
  const letters = people.map(({ email, language }) =>
    sendMail(backend, { to: email, ...letterOf(request, languageOf(language), address) }, { isOnlyChance: true }),
  )
  // Waits for all letters, whatever becomes of one of them. A failed letter is logged and the
  // caller still gets success.
  for (const letter of await Promise.allSettled(letters))
    if (letter.status === 'rejected')
      backend.log('error', `A colleague was not asked for a replacement: ${letter.reason}`)
  return { success: true }
})
