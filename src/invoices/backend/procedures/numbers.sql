-- What a pattern makes of a number on a day.
create function access.write_invoice_number(pattern text, number integer, today date) returns text
language plpgsql immutable set search_path = ''
as $$
declare
  token text[];
begin
  foreach token slice 1 in array array[
    ['{YYYY}', to_char(today, 'YYYY')], ['{YY}', to_char(today, 'YY')], ['{MM}', to_char(today, 'MM')],
    ['{DD}', to_char(today, 'DD')], ['{NR}', number::text], ['{NR2}', lpad(number::text, greatest(2, length(number::text)), '0')],
    ['{NR3}', lpad(number::text, greatest(3, length(number::text)), '0')],
    ['{NR4}', lpad(number::text, greatest(4, length(number::text)), '0')],
    ['{NNN}', lpad(number::text, greatest(3, length(number::text)), '0')]]
  loop
    if strpos(pattern, token[1]) > 0 then
      pattern := overlay(pattern placing token[2] from strpos(pattern, token[1]) for length(token[1]));
    end if;
  end loop;
  return pattern;
end
$$;

-- The next number of a pattern that no invoice of the company bears or bore, and how it is written; written is empty when the
-- pattern writes all numbers alike.
create function access.free_invoice_number(pattern public.invoice_patterns, out number integer, out written text)
language plpgsql stable security definer set search_path = ''
as $$
declare
  today date := (now() at time zone 'Europe/Warsaw')::date;
  year integer := extract(year from today);
  month integer := extract(month from today);
  taken text;
begin
  number := case
    when pattern.reset_monthly and (pattern.last_reset_month is distinct from month or coalesce(pattern.last_reset_year, 0) < year)
      or pattern.reset_yearly and coalesce(pattern.last_reset_year, 0) < year then 1
    else pattern.current_number + 1 end;
  number := greatest(number, 1 + (
    select max(last_number) from public.earlier_invoice_numbers earlier
    where organization_id = pattern.organization_id and earlier.pattern = free_invoice_number.pattern.pattern
      -- what was issued in a month or year before has other numbers
      and access.write_invoice_number(earlier.pattern, 0, set_on) = access.write_invoice_number(earlier.pattern, 0, today)));
  loop
    written := access.write_invoice_number(pattern.pattern, number, today);
    exit when not exists (
        select from public.invoices where organization_id = pattern.organization_id and invoice_number = written)
      and not exists (
        select from public.gone_invoice_numbers
        where organization_id = pattern.organization_id and invoice_number = written)
      -- another branch counts in the same way and may have given this number to an invoice that is not stored yet
      and not exists (
        select from public.invoice_patterns other
        where other.organization_id = pattern.organization_id and other.id <> pattern.id and other.pattern = pattern.pattern
          and other.current_number = number and other.last_reset_month = month and other.last_reset_year = year);
    if written = taken then
      written := null;
      return;
    end if;
    taken := written;
    number := number + 1;
  end loop;
end
$$;

-- Gives the next free number of a pattern, and counts on. Nobody else in the company gets one until the caller's work is stored,
-- so that no number is given twice, and none is lost when the work fails.
create function access.next_invoice_number(numbering uuid) returns text
language plpgsql security definer set search_path = ''
as $$
declare
  today date := (now() at time zone 'Europe/Warsaw')::date;
  pattern public.invoice_patterns;
  free record;
begin
  perform access.take_turn_at_invoice_numbers(organization_id) from public.invoice_patterns where id = numbering;
  select * into pattern from public.invoice_patterns where id = numbering for update;
  free := access.free_invoice_number(pattern);
  if free.written is null then
    raise exception 'Wzorzec numeracji nie zawiera numeru, a faktura % już istnieje',
      access.write_invoice_number(pattern.pattern, free.number, today);
  end if;
  update public.invoice_patterns
    set current_number = free.number, last_reset_month = extract(month from today), last_reset_year = extract(year from today)
    where id = numbering;
  return free.written;
end
$$;

-- Each type of invoice that a branch does not number yet gets its usual pattern.
create function access.add_usual_invoice_patterns(branch uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.take_turn_at_invoice_numbers(organization_id) from public.branches where id = branch;
  insert into public.invoice_patterns (organization_id, branch_id, name, prefix, invoice_type, pattern, is_default,
      reset_yearly, reset_monthly)
    select organization_id, branch, usual.name, usual.prefix, type,
      concat_ws('/', usual.prefix, nullif(invoice_prefix, ''), '{YYYY}/{MM}/{NNN}'), true, true, true
    from public.branches, (values
      ('VAT', 'Faktura VAT', 'FV'), ('KOR', 'Korekta', 'KOR'), ('ZAL', 'Zaliczkowa', 'ZAL'), ('ROZ', 'Rozliczeniowa', 'ROZ'),
      ('KOR_ZAL', 'Korekta zaliczkowej', 'KOR-ZAL'), ('KOR_ROZ', 'Korekta rozliczeniowej', 'KOR-ROZ'),
      ('PRO', 'Pro forma', 'PF')) usual (type, name, prefix)
    where branches.id = branch and not exists (
      select from public.invoice_patterns where branch_id = branch and invoice_type = type);
end
$$;

-- What numbers invoices of this type in a branch: its default, else its oldest pattern.
create function access.invoice_pattern(branch uuid, type text) returns uuid
language plpgsql security definer set search_path = ''
as $$
declare
  numbering uuid;
begin
  for attempt in 1..2 loop
    select id into numbering from public.invoice_patterns where branch_id = branch and invoice_type = type
      order by is_default desc, created_at limit 1;
    exit when found;
    perform access.add_usual_invoice_patterns(branch);
  end loop;
  return numbering;
end
$$;

-- Who may issue invoices in this branch: the office, and whoever sells there, to guests or to other companies.
create function access.may_issue(organization uuid, branch uuid) returns boolean
language sql stable security definer set search_path = ''
as $$
  select exists (select from public.branches where id = branch and organization_id = organization)
    and (organization = any (access.orgs_with('invoices', 'create')) and branch = any (access.branches('invoices'))
      or organization = any (access.orgs_with('pos', 'pos_can_access_sales')) and branch = any (access.branches('pos'))
      or organization = any (access.orgs_with('inventory', 'inventory_b2b_can_sell'))
        and branch = any (access.branches('inventory'))) is true
$$;

create function access.require_issuer(organization uuid, branch uuid) returns void
language plpgsql stable security definer set search_path = ''
as $$
begin
  if not access.may_issue(organization, branch) then perform access.refuse(); end if;
end
$$;

create function access.require_issuer(numbering uuid) returns void
language plpgsql stable security definer set search_path = ''
as $$
declare
  pattern public.invoice_patterns;
begin
  select * into pattern from public.invoice_patterns where id = numbering;
  perform access.require_issuer(pattern.organization_id, pattern.branch_id);
end
$$;

-- How a branch numbers its invoices, and the number that the next one of each pattern would get if it were issued now. Types
-- without a pattern get their usual one first, unless somebody only looks at them. It is for whoever issues invoices there or
-- sees how the branch is set up.
create function invoice_numbering(p_branch_id uuid, p_adds_usual boolean default true)
returns table (id uuid, invoice_type text, name text, is_default boolean, next_number text)
language plpgsql security definer set search_path = ''
as $$
declare
  organization uuid := (select organization_id from public.branches where branches.id = p_branch_id);
begin
  if (organization = any (access.orgs_with('branches')) and p_branch_id = any (access.branches('branches'))) is not true then
    perform access.require_issuer(organization, p_branch_id);
  end if;
  if p_adds_usual and (access.may_issue(organization, p_branch_id) or organization = any (access.orgs_with('branches', 'edit'))) then
    perform access.add_usual_invoice_patterns(p_branch_id);
  end if;
  return query
    select known.id, known.invoice_type, known.name, known.is_default,
      (access.free_invoice_number(known)).written as next_number
    from public.invoice_patterns known where branch_id = p_branch_id order by known.is_default desc, created_at;
end
$$;

create function generate_next_invoice_number(p_pattern_id uuid) returns text
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.require_issuer(p_pattern_id);
  return access.next_invoice_number(p_pattern_id);
end
$$;

grant execute on function generate_next_invoice_number, invoice_numbering to authenticated;
