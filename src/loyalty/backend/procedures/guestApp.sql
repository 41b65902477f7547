-- ── The guests' app ─────────────────────────────────────────────────────────────────────────────────────────

-- What a page at the app's address shows; false while the app is off, nothing where there is none.
create function access.guest_app(asked text, is_domain boolean) returns jsonb
language sql stable set search_path = ''
as $$
  select case when not app.is_active or not access.is_open(app.organization_id) then 'false'
    else jsonb_build_object('slug', app.slug, 'app_name', app_name, 'short_name', short_name, 'description', description,
      'icon_url', icon_url, 'splash_url', splash_url, 'theme', theme, 'custom_css', custom_css,
      'layout_variant', layout_variant, 'default_branch_id', default_branch_id,
      'program', case when enabled_modules @> '{"loyalty": true}' then (
        select program.slug from public.loyalty_programs program where program.id = loyalty_program_id and program.is_active) end,
      'branches', (
        select coalesce(jsonb_agg(jsonb_build_object('id', branch.id, 'name', coalesce(nullif(trim(restaurant_name), ''), name),
          'address', nullif(concat_ws(', ', nullif(address_street, ''), nullif(address_city, '')), ''))
          order by display_order, name), '[]')
        from public.branches branch, access.guest_menu(branch.id) menu
        where branch.organization_id = app.organization_id and menu.id is not null)) end
  from public.white_label_apps app
  where case when is_domain then custom_domain = asked else app.slug = asked end
$$;
