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

-- Gives the next number of a pattern that no invoice of the company bears or bore, and counts on. Nobody else in the company gets one
-- until the caller's work is stored, so that no number is given twice, and none is lost when the work fails.
create function access.next_invoice_number(numbering uuid) returns text
language plpgsql security definer set search_path = ''
as $$
declare
  today date := (now() at time zone 'Europe/Warsaw')::date;
  year integer := extract(year from today);
  month integer := extract(month from today);
  pattern public.invoice_patterns;
  number integer;
  result text;
  taken text;
begin
  perform access.take_turn_at_invoice_numbers(organization_id) from public.invoice_patterns where id = numbering;
  select * into pattern from public.invoice_patterns where id = numbering for update;
  number := case
    when pattern.reset_monthly and (pattern.last_reset_month is distinct from month or coalesce(pattern.last_reset_year, 0) < year)
      or pattern.reset_yearly and coalesce(pattern.last_reset_year, 0) < year then 1
    else pattern.current_number + 1 end;
  loop
    result := access.write_invoice_number(pattern.pattern, number, today);
    exit when not exists (
        select from public.invoices where organization_id = pattern.organization_id and invoice_number = result)
      and not exists (
        select from public.gone_invoice_numbers
        where organization_id = pattern.organization_id and invoice_number = result)
      -- another branch counts in the same way and may have given this number to an invoice that is not stored yet
      and not exists (
        select from public.invoice_patterns other
        where other.organization_id = pattern.organization_id and other.id <> numbering and other.pattern = pattern.pattern
          and other.current_number = number and other.last_reset_month = month and other.last_reset_year = year);
    if result = taken then
      raise exception 'Wzorzec numeracji nie zawiera numeru, a faktura % już istnieje', taken;
    end if;
    taken := result;
    number := number + 1;
  end loop;
  update public.invoice_patterns set current_number = number, last_reset_month = month, last_reset_year = year
    where id = numbering;
  return result;
end
$$;

-- Who may issue invoices where this pattern numbers them: the office, and whoever sells there.
create function access.require_issuer(numbering uuid) returns void
language plpgsql stable security definer set search_path = ''
as $$
begin
  if not exists (
    select from public.invoice_patterns where id = numbering and (
      organization_id = any (access.orgs_with('invoices', 'create')) and branch_id = any (access.branches('invoices'))
      or organization_id = any (access.orgs_with('pos', 'pos_can_access_sales')) and branch_id = any (access.branches('pos'))))
  then
    perform access.refuse();
  end if;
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

-- Stores an invoice with its lines, or nothing of it. With a pattern it gets the pattern's next free number, else the one that
-- p_invoice_data names. The caller's own rights decide what may be stored.
create function create_invoice_atomic(p_pattern_id uuid, p_invoice_data jsonb, p_items jsonb, p_created_by uuid) returns jsonb
language plpgsql set search_path = ''
as $$
declare
  invoice public.invoices;
  columns text;
begin
  perform access.require_self(p_created_by);
  if p_pattern_id is not null then
    perform access.require_issuer(p_pattern_id);
    invoice.invoice_number := access.next_invoice_number(p_pattern_id);
    p_invoice_data := p_invoice_data
      || jsonb_build_object('pattern_id', p_pattern_id, 'invoice_number', invoice.invoice_number);
  end if;
  p_invoice_data := p_invoice_data || jsonb_build_object('created_by', p_created_by, 'updated_by', p_created_by);

  select string_agg(quote_ident(name), ', ') into columns from jsonb_object_keys(p_invoice_data) name;
  execute format('insert into public.invoices (%1$s) select %1$s from jsonb_populate_record(null::public.invoices, $1) returning *',
    columns) into invoice using p_invoice_data;
  insert into public.invoice_items
      (invoice_id, name, quantity, unit, price_net, vat_rate, amount_net, amount_vat, amount_gross, rabat_kwota, pkwiu, cn, gtu)
    select invoice.id, name, quantity, unit, price_net, vat_rate, amount_net, amount_vat, amount_gross, rabat_kwota, pkwiu, cn, gtu
    from jsonb_array_elements(p_items) with ordinality listed (item, place),
      jsonb_populate_record(null::public.invoice_items, item) order by place;
  return jsonb_build_object('invoice_id', invoice.id, 'invoice_number', invoice.invoice_number);
end
$$;

grant execute on function generate_next_invoice_number, create_invoice_atomic to authenticated;
