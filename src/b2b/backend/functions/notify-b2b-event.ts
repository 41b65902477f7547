/*
 * Writes to the people of another company by mail when an order moves on or an invitation waits
 * for them. The request only names an event and a target; a first query looks for rows that bear
 * it out and supplies the sender, number, side and branch. A limit then stops repeats, a second
 * query picks the recipients, and each gets a letter in their own language. The event is checked
 * before the limit, so a request that is refused does not use up the one letter.
 */
import { mayTry } from '#backend/auth/limits'
import { service } from '#backend/database/database'
import { refuse, serverFunction } from '#backend/functions/serverFunction'
import { type Language, languageOf, writeLetter } from '#backend/mail/letter'
import { sendMail } from '#backend/mail/mail'
import { pageOf } from '#backend/mail/page'
import type { ServerFunctions } from '@/core/client/schema'

type Entry = ServerFunctions['notify-b2b-event']
type EventType = Entry['body']['eventType']
/**
 * The tables below are keyed by these types, so a new event in the schema does not compile until
 * it has its words and, for an order, its rule.
 */
type OrderEvent = Exclude<EventType, 'partnership_invitation'>

/**
 * One of two queries fills this. An invitation leaves number, status and side undefined and has
 * null as its branch.
 */
interface Event {
  sender: string | null
  /** the order's number */
  number?: string
  /** what changes once the goods are there asks the buyer for his consent */
  status?: string
  /** the buyer's, or the seller's */
  side?: 'buyer' | 'seller'
  /** where the goods arrive, or leave from */
  branch: string | null
  /**
   * Buyer and seller are the same organization. The recipients then need no right to see partner
   * orders.
   */
  isInternal: boolean
}

/**
 * Each text continues a sentence that starts with the sender's name, so it must begin with the
 * verb: "<sender> confirms the order."
 */
const words: Record<Language, { says: Record<EventType, [subject: string, text: string]>; open: string }> = {
  pl: {
    says: {
      partnership_invitation: ['Zaproszenie do współpracy', 'chce wymieniać z Tobą zamówienia. Przyjmij zaproszenie.'],
      order_received: ['Nowe zamówienie', 'przysyła zamówienie.'],
      order_confirmed: ['Zamówienie potwierdzone', 'potwierdza zamówienie.'],
      order_shipped: ['Towar w drodze', 'wysyła towar z zamówienia.'],
      order_cancelled: ['Zamówienie anulowane', 'anuluje zamówienie.'],
      order_modified: ['Zmiana w zamówieniu', 'zmienia zamówienie. Sprawdź, co jest inaczej.'],
    },
    open: 'Otwórz w Kelmorze',
  },
  en: {
    says: {
      partnership_invitation: ['Invitation to trade', 'would like to trade orders with you. Accept the invitation.'],
      order_received: ['New order', 'sends an order.'],
      order_confirmed: ['Order confirmed', 'confirms the order.'],
      order_shipped: ['Goods on the way', 'has shipped the goods of the order.'],
      order_cancelled: ['Order cancelled', 'cancels the order.'],
      order_modified: ['Order changed', 'has changed the order. See what is different.'],
    },
    open: 'Open in Kelmora',
  },
  uk: {
    says: {
      partnership_invitation: [
        'Запрошення до співпраці',
        'хоче обмінюватися з вами замовленнями. Прийміть запрошення.',
      ],
      order_received: ['Нове замовлення', 'надсилає замовлення.'],
      order_confirmed: ['Замовлення підтверджено', 'підтверджує замовлення.'],
      order_shipped: ['Товар у дорозі', 'відправляє товар із замовлення.'],
      order_cancelled: ['Замовлення скасовано', 'скасовує замовлення.'],
      order_modified: ['Зміна в замовленні', 'змінює замовлення. Перевірте, що інакше.'],
    },
    open: 'Відкрити в Kelmora',
  },
}

/** In which states an event has really happened, who may have made it, and after how many minutes it is told again, if not a day. */
const orderEvents: Record<OrderEvent, { states: string[]; by: 'maker' | 'seller' | 'either'; again?: number }> = {
  order_received: { states: ['sent'], by: 'maker' },
  order_confirmed: { states: ['confirmed'], by: 'seller' },
  order_shipped: { states: ['shipped', 'completed'], by: 'seller' },
  order_cancelled: { states: ['cancelled'], by: 'either' },
  order_modified: { states: ['sent', 'confirmed', 'shipped', 'completed'], by: 'seller', again: 10 },
}

/** Who may do the next step of an order on each side. */
const rights = {
  seller: ['inventory_b2b_can_sell'],
  buyer: ['inventory_b2b_can_order', 'inventory_b2b_can_receive'],
}

/** Tells the other company of an order or an invitation. Only what the rows confirm is written, and only once. */
export default serverFunction<Entry['body'], Entry['result']>(async (body, { backend, run, requireUser }) => {
  const me = await requireUser()
  const target = String(body.targetOrgId)
  const isInvitation = body.eventType === 'partnership_invitation'
  // The type binds only the compiler. An event name that the table does not have gives undefined
  // here and is refused on the next line.
  const kind = isInvitation ? undefined : orderEvents[body.eventType]
  if (!isInvitation && !kind) refuse('There is no such event')
  // For an order, unnest makes two rows, one for each side as the recipient. The row stays only if
  // that side is the target and the opposite side is an organization of the caller. The last two
  // conditions check who made the event: 'seller' leaves only the buyer to be told, 'either'
  // leaves both, and 'maker' tells the seller of a purchase order and the buyer of a delivery
  // note. So order_confirmed never finds the row of the seller's side, and a buyer cannot announce
  // it.
  const [event] = isInvitation
    ? await run<Event>(
        `select requester_name as sender, null as branch, false as "isInternal" from organization_partnerships
         where target_org_id = $1 and status = 'pending'
           and requester_org_id = any (access.orgs_with('inventory', 'inventory_can_access_b2b'))`,
        [target],
      )
    : await run<Event>(
        `select side, order_number as number, status, seller_org_id = buyer_org_id as "isInternal",
           case side when 'buyer' then seller_name else buyer_name end as sender,
           case side when 'buyer' then delivery_branch_id else source_branch_id end as branch
         from inter_org_orders, unnest(array['buyer', 'seller']) side
         where id = $1 and status = any ($2) and sent_at is not null
           and case side when 'buyer' then buyer_org_id else seller_org_id end = $3
           and case side when 'buyer' then seller_org_id else buyer_org_id end = any (access.orgs_with('inventory', 'access'))
           and (side = 'buyer' or $4 = 'either' or $4 = 'maker' and order_type = 'purchase_order')
           and (side = 'seller' or $4 <> 'maker' or order_type = 'delivery_note')`,
        [String(body.orderId), kind!.states, target, kind!.by],
      )
  if (!event) refuse('Nothing of this has happened', 404)
  // The status is part of the key, so a change to an order that was 'sent' and another once it is
  // 'confirmed' count apart. An invitation counts by caller and target.
  const once = isInvitation ? `${me} ${target}` : `${body.orderId} ${target} ${event.status}`
  // One letter passes in 1440 minutes, or in 10 for order_modified. A repeat gets the same answer
  // as a first request, since for the caller nothing went wrong. Nothing below gives the attempt
  // back if the mail fails.
  if (!(await mayTry(backend, [`letters for ${body.eventType} ${once}`, 1, kind?.again ?? 24 * 60])))
    return { success: true }

  // The caller is left out, and so are inactive staff and terminals; somebody without an
  // employment row counts as active. An admin of the target always qualifies, since "and" binds
  // tighter than "or". Others need access to the trade module, one right of their side and, when
  // told as a seller by another company, the right to see partner orders. Their scope must also
  // cover the branch, unless the event has none. An invitation has no side, so its list of rights
  // is empty, the inner exists is false and only admins are written to.
  const people = await backend.database.run<{ email: string; language: string | null }>(
    service,
    `select person.email, person.preferred_language as language
     from staff.people person
     left join staff.employments said on said.user_id = person.id and said.organization_id = $1
     left join user_permissions record on record.user_id = person.id and record.organization_id = $1
       and record.module_name = 'inventory'
     where person.email is not null and person.id <> $2 and $1 = any (access.memberships(person.id))
       and coalesce(said.employment_status, 'active') = 'active' and not coalesce(said.is_pos_terminal, false)
       and (exists (select from user_roles where user_id = person.id and organization_id = $1 and role = 'admin')
         or access.grants(record, 'inventory_can_access_b2b')
           and exists (select from unnest($3::text[]) action where access.grants(record, action))
           and ($4 or access.grants(record, 'inventory_b2b_sell_sees_partner_orders'))
           and ($5::uuid is null or access.record_scope(record) = 'all' or record.scope_all_branches
             or exists (select from employee_branches where user_id = person.id and branch_id = $5)))`,
    [target, me, event.side ? rights[event.side] : [], event.side === 'buyer' || event.isInternal, event.branch],
  )
  const address = pageOf(backend, `/dashboard/warehouse/b2b${isInvitation ? '' : `/order/${body.orderId}`}`, target)
  const letters = people.map(({ email, language }) => {
    const { says, open } = words[languageOf(language)]
    const [subject, text] = says[body.eventType]
    // An order numbered A-7 gives "Order confirmed: A-7", while an invitation has the sender after
    // the colon. The filter drops a missing part, so no colon is left hanging.
    const letter = writeLetter({
      language: languageOf(language),
      subject: [subject, event.number ?? event.sender].filter(Boolean).join(': '),
      paragraphs: [`${event.sender ?? ''} ${text}`.trim(), ...(event.number ? [event.number] : [])],
      button: { text: open, address },
    })
    return sendMail(backend, { to: email, ...letter }, { isOnlyChance: true })
  })
  // All letters are already under way. Waiting with allSettled lets the others arrive when one
  // address fails, and a failure goes to the log while the caller still gets success.
  for (const letter of await Promise.allSettled(letters))
    if (letter.status === 'rejected') backend.log('error', `A partner was not told of an order: ${letter.reason}`)
  return { success: true }
})
