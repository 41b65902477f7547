-- The companies that the operator serves, the newest first; the search finds name, token and NIP.
create function get_companies(p_search text default null, p_limit integer default 50, p_offset integer default 0)
returns table (
  id uuid,
  name text,
  token text,
  status text,
  created_at timestamptz,
  deleted_at timestamptz, -- or null
  -- how many joined in the same month
  month_count integer,
  total_count integer
)
language sql stable security definer set search_path = ''
as $$
  select company.id, coalesce(nullif(company_name, ''), name), slug, status, created_at, deleted_at,
    (count(*) over (partition by date_trunc('month', created_at at time zone 'Europe/Warsaw')))::integer,
    (count(*) over ())::integer
  from public.organizations company
  where access.operator()
    and access.plain(concat_ws(' ', company_name, name, slug, nip)) like all ((select access.each_word(p_search))::text[])
  order by created_at desc, company.id
  limit p_limit offset p_offset
$$;
grant execute on function get_companies to authenticated;
