-- Files used to stay when the row was deleted to which they belong, and were open to others from then on.
-- from files.objects.subject, employee_documents, employee_zus_documents, employee_sanepid_documents
do $step$ declare
  place record;
begin
  for place in
    select name, parent from files.buckets, unnest(buckets.place) parent where to_regclass('public.' || quote_ident(parent)) is not null
  loop
    execute format('
      with gone as (
        delete from files.objects file where bucket = %L and subject is not null
          and not exists (select from public.%I where id = subject)
        returning content)
      insert into files.leftovers (content) select distinct content from gone on conflict do nothing', place.name, place.parent);
  end loop;
end $step$;

with gone as (
  delete from files.objects file
  where bucket = 'employee-documents' and split_part(path, '/', 3) in ('documents', 'zus', 'sanepid')
    -- one that is being stored is named a moment later
    and created_at < now() - interval '1 hour'
    and path not in (
      select file_path from employee_documents union all select file_path from employee_zus_documents
      union all select file_path from employee_sanepid_documents)
  returning content)
insert into files.leftovers (content) select distinct content from gone on conflict do nothing;
