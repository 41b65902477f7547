-- Whether the caller is one of the partners who manage the others, and still owes the code without which he may not.
create function get_partner_admin_access() returns table (is_admin boolean, owes_code boolean)
language sql stable security definer set search_path = ''
as $$
  select exists (
    select from auth.users account join public.partner_admins admin on admin.email = lower(account.email)
    where account.id = access.uid() and email_confirmed_at is not null) as is_admin, access.me() is null as owes_code
$$;
grant execute on function get_partner_admin_access to authenticated;

-- The partners, the newest first, with what the operator notes about them.
create function get_partners(p_status text default null, p_limit integer default 50, p_offset integer default 0)
returns table (
  id uuid,
  contact_name text,
  email text,
  company_name text, -- or null
  phone text, -- or null
  referral_code text,
  status text,
  commission_percent numeric,
  commission_months integer,
  notes text, -- or null
  referral_count integer,
  total_earnings numeric,
  pending_payout numeric,
  total_paid_out numeric,
  bank_account text, -- or null
  bank_name text, -- or null
  created_at timestamptz
)
language sql stable security definer set search_path = ''
as $$
  select partner.id, contact_name, email, company_name, phone, referral_code, status, commission_percent, commission_months,
    notes, referral_count, total_earnings, pending_payout, total_paid_out, bank_account, bank_name, created_at
  from public.partners partner left join public.partner_notes on partner_id = partner.id
  where (select access.partner_admin()) and status = coalesce(p_status, status)
  order by created_at desc, partner.id limit p_limit offset p_offset
$$;
grant execute on function get_partners to authenticated;

create function get_partner_totals()
returns table (partners integer, active integer, pending integer, referrals integer, due numeric)
language sql stable security definer set search_path = ''
as $$
  select count(*)::integer as partners, (count(*) filter (where status = 'active'))::integer as active,
    (count(*) filter (where status = 'pending'))::integer as pending, coalesce(sum(referral_count), 0)::integer as referrals,
    coalesce(sum(pending_payout), 0)
  from public.partners where (select access.partner_admin())
$$;
grant execute on function get_partner_totals to authenticated;

create function access.log_partner_deed(deed text, partner uuid) returns void
language sql security definer set search_path = ''
as $$
  insert into public.operator_deeds (line)
  select format('%s %s for the partner %s', (select email from auth.users where id = access.uid()), deed, email)
  from public.partners where id = partner and deed <> ''
$$;

-- What is null stays as it is; an empty note is none.
create function save_partner(
  p_partner_id uuid,
  p_status text default null,
  p_commission_percent numeric default null,
  p_commission_months integer default null,
  p_notes text default null
) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  if not access.partner_admin() then
    perform access.refuse();
  end if;
  if exists (
    select from public.partners where id = p_partner_id and user_id = access.uid()
      and (commission_percent, commission_months)
        is distinct from (coalesce(p_commission_percent, commission_percent), coalesce(p_commission_months, commission_months)))
  then
    raise exception 'Swojej prowizji nikt nie ustala sam. Poproś inną osobę.' using errcode = '55000';
  end if;
  update public.partners set status = coalesce(p_status, status),
    commission_percent = coalesce(p_commission_percent, commission_percent),
    commission_months = coalesce(p_commission_months, commission_months)
    where id = p_partner_id;
  if not found then
    raise exception 'There is no such partner' using errcode = 'P0002';
  end if;
  perform access.log_partner_deed(concat_ws(', ', 'saved status ' || p_status, p_commission_percent || '%',
    p_commission_months || ' months'), p_partner_id);
  if p_notes is not null then
    insert into public.partner_notes (partner_id, notes) values (p_partner_id, nullif(trim(p_notes), ''))
      on conflict (partner_id) do update set notes = excluded.notes;
  end if;
end
$$;
grant execute on function save_partner to authenticated;

-- Notes that a partner was paid. It settles his oldest commissions, as far as all that he ever got covers them. Whoever pays
-- says what had been paid until then: where somebody else was quicker, or the answer to the first try was lost, nothing is
-- noted twice.
create function pay_partner(p_partner_id uuid, p_amount numeric, p_method text, p_notes text, p_paid_before numeric)
returns void
language plpgsql security definer set search_path = ''
as $$
declare
  payee public.partners;
  settled uuid[];
begin
  if not access.partner_admin() then
    perform access.refuse();
  end if;
  select * into payee from public.partners where id = p_partner_id for update;
  if payee.id is null then
    raise exception 'There is no such partner' using errcode = 'P0002';
  end if;
  if payee.total_paid_out is distinct from p_paid_before then
    raise exception 'Ta wypłata jest już zarejestrowana albo ktoś właśnie wypłacił partnerowi prowizję. Sprawdź, ile jeszcze zostało.'
      using errcode = '40001';
  end if;
  if round(p_amount, 2) between 0.01 and payee.pending_payout is not true then
    raise exception 'Wypłata nie może być większa niż kwota do wypłaty.' using errcode = '23514';
  end if;
  with counted as (
    select id, sum(commission_amount) over (order by created_at, id) as reached
    from public.partner_commissions where partner_id = payee.id
  ), paid as (
    update public.partner_commissions commission set status = 'paid' from counted
    where counted.id = commission.id and reached <= payee.total_paid_out + round(p_amount, 2) and status <> 'paid'
    returning commission.id
  )
  select coalesce(array_agg(id), '{}') into settled from paid;
  insert into public.partner_payouts (partner_id, amount, payout_method, notes, commission_ids)
    values (payee.id, p_amount, nullif(trim(p_method), ''), nullif(trim(p_notes), ''), settled);
  perform access.log_partner_deed(format('noted a payout of %s zł', round(p_amount, 2)), payee.id);
end
$$;
grant execute on function pay_partner to authenticated;
