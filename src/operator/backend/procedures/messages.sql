-- Tells the operator of a company that signs up, as its owner has described it: with the sign-up, and when the company opens
-- if that was not heard or has changed.
create function access.tell_of_company(owner uuid, company jsonb) returns void
language sql security definer set search_path = ''
as $$
  insert into public.operator_messages (kind, told, owner_id)
  select 'company', news, owner
  from auth.users, jsonb_strip_nulls(jsonb_build_object(
    'company', company ->> 'organization_name', 'name', company ->> 'full_name', 'email', email,
    'phone', company ->> 'phone', 'nip', company ->> 'nip', 'regon', company ->> 'regon',
    'address', nullif(concat_ws(', ', company ->> 'address', company ->> 'postal_code', company ->> 'city'), ''),
    'plan', company ->> 'plan', 'referral_code', company ->> 'referral_code')) news
  where id = owner and not exists (
    select from public.operator_messages where told = news and created_at > now() - interval '1 day')
$$;
