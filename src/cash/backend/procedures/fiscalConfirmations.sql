-- ── Confirmed fiscal reports put right ──────────────────────────────────────────────────────────────────────

-- A photo stands in the register's own folder: whoever opens or removes it by this row reaches no other file.
create function access.check_fiscal_photos() returns trigger
language plpgsql set search_path = ''
as $$
declare
  folder text := format('cashier-report-attachments/%s/fiscal/%s/', new.organization_id, new.cash_register_id);
begin
  if exists (
    select from unnest(new.photo_urls || new.photo_url) photo
    where not starts_with(photo, folder) or photo like '%/../%')
  then
    raise exception 'A photo of a fiscal report belongs into %', folder using errcode = '22023';
  end if;
  return new;
end
$$;
create trigger check_photos before insert or update of photo_url, photo_urls on pos_fiscal_report_confirmations
  for each row execute function access.check_fiscal_photos();

-- The confirmation, if the caller manages the cash of the branch's tills or, where that is enough, has made it.
create function access.fiscal_confirmation(wanted uuid, own_is_enough boolean default false)
returns public.pos_fiscal_report_confirmations
language plpgsql stable set search_path = ''
as $$
declare
  known public.pos_fiscal_report_confirmations;
begin
  select * into known from public.pos_fiscal_report_confirmations where id = wanted;
  if not found then
    raise exception 'This report is gone' using errcode = 'P0002';
  end if;
  if own_is_enough and known.confirmed_by = coalesce(access.cashier(), access.me()) then
    perform access.require_fiscal_reports(known.branch_id);
  else
    perform access.require(known.organization_id, 'pos', 'pos_cash_scope:all', known.branch_id);
  end if;
  return known;
end
$$;

create function update_fiscal_report_confirmation(
  p_id uuid,
  p_fiscal_amount numeric,
  p_discrepancy_reason text,
  p_photo_url text,
  p_photo_urls text[]
) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.fiscal_confirmation(p_id);
  if p_fiscal_amount is null or not p_fiscal_amount between 0 and 10000000 then
    raise exception 'Wpisz kwotę z raportu fiskalnego.';
  end if;
  update public.pos_fiscal_report_confirmations
    set fiscal_amount = p_fiscal_amount, discrepancy_reason = nullif(trim(p_discrepancy_reason), ''),
      photo_url = p_photo_url, photo_urls = coalesce(p_photo_urls, '{}')
    where id = p_id;
end
$$;

create function update_fiscal_report_photos(p_id uuid, p_photo_url text, p_photo_urls text[]) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.fiscal_confirmation(p_id, own_is_enough => true);
  update public.pos_fiscal_report_confirmations
    set photo_url = p_photo_url, photo_urls = coalesce(p_photo_urls, '{}')
    where id = p_id;
end
$$;

-- The register's report of that day waits to be confirmed again.
create function delete_fiscal_report_confirmation(p_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.fiscal_confirmation(p_id);
  delete from public.pos_fiscal_report_confirmations where id = p_id;
end
$$;

grant execute on function update_fiscal_report_confirmation, update_fiscal_report_photos, delete_fiscal_report_confirmation
  to authenticated;
