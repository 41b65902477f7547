-- ── Taking a training ───────────────────────────────────────────────────────────────────────────────────────────────

-- The caller's own assignment, for one change at a time; null when it was taken back meanwhile.
create function access.held_assignment(assignment uuid) returns public.training_assignments
language plpgsql set search_path = ''
as $$
declare
  held public.training_assignments;
begin
  select * into held from public.training_assignments where id = assignment for no key update;
  if held.user_id <> access.me() or held.organization_id <> all (access.orgs()) then
    perform access.refuse();
  end if;
  return held;
end
$$;

-- When somebody opens a training.
create function start_training(p_assignment_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  held public.training_assignments := access.held_assignment(p_assignment_id);
begin
  update public.training_assignments set status = 'in_progress', started_at = coalesce(started_at, now())
    where id = held.id and status = 'assigned';
end
$$;

-- A lesson that somebody has finished, now or while he had no network. Sent twice it counts once; what was taken back
-- meanwhile, the training or the lesson, asks for nothing more.
create function finish_training_lesson(
  p_assignment_id uuid,
  p_lesson_id uuid,
  p_completed_at timestamptz default now()
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  held public.training_assignments := access.held_assignment(p_assignment_id);
  finished_at timestamptz := least(now(), greatest(p_completed_at, held.assigned_at));
begin
  if not access.has_lesson(held.training_id, p_lesson_id) then
    return;
  end if;
  insert into public.training_lesson_progress (assignment_id, lesson_id, completed, completed_at)
    values (held.id, p_lesson_id, true, finished_at)
    on conflict (assignment_id, lesson_id) do nothing;
  update public.training_assignments set
    status = case when status = 'assigned' then 'in_progress' else status end,
    started_at = least(started_at, finished_at)
  where id = held.id;
  perform access.follow_lessons(held.training_id, held.id);
end
$$;

create function access.has_lesson(training uuid, lesson uuid) returns boolean
language sql stable security definer set search_path = ''
as $$
  select exists (
    select from public.training_lessons known join public.training_modules module on module.id = known.module_id
    where known.id = lesson and module.training_id = training)
$$;

-- How long somebody has had a lesson before his eyes since he opened it. The reader makes the id, sends the sum again and
-- again, and may do so late.
create function record_training_lesson_view(
  p_id uuid,
  p_assignment_id uuid,
  p_lesson_id uuid,
  p_seconds integer,
  p_opened_at timestamptz default now(),
  p_closed_at timestamptz default now()
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  held public.training_assignments := access.held_assignment(p_assignment_id);
  closed_at timestamptz := least(now(), p_closed_at);
  opened_at timestamptz := least(closed_at, greatest(p_opened_at, held.assigned_at));
begin
  if not access.has_lesson(held.training_id, p_lesson_id) then
    return;
  end if;
  insert into public.training_lesson_views as known
      (id, assignment_id, lesson_id, opened_at, closed_at, duration_seconds)
    values (p_id, held.id, p_lesson_id, opened_at, closed_at,
      greatest(0, least(p_seconds, ceil(extract(epoch from closed_at - opened_at)))))
    on conflict (id) do update set
      closed_at = greatest(known.closed_at, excluded.closed_at),
      duration_seconds = greatest(known.duration_seconds, least(p_seconds,
        ceil(extract(epoch from excluded.closed_at - known.opened_at))))
    where known.assignment_id = held.id and known.lesson_id = excluded.lesson_id;
end
$$;

-- ── The quiz ────────────────────────────────────────────────────────────────────────────────────────────────────────

-- The questions as one who takes the quiz gets them: without right answers and explanations.
create function get_training_questions(p_training_id uuid) returns table (
  id uuid,
  question_text text,
  question_type text,
  points integer,
  answers jsonb
)
language plpgsql stable security definer set search_path = ''
as $$
begin
  if p_training_id <> all (access.my_trainings()) then
    perform access.managed_training(p_training_id);
  end if;
  return query
    select question.id, question.question_text, question.question_type, question.points, (
      select coalesce(jsonb_agg(jsonb_build_object('id', answer.id, 'answer_text', answer.answer_text)
        order by answer.order_index, answer.id), '[]')
      from public.training_answers answer where answer.question_id = question.id)
    from public.training_questions question where question.training_id = p_training_id
    order by question.order_index, question.id;
end
$$;

-- Whether an entry of an attempt, one answer or a list of them, is just what is right.
create function access.is_right(right_answers jsonb, entry jsonb) returns boolean
language sql immutable set search_path = ''
as $$
  select coalesce(right_answers <> '[]' and chosen @> right_answers and chosen <@ right_answers, false)
  from (select case jsonb_typeof(entry) when 'array' then entry else jsonb_build_array(entry) end) entries (chosen)
$$;

create function access.right_answers(question uuid) returns jsonb
language sql stable set search_path = ''
as $$
  select coalesce(jsonb_agg(id), '[]') from public.training_answers where question_id = question and is_correct
$$;

-- The attempt by which somebody is judged: a pass stays, whatever he tries afterwards.
create function access.counting_attempt(assignment uuid) returns uuid
language sql stable set search_path = ''
as $$
  select id from public.training_quiz_attempts where assignment_id = assignment
  order by passed desc, completed_at desc, id desc limit 1
$$;

-- Null means as many as he likes.
create function access.attempts_left(assignment uuid) returns integer
language sql stable set search_path = ''
as $$
  select case when training.max_attempts is not null then greatest(0, training.max_attempts - (
    select count(*) from public.training_quiz_attempts attempt where attempt.assignment_id = assignment)::integer) end
  from public.training_assignments given join public.trainings training on training.id = given.training_id
  where given.id = assignment
$$;

-- How the quiz stands for the caller: the attempt that counts, if there is one, and how many are left.
create function get_training_result(p_assignment_id uuid) returns table (
  attempts_left integer, -- or null
  attempt_id uuid, -- or null
  score integer, -- or null
  passed boolean, -- or null
  completed_at timestamptz, -- or null
  correct integer,
  total integer
)
language plpgsql security definer set search_path = ''
as $$
declare
  held public.training_assignments := access.held_assignment(p_assignment_id);
begin
  return query select * from access.training_result(held.id, access.counting_attempt(held.id));
end
$$;

create function access.training_result(assignment uuid, attempt uuid) returns table (
  attempts_left integer, attempt_id uuid, score integer, passed boolean, completed_at timestamptz, correct integer,
  total integer
)
language sql stable set search_path = ''
as $$
  select access.attempts_left(given.id), made.id, made.score, made.passed, made.completed_at,
    (count(question.id) filter (where access.is_right(access.right_answers(question.id),
    made.answers -> question.id::text)))::integer as correct,
    count(question.id)::integer as total
  from public.training_assignments given
  left join public.training_quiz_attempts made on made.id = attempt and made.assignment_id = given.id
  left join public.training_questions question on question.training_id = given.training_id
  where given.id = assignment
  group by given.id, made.id
$$;

-- Judges the answers and writes the result. The reader makes the id, so that an attempt sent twice is one.
create function submit_training_quiz(
  p_attempt_id uuid,
  p_assignment_id uuid,
  p_answers jsonb
) returns table (
  attempts_left integer, -- or null
  attempt_id uuid,
  score integer,
  passed boolean,
  completed_at timestamptz,
  correct integer,
  total integer
)
language plpgsql security definer set search_path = ''
as $$
declare
  held public.training_assignments := access.held_assignment(p_assignment_id);
  training public.trainings;
  chosen jsonb;
  points integer;
  earned integer;
  is_open boolean;
begin
  select * into training from public.trainings where id = held.training_id;
  if held.id is null or training.id <> all (access.my_trainings()) then
    raise exception using errcode = 'P0002', message = 'Tego szkolenia nie masz już na swojej liście.';
  end if;
  if exists (select from public.training_quiz_attempts where id = p_attempt_id and assignment_id = held.id) then
    return query select * from access.training_result(held.id, p_attempt_id);
    return;
  end if;
  if access.attempts_left(held.id) = 0 then
    raise exception 'Wszystkie podejścia do tego testu są wykorzystane.';
  end if;

  -- of each question what is there to be chosen, one answer unless it admits more
  select jsonb_object_agg(id, entry), sum(question_points), coalesce(sum(question_points) filter (where access.is_right(access.right_answers(id), entry)), 0),
      bool_or(entry is null)
    into chosen, points, earned, is_open
    from (
      select question.id, question.points as question_points, (
        select case when question.question_type = 'multiple' then jsonb_agg(answer.id order by answer.order_index)
          when count(*) = 1 then to_jsonb(min(answer.id::text)) end
        from public.training_answers answer
        where answer.question_id = question.id and p_answers -> question.id::text @> to_jsonb(answer.id::text)) as entry
      from public.training_questions question where question.training_id = training.id
    ) answered;
  if is_open is distinct from false then
    raise exception 'Test się zmienił albo brakuje w nim odpowiedzi. Odpowiedz na wszystkie pytania.';
  end if;

  score := round(100.0 * earned / points);
  passed := score >= coalesce(nullif(training.passing_score, 0), 70);
  insert into public.training_quiz_attempts (id, assignment_id, score, passed, answers)
    values (p_attempt_id, held.id, submit_training_quiz.score, submit_training_quiz.passed, chosen);
  if passed or held.status <> 'completed' then
    update public.training_assignments given set
      status = case when submit_training_quiz.passed then 'completed' else 'failed' end,
      started_at = coalesce(given.started_at, now()),
      completed_at = case when submit_training_quiz.passed then now() end,
      score = submit_training_quiz.score
    where given.id = held.id;
  end if;
  return query select * from access.training_result(held.id, p_attempt_id);
end
$$;

-- The training that somebody has to take before he goes on with his work. None that he cannot finish: without a right to
-- trainings, without an attempt left, without anything in it.
create function get_blocking_training(p_organization_id uuid) returns uuid -- or null
language sql stable security definer set search_path = ''
as $$
  select training.id
  from public.training_assignments given
  join public.trainings training on training.id = given.training_id
  where given.user_id = access.me() and given.organization_id = p_organization_id and given.status <> 'completed'
    and training.blocks_system and training.id = any (access.my_trainings())
    and case when exists (select from public.training_questions where training_id = training.id)
      then access.attempts_left(given.id) is distinct from 0
      else exists (select from public.training_modules module
        join public.training_lessons lesson on lesson.module_id = module.id where module.training_id = training.id) end
  order by given.due_date nulls last, given.assigned_at
  limit 1
$$;

grant execute on function start_training, finish_training_lesson, record_training_lesson_view, get_training_questions,
  get_training_result, submit_training_quiz, get_blocking_training to authenticated;
