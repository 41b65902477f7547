/*
 * Reads, checks and changes the WhatsApp numbers of an organisation's employees. The list is put
 * together from two tables, the profiles and what is known about their numbers, and the check
 * starts from that same list before it asks the gateway and stores the answers. Both changes name
 * the shared query key for renewal, so the tab shows what was stored.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureOf, fetchAllPages, fetchData } from '@/core/queries'
import { useChange } from '@/core/queries/useChange'
import { translate } from '@/core/texts'
import { gatewayFetch } from '../gateway/gatewayFetch'
import { headersFor, readGatewayPassword } from '../gateway/useGatewayHeaders'

import { normalizeWaPhone } from './waPhone'

export interface EmployeePhone {
  employee_id: string
  employee_name: string
  /** as it stands on the employee's card */
  original_phone: string | null
  /** another one that has WhatsApp; it is then the one written to */
  wa_phone: string | null
  notes: string | null
  /** null while it was never checked */
  has_whatsapp: boolean | null
  checked_at: string | null
}

const PHONES = 'wa-employee-phones'

/** Everybody who works there now, also those whose number nobody has checked. */
async function readPhones(organizationId: string): Promise<EmployeePhone[]> {
  // Both reads go page by page and so need a fixed order, or a row could be skipped or come twice.
  // Names can repeat, hence the second sort by id.
  const [people, known] = await Promise.all([
    fetchAllPages((from, to) =>
      backendClient
        .from('profiles')
        .select(['id', 'full_name', 'phone'])
        .eq('organization_id', organizationId)
        .eq('employment_status', 'active')
        .eq('is_pos_terminal', false)
        .order('full_name')
        .order('id')
        .range(from, to),
    ),
    fetchAllPages((from, to) =>
      backendClient
        .from('wa_employee_phones')
        .select(['employee_id', 'wa_phone', 'notes', 'has_whatsapp', 'checked_at'])
        .eq('organization_id', organizationId)
        .order('employee_id')
        .range(from, to),
    ),
  ])
  const byEmployee = new Map(known.map((row) => [row.employee_id, row]))
  // The order of the spread matters: the nulls stand in for people without a stored row, the row
  // replaces them, and the profile's id, name and phone come last. A stored row whose employee is
  // not among the profiles read is left out.
  return people.map(({ id, full_name, phone }) => ({
    wa_phone: null,
    notes: null,
    has_whatsapp: null,
    checked_at: null,
    ...byEmployee.get(id),
    employee_id: id,
    employee_name: full_name ?? '',
    original_phone: phone,
  }))
}

export function useEmployeeWaPhones() {
  const id = useOrganization().currentOrganization?.id
  return useQuery({ queryKey: [PHONES, id], queryFn: () => readPhones(id!), enabled: Boolean(id) })
}

/** Asks the gateway which of the numbers written to have WhatsApp, and says how many it asked about. */
export async function checkWaNumbers(organizationId: string): Promise<number> {
  const people = (await readPhones(organizationId)).flatMap((person) => {
    // The other number goes before the card's, and an empty one falls through to the next. People
    // left with no number are dropped from the check.
    const phone = normalizeWaPhone(person.wa_phone || person.original_phone || '')
    return phone ? [{ ...person, phone }] : []
  })
  // Ends before the password is read, so a list without numbers gives 0 even where no password is
  // set.
  if (people.length === 0) return 0
  const password = await readGatewayPassword(organizationId)
  if (!password) throw new Error(translate('notices.phones.noPassword'))
  const { results } = await gatewayFetch<{ results: Record<string, boolean> }>(
    '/check-whatsapp',
    headersFor(password),
    { method: 'POST', body: JSON.stringify({ phones: [...new Set(people.map(({ phone }) => phone))] }) },
  )
  // One moment for the whole batch, so everybody in it shows the same time of check.
  const checked_at = new Date().toISOString()
  // The answers are looked up by the same normalized number that was sent. Anything but true is
  // stored as false, also a number the answer does not mention.
  const rows = people.map(({ employee_id, employee_name, original_phone, phone }) => ({
    organization_id: organizationId,
    employee_id,
    employee_name,
    original_phone,
    has_whatsapp: results[phone] === true,
    checked_at,
  }))
  await fetchData(
    backendClient.from('wa_employee_phones').upsert(rows, { onConflict: ['organization_id', 'employee_id'] }),
  )
  // Counts people, not different numbers: if two of five share a number, four are sent and 5 is
  // returned.
  return people.length
}

export function useCheckWaNumbers(done: (checked: number) => void) {
  const id = useOrganization().currentOrganization?.id
  return useChange(() => checkWaNumbers(id!), { renews: [[PHONES]], done, failed: failureOf })
}

/** The card's own number is no other one: it would stay behind when the card changes. */
export function useUpdateEmployeeWaPhone(done: () => void) {
  const id = useOrganization().currentOrganization?.id
  return useChange(
    ({ person, wa_phone, notes }: { person: EmployeePhone; wa_phone: string; notes: string }) => {
      // Both numbers are normalized before the comparison, so they are compared in one form and
      // not as typed.
      const isOwn = normalizeWaPhone(wa_phone) === normalizeWaPhone(person.original_phone ?? '')
      // A blank number or note becomes null, not an empty text. The other number is stored as
      // typed, only trimmed; checkWaNumbers normalizes it when it reads it.
      const row = {
        organization_id: id!,
        employee_id: person.employee_id,
        employee_name: person.employee_name,
        original_phone: person.original_phone,
        wa_phone: isOwn ? null : wa_phone.trim() || null,
        notes: notes.trim() || null,
        updated_at: new Date().toISOString(),
      }
      // The organisation and the employee together pick the row, so a second save changes the
      // first one's row instead of adding another.
      return fetchData(
        backendClient.from('wa_employee_phones').upsert(row, { onConflict: ['organization_id', 'employee_id'] }),
      )
    },
    { renews: [[PHONES], ['wa-pending']], done, failed: failureOf },
  )
}
