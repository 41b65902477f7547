-- ── Who has left ────────────────────────────────────────────────────────────────────────────────────────────────────────

-- The law has papers of employees kept for ten years after the year in which they left.
create function access.kept_until(left_on date) returns date
language sql immutable
return make_date(extract(year from left_on)::integer + 10, 12, 31);

-- What the company still knows of somebody who has left it, for its administrators.
create function access.former_employee(person uuid, organization uuid) returns staff.employments
language plpgsql stable set search_path = ''
as $$
declare
  said staff.employments;
begin
  perform access.require_admin(organization);
  select * into said from staff.employments left_one where user_id = person and organization_id = organization
    and not exists (
      select from public.organization_members where user_id = person and organization_id = left_one.organization_id);
  if said.user_id is null then
    perform access.refuse();
  end if;
  return said;
end
$$;

create function get_former_employees(
  p_organization_id uuid,
  p_search text, -- or null
  p_limit integer,
  p_offset integer
) returns table (
  employee_id uuid,
  full_name text, -- or null
  job_position text, -- or null
  branches text, -- or null
  left_on date, -- or null
  total_count integer
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
begin
  perform access.require_admin(p_organization_id);
  return query
    select said.user_id, coalesce(nullif(said.full_name, ''), person.email) as full_name, said.position as job_position, (
        select string_agg(name, ', ' order by display_order, name) from public.branches
          where id = any (said.last_branches)) as branches,
      said.left_on, count(*) over ()::integer
    from staff.employments said join staff.people person on person.id = said.user_id
    where said.organization_id = p_organization_id and not said.is_pos_terminal
      and not exists (
        select from public.organization_members member
        where member.user_id = said.user_id and member.organization_id = p_organization_id)
      and not exists (
        select from public.user_roles held where held.user_id = said.user_id and held.organization_id = p_organization_id)
      and access.plain(concat_ws(' ', said.full_name, person.email))
        like all (select '%' || word || '%' from regexp_split_to_table(btrim(access.plain(coalesce(p_search, ''))), '\s+') word)
    order by said.left_on desc nulls last, said.full_name collate "unicode", said.user_id
    limit least(p_limit, 1000) offset p_offset;
end
$$;

create function get_former_employee(p_user_id uuid, p_organization_id uuid) returns table (
  full_name text, -- or null
  job_position text, -- or null
  phone text, -- or null
  birth_date date, -- or null
  pesel text, -- or null
  id_number text, -- or null
  citizenship text, -- or null
  address text, -- or null
  bank_account_number text, -- or null
  hire_date date, -- or null
  left_on date, -- or null
  kept_until date -- or null
)
language sql stable security definer set search_path = ''
as $$
  select full_name, position as job_position, phone, birth_date, pesel, id_number, citizenship,
    nullif(concat_ws(', ', nullif(address_street, ''), nullif(concat_ws(' ', address_postal_code, address_city), '')), '')
      as address,
    bank_account_number, hire_date, left_on, access.kept_until(left_on)
  from access.former_employee(p_user_id, p_organization_id)
$$;

-- What nobody needs once somebody has left goes at once. Name, work, contracts and papers stay as long as the law says.
create function blank_former_employee(p_user_id uuid, p_organization_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.former_employee(p_user_id, p_organization_id);
  update staff.employments set phone = null, avatar_url = null, birth_date = null, pesel = null, citizenship = null,
      id_document_type = null, id_number = null, address_street = null, address_postal_code = null, address_city = null,
      address_state = null, address_country = null, address_voivodeship = null, address_county = null,
      address_municipality = null, bank_account_number = null, additional_employment_info = null
    where user_id = p_user_id and organization_id = p_organization_id;
end
$$;

-- An account that nobody else has to do with: no employer, no partnership, no card of a guest. Sales and hours that refer to it
-- keep an account without a name, by which nobody signs in.
create function access.erase_account(person uuid) returns void
language plpgsql set search_path = ''
as $$
begin
  if exists (select from staff.employments where user_id = person)
    or exists (select from public.partners where user_id = person)
    or exists (select from public.loyalty_customers where user_id = person)
  then
    return;
  end if;
  begin
    delete from auth.users where id = person;
  exception when foreign_key_violation then
    delete from auth.sessions where user_id = person;
    delete from auth.identities where user_id = person;
    delete from auth.former_passwords where user_id = person;
    delete from auth.known_browsers where user_id = person;
    update auth.users set email = id || '@erased.invalid', password_hash = null, app_metadata = '{}', user_metadata = '{}',
        banned_until = 'infinity'
      where id = person;
    update staff.people set email = null, full_name = null, phone = null where id = person;
  end;
end
$$;

-- Takes all that names him. What he was paid and what he sold stays, as the company's books add it up.
create function erase_former_employee(p_user_id uuid, p_organization_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  said staff.employments := access.former_employee(p_user_id, p_organization_id);
  contracts uuid[] := array(
    select id from public.employee_contracts where user_id = p_user_id and organization_id = p_organization_id);
  own record;
begin
  if coalesce(access.kept_until(said.left_on), 'infinity') >= (now() at time zone 'Europe/Warsaw')::date then
    raise exception 'Dokumenty pracownika trzeba przechowywać przez 10 lat od końca roku, w którym odszedł.';
  end if;
  delete from files.objects where bucket = 'contract-attachments' and subject = any (contracts);
  delete from public.contract_attachments where employee_contract_id = any (contracts);
  delete from public.employee_contracts contract where id = any (contracts) and not exists (
    select from public.contract_hourly_rates rate join public.timesheets paid on paid.hourly_rate_id = rate.id
    where rate.contract_id = contract.id);
  update public.employee_contracts set position = null, department = null, salary_amount = null, additional_info = null
    where id = any (contracts);
  for own in
    select conrelid::regclass as target, attname from pg_catalog.pg_constraint
    join pg_catalog.pg_attribute on attrelid = conrelid and attnum = conkey[1]
    where confrelid = 'staff.people'::regclass and contype = 'f' and confdeltype = 'c'
      and conrelid <> all ('{public.employee_contracts,staff.employments}'::regclass[])
      and exists (select from pg_catalog.pg_attribute where attrelid = conrelid and attname = 'organization_id')
  loop
    execute format('delete from %s where %I = $1 and organization_id = $2', own.target, own.attname)
      using p_user_id, p_organization_id;
  end loop;
  delete from staff.employments where user_id = p_user_id and organization_id = p_organization_id;
  perform access.erase_account(p_user_id);
end
$$;

grant execute on function get_former_employees, get_former_employee, blank_former_employee, erase_former_employee
  to authenticated;
