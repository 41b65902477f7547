/**
 * Who of the year's guests had a card, and what they collected on it. $1 is the programme, $2 the reward that a full card gives.
 * Whoever has come often has taken the rewards of his earlier cards.
 */
export const visits = [
  `create temp table carded on commit drop as
   with guests as (
     select member.id, sum(visits) over (order by visits, member.id) - visits as earlier, visits
     from loyalty_memberships member join loyalty_customers customer on customer.id = customer_id
     cross join lateral (select case customer.code when 'ANNA2627' then 27 when 'JANK4411' then 1
       else 1 + floor(34 * pow(abs(hashtext(customer.code) % 1000) / 1000.0, 1.7))::integer end as visits) came
     where program_id = $1
   ), bills as (
     -- whoever was here once came lately
     select id, branch_id, organization_id, created_at, row_number() over (
       order by created_at > now() - interval '6 days' and hashtext(id::text) % 40 = 0 desc, md5(id::text)) as place
     from pos_orders
     where status = 'completed' and not is_voided
       and organization_id = (select organization_id from loyalty_programs where id = $1)
   )
   select guests.id as member, bills.id as bill, branch_id, organization_id, created_at,
     row_number() over (partition by guests.id order by created_at) as stamp, visits
   from guests join bills on place > earlier and place <= earlier + visits`,
  `insert into loyalty_sales (order_id, organization_id, membership_id, visit, sold_at, is_counted)
   select bill, organization_id, member, bill, created_at, true from carded`,
  `insert into loyalty_stamps (membership_id, pos_order_id, branch_id, stamped_at)
   select member, bill, branch_id, created_at from carded`,
  `insert into loyalty_cards (membership_id, stamps_collected, stamps_required, status, created_at)
   select member, count(*), 10,
     case when count(*) < 10 then 'active' when (stamp - 1) / 10 < visits / 10 - 1 then 'used' else 'completed' end,
     min(created_at)
   from carded group by member, visits, (stamp - 1) / 10`,
  `insert into loyalty_redemptions (membership_id, reward_id, code, status, redeemed_at)
   select membership_id, $2, upper(left(md5(card.id::text), 8)), 'used', created_at + interval '40 days'
   from loyalty_cards card join loyalty_memberships member on member.id = membership_id
   where program_id = $1 and status = 'used'`,
  `update loyalty_memberships set total_visits = came.visits, joined_at = first_visit, last_visit_at = last_visit
   from (select member, count(*) as visits, min(created_at) as first_visit, max(created_at) as last_visit
     from carded group by member) came
   where came.member = loyalty_memberships.id`,
  `insert into loyalty_deal_redemptions (deal_id, membership_id, discount_amount, redeemed_at)
   select deal.id, member.id, 400 + abs(hashtext(member.id::text || deal.id)) % 14 * 50, last_visit_at
   from loyalty_deals deal join loyalty_memberships member on member.program_id = deal.program_id
   where deal.program_id = $1 and last_visit_at > deal.valid_from
     and hashtext(deal.id::text || member.id) % (2 + display_order) = 0`,
]
