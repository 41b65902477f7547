-- Adds a catering event with its lines, or writes those of its columns that are named; wholly or not at all. The id is the
-- screen's: sent once more because no answer came, it stays one event. The lines, where they are given, take the place of the
-- former ones in their order, and the event's sums follow from them.
create function save_event(
  p_event jsonb,
  p_items jsonb -- or null
) returns void
language plpgsql set search_path = ''
as $$
declare
  event uuid := (p_event ->> 'id')::uuid;
  known public.events;
begin
  perform pg_advisory_xact_lock(hashtextextended('event ' || event, 0));
  if p_items is not null then
    p_event := p_event || (
      select jsonb_build_object('total_net', coalesce(sum(amount_net), 0), 'total_vat', coalesce(sum(amount_vat), 0),
        'total_gross', coalesce(sum(amount_gross), 0))
      from jsonb_populate_recordset(null::public.event_items, p_items));
  end if;
  select * into known from public.events where id = event;
  if known.id is null and p_event ? 'organization_id' then
    insert into public.events (id, organization_id, branch_id, contractor_id, event_name, event_date, delivery_time,
        people_count, delivery_address, delivery_city, delivery_postal_code, delivery_contact_name, delivery_contact_phone,
        pricing_type, price_per_person, total_net, total_vat, total_gross, notes, special_requirements, internal_notes)
      select id, organization_id, branch_id, contractor_id, event_name, event_date, delivery_time,
        people_count, delivery_address, delivery_city, delivery_postal_code, delivery_contact_name, delivery_contact_phone,
        coalesce(pricing_type, 'per_item'), price_per_person, coalesce(total_net, 0), coalesce(total_vat, 0),
        coalesce(total_gross, 0), notes, special_requirements, internal_notes
      from jsonb_populate_record(null::public.events, p_event);
  elsif known.id is null or jsonb_populate_record(known, p_event) is distinct from known then
    perform access.write_row('public.events', p_event - 'organization_id');
  end if;
  if p_items is not null then
    delete from public.event_items where event_id = event;
    insert into public.event_items (event_id, product_id, name, description, quantity, unit, price_net, vat_rate, amount_net,
        amount_vat, amount_gross, display_order)
      select event, product_id, name, nullif(description, ''), quantity, unit, price_net, vat_rate, amount_net, amount_vat,
        amount_gross, place - 1
      from jsonb_array_elements(p_items) with ordinality listed (item, place),
        jsonb_populate_record(null::public.event_items, item);
  end if;
end
$$;

grant execute on function save_event to authenticated;
