-- A file goes with its document, or when another takes its place, unless a second document names it, too. Old documents
-- hold its whole address. What a document says of another company's file counts for nothing.
create function access.remove_haccp_file() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  delete from files.objects
  where bucket = 'haccp_documents' and path = regexp_replace(old.file_url, '^https?://.*?/haccp_documents/', '')
    and organization_id = old.organization_id
    and not exists (select from public.haccp_documents where file_url = old.file_url);
  return null;
end
$$;
create trigger remove_file after delete or update of file_url on haccp_documents for each row
  when (old.file_url is not null) execute function access.remove_haccp_file();
