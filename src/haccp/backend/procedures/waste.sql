-- A page of the register, newest first, each row with the number of all.
create function get_haccp_waste_records_paginated(
  p_branch_id uuid,
  p_limit integer,
  p_offset integer,
  p_date_from timestamptz, -- or null
  p_date_to timestamptz -- or null
) returns table (
  id uuid,
  record_date timestamptz,
  waste_type text,
  product_name text,
  product_batch text, -- or null
  quantity numeric,
  unit text,
  expiry_date date, -- or null
  reason text,
  reason_details text, -- or null
  disposal_method text, -- or null
  contractor_id uuid, -- or null
  disposal_company text, -- or null
  disposal_document_number text, -- or null
  estimated_value numeric, -- or null
  notes text, -- or null
  recorded_by uuid, -- or null
  contractor_name text, -- or null
  total_count bigint
)
language sql stable set search_path = ''
as $$
  select w.id, w.record_date, w.waste_type, w.product_name, w.product_batch, w.quantity, w.unit, w.expiry_date, w.reason,
    w.reason_details, w.disposal_method, w.contractor_id, w.disposal_company, w.disposal_document_number,
    w.estimated_value, w.notes, w.recorded_by, c.company_name as contractor_name, count(*) over ()
  from public.haccp_waste_records w
  left join public.contractor_names c on c.id = w.contractor_id
  where w.branch_id = p_branch_id
    and w.record_date between coalesce(p_date_from, '-infinity') and coalesce(p_date_to, 'infinity')
  order by w.record_date desc, w.id
  limit p_limit offset p_offset
$$;

grant execute on function get_haccp_waste_records_paginated to authenticated;
