-- Orders of the last three months in which others have written, or the seller has changed something, since the caller last
-- opened them.
create function get_b2b_unread_messages(p_org_id uuid)
returns table (order_id uuid, unread_count integer, has_seller_changes boolean)
language sql stable set search_path = ''
as $$
  select ordered.id, messages.unread, changed
  from (
    select id, seller_org_id, buyer_org_id from public.inter_org_orders
      where seller_org_id = p_org_id and created_at > now() - interval '3 months'
    union select id, seller_org_id, buyer_org_id from public.inter_org_orders
      where buyer_org_id = p_org_id and created_at > now() - interval '3 months'
  ) ordered
  left join public.inter_org_order_message_reads mark on mark.order_id = ordered.id and user_id = access.uid()
  cross join lateral (
    select count(*)::integer as unread from public.inter_org_order_messages message
    where message.order_id = ordered.id and created_at > coalesce(last_read_at, '-infinity')
      and sender_user_id is distinct from access.uid()) messages
  cross join lateral (
    select ordered.buyer_org_id = p_org_id and exists (select from public.inter_org_order_changes change
      where change.order_id = ordered.id and created_at > coalesce(last_read_at, '-infinity')
        and changed_by is distinct from access.uid()) as changed) changes
  where messages.unread > 0 or changed
$$;
grant execute on function get_b2b_unread_messages to authenticated;
