/*
 * Gives a sample restaurant a gateway already filled with believable traffic. The people who can
 * be reached and the texts of the notices come from the database, and from these come a message
 * history, one failed delivery and four session resets. The database is asked just once per
 * credential: while the server runs, later calls get the gateway that is already in memory, with
 * whatever was sent through it since.
 */
import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import { isPlayed, type StandIn, standInFor } from './standIn'

/** What the sample restaurant's credential begins with: its gateway is played by this server. */
export const SAMPLE_CREDENTIAL = 'sample:'

interface Employee {
  name: string
  phone: string
  branch: string
}

/** The gateway of one sample restaurant, with the messages that its people have had in the last days. */
export async function openStandIn(backend: Backend, organization: string, credential: string): Promise<StandIn> {
  if (isPlayed(credential)) return standInFor(credential)
  const ask = <Row>(sql: string) => backend.database.run<Row>(service, sql, [organization])
  const employees = await ask<Employee>(
    `select person.full_name as name, access.whatsapp_number($1, works.user_id) as phone, branch.name as branch
     from employee_branches works join branches branch on branch.id = works.branch_id
     join staff.people person on person.id = works.user_id
     where works.organization_id = $1 and access.whatsapp_number($1, works.user_id) is not null
     order by works.user_id, branch.name`,
  )
  const texts = await ask<{ text: string }>(
    `select coalesce(nullif(duty_content_day, ''), content) as text from wa_notifications
     where organization_id = $1 and coalesce(nullif(duty_content_day, ''), content) <> '' order by name`,
  )
  // Two first calls may both get here, because the queries are awaited. The second then finds the
  // gateway of the first and its callback is not run, so nothing is filled in twice.
  return standInFor(credential, (standIn) =>
    remember(
      standIn,
      employees,
      texts.map(({ text }) => text),
    ),
  )
}

const minutes = (number: number) => new Date(Date.now() - number * 60_000).toISOString()

function remember({ history, failures, resets }: StandIn, employees: Employee[], texts: string[]): void {
  // Without this the remainder by zero below would be NaN and pick nobody.
  if (employees.length === 0 || texts.length === 0) return
  // Goes back in steps of 97 minutes (22, 119, 216 and so on), so the newest message comes first,
  // the order that the gateway keeps when it sends.
  for (let ago = 22; history.length < 64; ago += 97) {
    // at night nobody begins a shift
    const hour = new Date(minutes(ago)).getUTCHours()
    if (hour < 8 || hour > 20) continue
    const place = history.length
    const { name, phone, branch } = employees[place % employees.length]!
    // Places 4, 27 and 50 fail, so 3 of the 64.
    const failed = place % 23 === 4
    history.push({
      id: crypto.randomUUID(),
      phone,
      employee_name: name,
      branch_name: branch,
      sent_at: minutes(ago),
      status: failed ? 'failed' : 'sent',
      delivery_status: place === 1 || failed ? 'sent' : place % 3 ? 'read' : 'delivered',
      content: texts[place % texts.length]!,
      account_id: 'phone-1',
      ...(failed && { error: 'Numer nie ma WhatsApp' }),
    })
  }
  const [{ phone, branch }] = employees as [Employee]
  const content = texts[0]!
  failures.push({
    id: crypto.randomUUID(),
    phone,
    content,
    attempts: 3,
    first_attempted_at: minutes(190),
    last_attempted_at: minutes(180),
    meta: { branch_name: branch },
  })
  // They lie 3, 7, 11 and 15 hours back, newest first.
  for (const [place, reason] of [
    'watchdog_attempt_3',
    'watchdog_attempt_2',
    'periodic_sweep',
    'preemptive_stale',
  ].entries())
    resets.push({
      id: crypto.randomUUID(),
      phone: employees[place % employees.length]!.phone,
      account_id: 'phone-1',
      reason,
      files_deleted: 1 + (place % 3),
      created_at: minutes(180 + place * 240),
    })
}
