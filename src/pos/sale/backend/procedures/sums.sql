-- ── Sums of a bill ──────────────────────────────────────────────────────────────────────────────────────────

-- What a discount takes off the goods that are paid now. Per cents count for each payment by itself. A sum counts for the
-- whole bill: what earlier payments really got off (taken) is left out, and the rest is shared by what is still to be paid.
-- The till works out the same.
create function access.discount_on(now numeric, unpaid numeric, goods numeric, taken numeric, kind text, value numeric)
returns numeric
language sql immutable
return case
  when kind is null or unpaid <= 0 then 0
  when kind = 'percentage' then now - round(now * (100 - value) / 100, 2)
  else least(round(greatest(
    case kind when 'final_price' then greatest(goods - value, 0) else least(value, goods) end - taken, 0) * now / unpaid, 2), now)
  end;

-- What a bill's lines are made of, as a receipt lists it: each line with its packaging, then its add-ons. Takings without
-- VAT follow from it: the discount is spread as on the receipt, in proportion down to whole grosze, the rest from the
-- largest lines, and no line below one grosz.
create function access.net_takings(lines access.sale_line[], total numeric) returns numeric
language plpgsql immutable set search_path = ''
as $$
declare
  net numeric;
begin
  with parts as (
    select row_number() over (order by ordinality, part) as place, rate, round(amount * 100) as gross
    from unnest(lines) with ordinality line
    cross join lateral (
      select 0 as part, coalesce(line.vat_rate, 23) as rate, line.total_price
        - (select coalesce(sum(round(addon.total_price * line.quantity, 2)), 0) from unnest(line.addons) addon) as amount
      union all
      select 1, coalesce(addon.vat_rate, line.vat_rate, 23), round(addon.total_price * line.quantity, 2)
      from unnest(line.addons) addon
    ) piece
    where not line.exclude_from_fiscal and amount > 0
  ), bill as (
    select sum(gross) as gross, greatest(sum(gross) - round(total * 100), 0) as off from parts
  ), shared as (
    select parts.*, least(floor(bill.off * parts.gross / bill.gross), parts.gross - 1) as share from parts, bill
  ), ranked as (
    select *, gross - 1 - share as room,
      coalesce(sum(gross - 1 - share) over (order by gross desc, place rows between unbounded preceding and 1 preceding), 0)
        as room_before
    from shared
  ), reduced as (
    select rate, sum(gross - share - least(room, greatest(off - (select sum(share) from shared) - room_before, 0))) as gross
    from ranked, (select off from bill) bill group by rate
  )
  select coalesce(sum(round(gross / (100 + greatest(rate, 0)), 2)), 0) into net from reduced;
  return case when total > 0 then net else 0 end;
end
$$;

-- What the lines of a bill come to: all of them, those paid before, those paid now, and the rest. Deposits that are sold as
-- lines (other) stand apart from the goods, for no discount lowers them.
create function access.bill_sums(
  lines access.sale_line[], now uuid[],
  out subtotal numeric, out deposits numeric, out goods numeric, out other numeric,
  out goods_before numeric, out other_before numeric, out deposits_before numeric,
  out goods_now numeric, out other_now numeric, out deposits_now numeric,
  out rest numeric, out unpaid text[]
)
language plpgsql immutable set search_path = ''
as $$
begin
  select coalesce(sum(total_price), 0), coalesce(sum(deposit_total), 0),
    coalesce(sum(total_price) filter (where not exclude_from_fiscal), 0),
    coalesce(sum(total_price) filter (where exclude_from_fiscal), 0),
    coalesce(sum(total_price) filter (where is_paid and not exclude_from_fiscal), 0),
    coalesce(sum(total_price) filter (where is_paid and exclude_from_fiscal), 0),
    coalesce(sum(deposit_total) filter (where is_paid), 0),
    coalesce(sum(total_price) filter (where pays and not exclude_from_fiscal), 0),
    coalesce(sum(total_price) filter (where pays and exclude_from_fiscal), 0),
    coalesce(sum(deposit_total) filter (where pays), 0),
    coalesce(sum(total_price) filter (where not pays and not is_paid), 0),
    coalesce(array_agg(product_name) filter (where not pays and not is_paid), '{}')
    into subtotal, deposits, goods, other, goods_before, other_before, deposits_before, goods_now, other_now, deposits_now, rest, unpaid
    from (select *, not is_paid and id = any (now) as pays from unnest(lines)) line;
end
$$;
