-- The messages that the caller sees of a task, of one branch or of all.
create function get_task_responses(
  p_task_id uuid,
  p_organization_id uuid,
  p_branch_id uuid -- or null
) returns table (
  id uuid,
  task_id uuid,
  branch_id uuid,
  branch_name text, -- or null
  user_id uuid,
  user_name text, -- or null
  response_type text,
  message text, -- or null
  created_at timestamptz,
  attachments jsonb
)
language sql stable set search_path = ''
as $$
  select response.id, response.task_id, response.branch_id, branch.name as branch_name, response.user_id,
    author.full_name as user_name,
    response.response_type, response.message, response.created_at, coalesce((
      select jsonb_agg(jsonb_build_object('id', photo.id, 'file_name', photo.file_name,
        'file_path', photo.file_path, 'file_size', photo.file_size, 'mime_type', photo.mime_type)
        order by photo.file_path)
      from public.task_response_attachments photo where photo.task_response_id = response.id), '[]')
  from public.task_responses response
  left join public.branches branch on branch.id = response.branch_id
  left join access.colleagues(p_organization_id, array(
    select user_id from public.task_responses where task_id = p_task_id)) author on author.id = response.user_id
  where response.task_id = p_task_id and response.organization_id = p_organization_id
    and (p_branch_id is null or response.branch_id = p_branch_id)
  order by response.created_at desc
$$;

-- How far each branch of a task is, also those whose messages the caller does not see.
create function get_task_branch_statuses(p_task_id uuid, p_organization_id uuid) returns table (
  branch_id uuid,
  branch_name text,
  has_completed boolean,
  response_count integer,
  latest_response_user uuid -- or null
)
language sql stable set search_path = ''
as $$
  select * from access.task_threads(p_task_id) where public.check_task_access(p_task_id, p_organization_id)
$$;

create function access.task_threads(task uuid) returns table (
  branch_id uuid, branch_name text, has_completed boolean, response_count integer, latest_response_user uuid
)
language sql stable security definer set search_path = ''
as $$
  select given.branch_id, branch.name, given.has_completed, count(response.id)::integer,
    (array_agg(response.user_id order by response.created_at desc))[1] as latest_response_user
  from access.task_branches(task) given
  join public.branches branch on branch.id = given.branch_id
  left join public.task_responses response on response.task_id = task and response.branch_id = given.branch_id
  group by branch.id, given.branch_id, given.has_completed
  order by branch.display_order, branch.created_at, branch.id
$$;

-- Writes an answer with all of its photos, or the caller's own one anew: of its former photos those in p_kept stay. Sent
-- once more because no answer came, it stays one message.
create function write_task_response(
  p_id uuid,
  p_task_id uuid,
  p_branch_id uuid,
  p_response_type text,
  p_message text, -- or null
  p_kept uuid[],
  p_photos jsonb
) returns void
language plpgsql set search_path = ''
as $$
begin
  insert into public.task_responses (id, task_id, branch_id, user_id, response_type, message)
    values (p_id, p_task_id, p_branch_id, access.uid(), p_response_type, nullif(trim(p_message), ''))
    on conflict (id) do update set message = excluded.message;
  delete from public.task_response_attachments where task_response_id = p_id and id <> all (p_kept);
  insert into public.task_response_attachments (task_response_id, file_name, file_path, file_size, mime_type)
    select p_id, file_name, file_path, file_size, mime_type
    from jsonb_populate_recordset(null::public.task_response_attachments, p_photos);
end
$$;

grant execute on function get_task_responses, get_task_branch_statuses, write_task_response to authenticated;
