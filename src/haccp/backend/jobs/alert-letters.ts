/*
 * Every five minutes gathers the fresh unread alerts and sends each entitled person one letter per
 * organisation about those not yet written to them. One query decides who hears of what; the loop
 * then writes, sends and records each letter in haccp_alert_letters. The same query reads that
 * table, so a recorded alert is not picked again for that person.
 */
import { job } from '#backend/jobs/job'
import { languageOf, writeLetter } from '#backend/mail/letter'
import { unlessNobodyHasIt } from '#backend/mail/failures'
import { sendMail } from '#backend/mail/mail'
import { pageOf } from '#backend/mail/page'

interface Letter {
  person: string
  organization: string
  email: string
  language: string | null
  /**
   * The three lists run in parallel, ordered by the alert's creation: the same place in each
   * belongs to the same alert. A missing message stays in its list as null, which keeps the places
   * aligned.
   */
  ids: string[]
  titles: string[]
  messages: (string | null)[]
}

const words = {
  pl: { more: 'i jeszcze', button: 'Zobacz alerty' },
  en: { more: 'and more:', button: 'See the alerts' },
  uk: { more: 'і ще', button: 'Переглянути сповіщення' },
}

/**
 * Writes to those who may edit the registers what has come up in their branches, where the company wants that. Nobody hears of it
 * twice.
 */
export default job({
  everyMinutes: 5,
  // The setting is found by the part of the type before the first underscore, so
  // 'temperature_high' follows the wish for 'temperature'. An alert without a branch passes the
  // left join and goes to editors of any branch. Reading an alert before the job runs spares the
  // letter, and after a day it is no longer picked up.
  async work({ backend, run }) {
    const letters = await run<Letter>(`
      select person.id as person, alert.organization_id as organization, person.email, person.preferred_language as language,
        array_agg(alert.id order by alert.created_at) as ids,
        array_agg(concat_ws(', ', alert.title, branch.name) order by alert.created_at) as titles,
        array_agg(alert.message order by alert.created_at) as messages
      from haccp_alerts alert
      join haccp_alert_settings wish on wish.organization_id = alert.organization_id
        and wish.alert_type = split_part(alert.alert_type, '_', 1)
      join organization_members member on member.organization_id = alert.organization_id
      left join branches branch on branch.id = alert.branch_id
      join staff.people person on person.id = member.user_id
      join staff.employments said on said.user_id = member.user_id and said.organization_id = member.organization_id
      where access.is_open(alert.organization_id) and wish.email_notification and not alert.is_read and alert.created_at > now() - interval '1 day'
        and person.email is not null and said.employment_status = 'active' and not said.is_pos_terminal
        and (exists (
          select from user_roles role
          where role.user_id = member.user_id and role.organization_id = member.organization_id and role.role = 'admin')
        or exists (
          select from user_permissions record
          where record.user_id = member.user_id and record.organization_id = member.organization_id
            and record.module_name = 'haccp' and access.grants(record, 'edit')
            and (alert.branch_id is null or record.scope_all_branches or exists (
              select from employee_branches works
              where works.user_id = member.user_id and works.branch_id = alert.branch_id))))
        and not exists (select from haccp_alert_letters letter where letter.alert_id = alert.id and letter.user_id = person.id)
      group by person.id, alert.organization_id`)

    for (const { person, organization, email, language: code, ids, titles, messages } of letters) {
      const language = languageOf(code)
      const { more, button } = words[language]
      // One alert gives its title as the subject; three give the oldest title and the count of the
      // rest, in English 'Fridge (and more: 2)'. A null message is filtered out, leaving the title
      // alone in its paragraph.
      const letter = writeLetter({
        language,
        subject: titles.length === 1 ? titles[0]! : `${titles[0]!} (${more} ${titles.length - 1})`,
        paragraphs: titles.map((title, place) => [title, messages[place]].filter(Boolean).join('\n')),
        button: { text: button, address: pageOf(backend, '/dashboard/haccp?tab=alerts', organization) },
      })
      // Caught for each letter, so one failure is logged and the others still go out. A send error
      // that is thrown on skips the insert, and the next run tries those alerts again; one that
      // unlessNobodyHasIt lets pass is recorded as if sent.
      try {
        await sendMail(backend, { to: email, ...letter }).catch(unlessNobodyHasIt)
        // noted once it is out, one letter at a time: a server that ends meanwhile has told nobody
        await run(
          'insert into haccp_alert_letters (alert_id, user_id) select unnest($1::uuid[]), $2 on conflict do nothing',
          [ids, person],
        )
      } catch (error) {
        backend.log('error', `An alert of food safety was not sent: ${String(error)}`)
      }
    }
  },
})
