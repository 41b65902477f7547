/*
 * Fills an organisation with sample notices in one pass where each step feeds the next. It stores
 * two settings, then gives phones to the employees that have none and reads them back with their
 * names and branches. Those rows supply the checked phones and the waiting messages, while the ids
 * returned for the first two notices tie the messages to their notices.
 */
import { randomUUID } from 'node:crypto'
import type { SampleRoom } from '#backend/sample/sample'
import { SAMPLE_CREDENTIAL } from './gateway/sampleGateway'

/**
 * A single line break separates tasks and an empty line splits each text into two groups. The
 * notice and its waiting messages take the same constant, so their wording can't drift apart.
 */
const duties = {
  day: 'Sprawdź czystość sali\nUzupełnij serwetniki\n\nSprawdź temperaturę lodówek\nPrzygotuj stanowisko\nRozpal piec do 380°C',
  night: 'Zamknij kuchnię\nWyczyść frytkownicę\n\nSprawdź zamknięcia\nWynieś śmieci',
}
const delivery = 'Między 9 a 11 przyjedzie mąka i sery. Odbierz, zważ i wpisz do magazynu.'

/**
 * `fill` reads employments, people and branch places that it never inserts, so they have to exist
 * before it runs.
 */
export default {
  after: ['organisation', 'staff/employees', 'staff/worktime'],
  /** Notices of both branches, a few that wait for approval, and numbers of which two have no WhatsApp. */
  async fill({ run, insert, organization: organization_id, branches }) {
    await insert('app_settings', [
      { organization_id, key: 'wa_api_password', value: SAMPLE_CREDENTIAL + randomUUID() },
      { organization_id, key: 'wa_send_mode', value: 'preview' },
    ])
    // In SQL `||` binds looser than `+` and `%`, so each sum is worked out before it is joined:
    // place 3 gives "604 325 500", place 1 gives "602 251 171". A phone that is already there
    // stays. An employee of several branches gets the first by name.
    const employees = await run<{ id: string; name: string; phone: string; branch: string }>(
      `with numbered as (
         select user_id, row_number() over (order by user_id) as place from staff.employments
         where organization_id = $1 and not is_pos_terminal
       ), called as (
         update staff.employments works
         set phone = coalesce(phone, '60' || 1 + place % 8 || ' ' || 214 + place * 37 % 700 || ' ' || case place % 7 when 3 then 500 else 118 + place * 53 % 800 end)
         from numbered where works.user_id = numbered.user_id and organization_id = $1
         returning works.user_id, phone
       )
       select person.id, full_name as name, called.phone, (
           select branch.name from employee_branches place join branches branch on branch.id = branch_id
           where place.user_id = person.id order by branch.name limit 1) as branch
       from called join staff.people person on person.id = called.user_id order by full_name`,
      [organization_id],
    )
    // The last employee by name is left out and so has no checked phone. A number ending in "00",
    // such as "604 325 500", counts as having no WhatsApp.
    await insert(
      'wa_employee_phones',
      employees.slice(0, -1).map(({ id, name, phone }) => ({
        organization_id,
        employee_id: id,
        employee_name: name,
        original_phone: phone,
        has_whatsapp: !phone.endsWith('00'),
        checked_at: new Date(Date.now() - 2 * 86_400_000),
      })),
    )
    const hours = Object.fromEntries(branches.map((id) => [id, { day_start: '10:00', day_end: '17:00' }]))
    const notice = { organization_id, branch_ids: branches, branch_shift_config: hours }
    // The first two rows are picked up by position, so the duty list and the delivery must stay in
    // front, in this order.
    const [list, arrives] = await insert('wa_notifications', [
      {
        ...notice,
        name: 'Obowiązki na zmianie',
        notification_type: 'duty_list',
        duty_content_day: duties.day,
        duty_content_night: duties.night,
      },
      { ...notice, name: 'Dostawa z magazynu', notification_type: 'delivery', content: delivery },
      {
        ...notice,
        name: 'Trzy produkty na zmianę',
        notification_type: 'inventory',
        inventory_config: { products_per_shift: 3 },
      },
      {
        ...notice,
        name: 'Uśmiech przy stoliku',
        notification_type: 'quality_standards',
        content: 'Przywitaj gościa w ciągu minuty, zapytaj o napoje, zanim podasz kartę.',
        is_active: false,
      },
    ])
    // they belong to no shift, and wait until somebody has looked at them
    const waits = (person: (typeof employees)[number], what: object) => ({
      organization_id,
      employee_id: person.id,
      employee_name: person.name,
      phone: person.phone.replaceAll(' ', '').replace(/^/, '48'),
      branch_name: person.branch,
      ...what,
    })
    // The first four employees get the day list, the fifth and sixth the night list, and the first
    // one also the delivery, so at least one employee is needed. "604 325 500" becomes
    // "48604325500" here.
    await insert('wa_pending_messages', [
      ...employees.slice(0, 6).map((person, place) =>
        waits(person, {
          notification_id: list,
          content: place < 4 ? duties.day : duties.night,
          shift_type: place < 4 ? 'day' : 'night',
        }),
      ),
      waits(employees[0]!, { notification_id: arrives, content: delivery, shift_type: 'day' }),
    ])
  },
} satisfies SampleRoom
