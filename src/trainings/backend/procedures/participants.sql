-- The training, for whoever manages it.
create function access.managed_training(training uuid, action text default 'manage') returns public.trainings
language plpgsql stable set search_path = ''
as $$
declare
  managed public.trainings;
begin
  select * into managed from public.trainings where id = training;
  perform access.require(managed.organization_id, 'trainings', action);
  if managed.created_by is distinct from access.me()
    and managed.organization_id <> all (access.orgs_with_others('trainings'))
  then
    perform access.refuse();
  end if;
  return managed;
end
$$;

create function access.managed_assignment(assignment uuid) returns public.training_assignments
language plpgsql stable set search_path = ''
as $$
declare
  given public.training_assignments;
begin
  select * into given from public.training_assignments where id = assignment;
  perform access.managed_training(given.training_id);
  return given;
end
$$;

-- Who was given a training and what he has done of it, the latest first.
create function get_training_participants(
  p_training_id uuid,
  p_branch_id uuid, -- or null
  p_status text, -- or null
  p_limit integer,
  p_offset integer
) returns table (
  id uuid,
  user_id uuid,
  full_name text, -- or null
  email text, -- or null
  status text,
  assigned_at timestamptz,
  due_date timestamptz, -- or null
  score integer, -- or null
  lessons_completed integer,
  total_seconds integer,
  last_activity_at timestamptz, -- or null
  total_count integer
)
language plpgsql stable security definer set search_path = ''
as $$
declare
  training public.trainings := access.managed_training(p_training_id);
begin
  return query
    with page as (
      select given.*, coalesce(said.full_name, person.full_name) as name, person.email as address,
        (count(*) over ())::integer as everybody
      from public.training_assignments given
      join staff.people person on person.id = given.user_id
      left join staff.employments said
        on said.user_id = given.user_id and said.organization_id = given.organization_id
      where given.training_id = training.id and (p_status is null or given.status = p_status)
        and (p_branch_id is null or coalesce(said.employment_status, 'active') = 'active' and exists (
          select from public.employee_branches works
          where works.user_id = given.user_id and works.branch_id = p_branch_id))
      order by given.assigned_at desc, given.id
      limit p_limit offset p_offset
    )
    select page.id, page.user_id, page.name as full_name, page.address as email, page.status, page.assigned_at,
      page.due_date, page.score,
      done.lessons as lessons_completed, opened.seconds as total_seconds,
      greatest(done.latest, opened.latest) as last_activity_at, page.everybody as total_count
    from page
    cross join lateral (
      select (count(*) filter (where completed))::integer as lessons, max(coalesce(completed_at, updated_at)) as latest
      from public.training_lesson_progress where assignment_id = page.id
    ) done
    cross join lateral (
      select coalesce(sum(duration_seconds), 0)::integer as seconds, max(closed_at) as latest
      from public.training_lesson_views where assignment_id = page.id
    ) opened
    order by page.assigned_at desc, page.id;
end
$$;

-- What somebody did with each lesson that he has opened or finished.
create function get_training_activity(p_assignment_id uuid) returns table (
  lesson_id uuid,
  completed boolean,
  openings integer,
  seconds integer,
  last_opened_at timestamptz -- or null
)
language plpgsql stable security definer set search_path = ''
as $$
declare
  given public.training_assignments := access.managed_assignment(p_assignment_id);
begin
  return query
    select coalesce(progress.lesson_id, opened.lesson_id), coalesce(progress.completed, false),
      coalesce(opened.openings, 0) as openings, coalesce(opened.seconds, 0) as seconds, opened.latest
    from (select * from public.training_lesson_progress where assignment_id = given.id) progress
    full join (
      select known.lesson_id, count(*)::integer as openings, sum(duration_seconds)::integer as seconds, max(opened_at) as latest
      from public.training_lesson_views known where assignment_id = given.id group by known.lesson_id
    ) opened on opened.lesson_id = progress.lesson_id;
end
$$;

-- The attempt by which somebody is judged, with the questions that he answered right.
create function get_participant_attempt(p_assignment_id uuid) returns table (
  score integer,
  passed boolean,
  completed_at timestamptz,
  answers jsonb,
  correct uuid[]
)
language plpgsql stable security definer set search_path = ''
as $$
declare
  given public.training_assignments := access.managed_assignment(p_assignment_id);
begin
  return query
    select attempt.score, attempt.passed, attempt.completed_at, attempt.answers, array(
      select question.id from public.training_questions question where question.training_id = given.training_id
        and access.is_right(access.right_answers(question.id), attempt.answers -> question.id::text))
    from public.training_quiz_attempts attempt where attempt.id = access.counting_attempt(given.id);
end
$$;

-- How often each question was answered and answered right, by everybody's latest attempt.
create function get_training_question_stats(p_training_id uuid) returns table (
  question_id uuid,
  total integer,
  correct integer
)
language plpgsql stable security definer set search_path = ''
as $$
declare
  training public.trainings := access.managed_training(p_training_id);
begin
  return query
    with latest as materialized (
      select distinct on (attempt.assignment_id) attempt.answers
      from public.training_quiz_attempts attempt
      join public.training_assignments given on given.id = attempt.assignment_id
      where given.training_id = training.id
      order by attempt.assignment_id, attempt.completed_at desc, attempt.id desc
    ), question as materialized (
      select id, access.right_answers(id) as right_answers from public.training_questions where training_id = training.id
    )
    select question.id, count(*)::integer as total,
      (count(*) filter (where access.is_right(right_answers, answers -> question.id::text)))::integer as correct
    from question join latest on answers ? question.id::text
    group by question.id;
end
$$;

-- ── Giving a training to people ─────────────────────────────────────────────────────────────────────────────────────

-- Who works here and was not given the training yet, and whether he could take it.
create function get_training_candidates(p_training_id uuid) returns table (
  user_id uuid,
  full_name text, -- or null
  email text, -- or null
  "position" text, -- or null
  branch_ids uuid[],
  may_take boolean
)
language plpgsql stable security definer set search_path = ''
as $$
declare
  training public.trainings := access.managed_training(p_training_id);
begin
  return query
    select person.id, coalesce(said.full_name, person.full_name) as full_name, person.email,
      access.position_of(said) as position, array(
        select branch_id from public.employee_branches works
        where works.user_id = person.id and works.organization_id = training.organization_id),
      exists (select from public.user_roles held
        where held.user_id = person.id and held.organization_id = training.organization_id and held.role <> 'member')
      or exists (select from public.user_permissions record
        where record.user_id = person.id and record.organization_id = training.organization_id
          and record.module_name = 'trainings' and access.grants(record, 'view'))
    from public.organization_members member
    join staff.people person on person.id = member.user_id
    join staff.employments said on said.user_id = person.id and said.organization_id = member.organization_id
    where member.organization_id = training.organization_id and said.employment_status = 'active'
      and not said.is_pos_terminal and not exists (
        select from public.training_assignments given
        where given.training_id = training.id and given.user_id = person.id)
    order by coalesce(said.full_name, person.full_name), person.id;
end
$$;

-- Says how many people have it now who had not. Somebody else may have given it to some of them a moment ago.
create function assign_training(
  p_training_id uuid,
  p_user_ids uuid[],
  p_days integer -- or null
) returns integer
language plpgsql security definer set search_path = ''
as $$
declare
  training public.trainings := access.managed_training(p_training_id, 'edit');
  added integer;
begin
  insert into public.training_assignments (training_id, user_id, due_date)
    select training.id, said.user_id, now() + p_days * interval '24 hours'
    from staff.employments said
    where said.organization_id = training.organization_id and said.user_id = any (p_user_ids)
      and said.employment_status = 'active'
    on conflict do nothing;
  get diagnostics added = row_count;
  return added;
end
$$;

grant execute on function get_training_participants, get_training_activity, get_participant_attempt,
  get_training_question_stats, get_training_candidates, assign_training to authenticated;
