-- Passes nested rows on, and refuses them once the whole answer holds too many.
create function access.nested(part json, number bigint default 1) returns json
language plpgsql set search_path = ''
as $$
declare
  size bigint := coalesce(nullif(current_setting('app.nested', true), ''), '0')::bigint + pg_column_size(part);
begin
  if number > 10000 or size > 32 * 1024 * 1024 then
    raise exception using errcode = '54000', message = 'The answer has too many nested rows: ask for fewer at a time';
  end if;
  perform set_config('app.nested', size::text, true);
  return part;
end
$$;
