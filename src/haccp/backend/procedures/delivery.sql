-- A page of the register, newest first, each row with the number of all. Both days are whole ones in Poland.
create function get_haccp_delivery_controls_paginated(
  p_branch_id uuid,
  p_limit integer,
  p_offset integer,
  p_date_from date, -- or null
  p_date_to date -- or null
) returns table (
  id uuid,
  delivery_date timestamptz,
  supplier_name text,
  contractor_id uuid, -- or null
  supplier_contact text, -- or null
  invoice_number text, -- or null
  driver_name text, -- or null
  vehicle_registration text, -- or null
  vehicle_cleanliness text, -- or null
  vehicle_temperature numeric, -- or null
  products jsonb,
  packaging_condition text, -- or null
  labels_correct boolean, -- or null
  expiry_dates_valid boolean, -- or null
  temperature_on_arrival numeric, -- or null
  temperature_acceptable boolean, -- or null
  organoleptic_assessment text, -- or null
  organoleptic_notes text, -- or null
  overall_status text,
  rejection_reason text, -- or null
  notes text, -- or null
  controlled_by uuid, -- or null
  total_count bigint
)
language sql stable set search_path = ''
as $$
  select id, delivery_date, supplier_name, contractor_id, supplier_contact, invoice_number, driver_name,
    vehicle_registration, vehicle_cleanliness, vehicle_temperature, products, packaging_condition, labels_correct,
    expiry_dates_valid, temperature_on_arrival, temperature_acceptable, organoleptic_assessment, organoleptic_notes,
    overall_status, rejection_reason, notes, controlled_by, count(*) over ()
  from public.haccp_delivery_controls
  where branch_id = p_branch_id
    and delivery_date >= coalesce(p_date_from::timestamp at time zone 'Europe/Warsaw', '-infinity')
    and delivery_date < coalesce((p_date_to + 1)::timestamp at time zone 'Europe/Warsaw', 'infinity')
  order by delivery_date desc, id
  limit p_limit offset p_offset
$$;

grant execute on function get_haccp_delivery_controls_paginated to authenticated;
