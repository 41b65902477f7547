/*
 * Looks each minute for accepted replacements whose requester has not been told, and mails them
 * who takes the shift. The flag is_requester_told carries the state from one run to the next: it
 * is set after the letter has gone out, so a failed letter is tried again on a later run. That
 * ends a day after the acceptance.
 */
import { job } from '#backend/jobs/job'
import { type Language, languageOf, writeLetter } from '#backend/mail/letter'
import { unlessNobodyHasIt } from '#backend/mail/failures'
import { sendMail } from '#backend/mail/mail'
import { pageOf } from '#backend/mail/page'
import { writeShift } from '../writeShift'

interface Taken {
  id: string
  organization: string
  email: string
  language: string | null
  colleague: string | null
  branch: string
  date: string
  hours: string | null
}

const words: Record<Language, { subject: string; takes: string; somebody: string; button: string }> = {
  pl: {
    subject: 'Masz zastępstwo',
    takes: 'przejmuje Twoją zmianę:',
    somebody: 'Ktoś z zespołu',
    button: 'Zobacz grafik',
  },
  en: {
    subject: 'You have a replacement',
    takes: 'takes your shift over:',
    somebody: 'A colleague',
    button: 'See the schedule',
  },
  uk: {
    subject: 'Вам знайшли заміну',
    takes: 'переймає вашу зміну:',
    somebody: 'Хтось із команди',
    button: 'Переглянути графік',
  },
}

/** Tells whoever looked for a replacement that somebody has taken the shift over. */
export default job({
  everyMinutes: 1,
  async work({ backend, run }) {
    // The colleague's name comes from a subquery, not a join, so a missing employment gives null
    // and the letter is still written. Requesters without an address and organisations that are
    // not open are passed over. The oldest acceptance comes first.
    const letters = await run<Taken>(`
      select taken.id, taken.organization_id as organization, requester.email, requester.preferred_language as language, branch.name as branch,
        (select full_name from staff.employments
          where user_id = taken.replacement_id and organization_id = taken.organization_id) as colleague,
        taken.shift_date::text as date,
        to_char(taken.start_time, 'HH24:MI') || '–' || to_char(taken.end_time, 'HH24:MI') as hours
      from shift_replacements taken
      join branches branch on branch.id = taken.branch_id
      join staff.people requester on requester.id = taken.requester_id
      where taken.status = 'accepted' and not taken.is_requester_told and taken.accepted_at > now() - interval '1 day'
        and requester.email is not null and access.is_open(taken.organization_id)
      order by taken.accepted_at`)
    // One letter after the other. What stays in shift after the named fields is date and hours,
    // for writeShift.
    for (const { id, organization, email, language: code, colleague, branch, ...shift } of letters) {
      const language = languageOf(code)
      const { subject, takes, somebody, button } = words[language]
      const when = writeShift(shift, language)
      // An empty name falls back to the general word just as null does, so the text reads "A
      // colleague takes your shift over:".
      const letter = writeLetter({
        language,
        subject: `${subject}: ${when}`,
        paragraphs: [`${colleague || somebody} ${takes}`, `${when}\n${branch}`],
        button: { text: button, address: pageOf(backend, '/dashboard/schedules', organization) },
      })
      // The try is inside the loop, so one failing letter does not hold up the rest. An error that
      // unlessNobodyHasIt swallows counts as told; one it throws on skips the update and leaves
      // the row for the next run.
      try {
        await sendMail(backend, { to: email, ...letter }).catch(unlessNobodyHasIt)
        // noted once it is out: a server that ends meanwhile has not told anybody
        await run('update shift_replacements set is_requester_told = true where id = $1', [id])
      } catch (error) {
        backend.log('error', `Somebody was not told of his replacement: ${String(error)}`)
      }
    }
  },
})
