-- ── Who has joined ──────────────────────────────────────────────────────────────────────────────────────────

-- One page of a programme's members. p_search is part of a name, a phone number or an e-mail address; p_sort is name, visits,
-- points or joined.
create function loyalty_get_members(
  p_program_id uuid,
  p_search text, -- or null
  p_sort text,
  p_is_descending boolean,
  p_limit integer,
  p_offset integer
) returns table (
  membership_id uuid,
  full_name text, -- or null
  phone text, -- or null
  email text, -- or null
  total_visits integer,
  points_balance numeric,
  stamps_collected integer, -- or null
  stamps_required integer, -- or null
  joined_at timestamptz,
  total_count bigint
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  direction text := case when p_is_descending then ' desc' else '' end;
  sorted text := case p_sort when 'name' then 'search_text' when 'visits' then 'total_visits'
    when 'points' then 'points_balance' else 'joined_at' end || direction || ', member.id' || direction;
  words text[] := access.each_word(nullif(btrim(p_search), ''));
  is_narrowed boolean := cardinality(words) > 0;
  listed text := ' from public.loyalty_memberships member' || case when is_narrowed or p_sort = 'name'
    then ' join public.loyalty_customers customer on customer.id = customer_id' else '' end
    || ' where program_id = $1' || case when is_narrowed then ' and search_text like all ($2)' else '' end;
  all_of_them bigint;
  found uuid[];
begin
  perform access.require((select organization_id from public.loyalty_programs where id = p_program_id), 'loyalty', 'view');
  execute 'select count(*)' || listed into all_of_them using p_program_id, words;
  execute 'select array(select member.id' || listed || ' order by ' || sorted || ' limit $3 offset $4)' into found
    using p_program_id, words, least(p_limit, 1000), p_offset;
  return query
    select member.id, customer.full_name, customer.phone, customer.email, member.total_visits, member.points_balance,
      card.stamps_collected, card.stamps_required, member.joined_at, all_of_them
    from unnest(found) with ordinality place (id, number)
    join public.loyalty_memberships member on member.id = place.id
    join public.loyalty_customers customer on customer.id = member.customer_id
    left join public.loyalty_cards card on card.membership_id = member.id and card.status = 'active'
    order by place.number;
end
$$;

grant execute on function loyalty_get_members to authenticated;
