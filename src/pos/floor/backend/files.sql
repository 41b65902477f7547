-- The branch whose display a file is for: that of the set-up, or of the logo, that its path names.
create function access.display_branch(path text) returns uuid
language sql stable security definer set search_path = ''
as $$
  select case when split_part(path, '/', 2) = 'logo' then files.id(split_part(split_part(path, '/', 3), '.', 1))
    else (select branch_id from public.customer_display_config where id = files.id(split_part(path, '/', 2))) end
$$;

-- What the guests' second screen shows. It works without sign-in and renews its addresses itself.
select files.bucket('customer-display-media', see => 'anyone',
  write => '(organization_id = any ((select access.orgs_with(''pos'', ''pos_can_access_config''))::uuid[])
    and access.display_branch(path) in (select unnest(access.branches(''pos''))))',
  types => '{image/jpeg,image/png,image/webp,video/mp4,video/webm}', signed_seconds => 30 * 24 * 3600);
