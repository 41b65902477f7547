select files.bucket('employee-avatars', path => 'organization/user', see => 'member',
  write => 'own or edit employees of user_id', types => '{image/*}');
select files.bucket('employee-documents', path => 'organization/user', see => 'own or view employees of user_id',
  write => 'edit employees of user_id');
select files.bucket('contract-attachments', path => 'organization/employee_contracts',
  write => '(access.keeps_contract(subject))');

-- A document's file goes with it.
create function access.remove_employee_files() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  delete from files.objects file using removed
    where file.bucket = 'employee-documents' and file.path = removed.file_path
      and (file.organization_id, file.user_id) = (removed.organization_id, removed.user_id);
  return null;
end
$$;
create trigger remove_files after delete on employee_documents referencing old table as removed
  for each statement execute function access.remove_employee_files();
create trigger remove_files after delete on employee_zus_documents referencing old table as removed
  for each statement execute function access.remove_employee_files();
create trigger remove_files after delete on employee_sanepid_documents referencing old table as removed
  for each statement execute function access.remove_employee_files();

-- Pictures of somebody who leaves go with the membership, also where earlier ones were kept. Papers stay: they have to be
-- kept for years.
create function access.remove_avatars() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  delete from files.objects file using removed
    where file.bucket in ('employee-avatars', 'employee-documents')
      and (file.organization_id, file.user_id) = (removed.organization_id, removed.user_id)
      and (file.bucket = 'employee-avatars' or split_part(file.path, '/', 3) = 'avatar');
  return null;
end
$$;
create trigger remove_avatars after delete on organization_members referencing old table as removed
  for each statement execute function access.remove_avatars();
