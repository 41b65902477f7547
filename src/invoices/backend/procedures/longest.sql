-- ── How long an invoice may be ──────────────────────────────────────────────────────────────────────────────

-- KSeF takes so many lines, and a few hundred letters in each text. What is stored already stays as it is.
create function access.refuse_long_invoice() returns trigger
language plpgsql set search_path = ''
as $$
begin
  if exists (select from added group by invoice_id, before_correction having count(*) > 10000) then
    raise exception 'Faktura może mieć najwyżej 10 000 pozycji.';
  end if;
  return null;
end
$$;
create trigger refuse_long_invoice after insert on invoice_items referencing new table as added
  for each statement execute function access.refuse_long_invoice();

create function access.refuse_long_text() returns trigger
language plpgsql set search_path = ''
as $$
declare
  earlier jsonb := case tg_op when 'UPDATE' then to_jsonb(old) else '{}' end;
begin
  if exists (
    select from jsonb_each(to_jsonb(new)) written
    -- lists of accounts, notes and deliveries are longer
    where length(written.value::text) > (case jsonb_typeof(written.value) when 'string' then 10000 else 200000 end)
      and written.value is distinct from earlier -> written.key)
  then
    raise exception 'Tekst na fakturze może mieć najwyżej 10 000 znaków.';
  end if;
  return new;
end
$$;
create trigger refuse_long_text before insert or update on invoice_items
  for each row when (length(concat(new.name, new.unit, new.vat_rate, new.pkwiu, new.cn, new.gtu)) > 10000)
  execute function access.refuse_long_text();
create trigger refuse_long_text before insert or update on invoices
  for each row execute function access.refuse_long_text();
