-- What the caller was given to learn, in companies where he may open trainings. A draft waits until it is published.
create function access.my_trainings() returns uuid[]
language plpgsql stable security definer set search_path = ''
as $$
begin
  return (
    select coalesce(array_agg(training.id), '{}')
    from public.training_assignments assignment
    join public.trainings training on training.id = assignment.training_id
    where assignment.user_id = access.me() and training.is_published
      and training.organization_id = any (access.orgs_with('trainings'))
  );
end
$$;

create table trainings (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  title text not null,
  description text,
  is_mandatory boolean not null default false,
  -- per cent of the quiz's points
  passing_score integer not null default 70 check (passing_score between 0 and 100),
  max_attempts integer check (max_attempts > 0),
  due_days integer check (due_days > 0),
  blocks_system boolean not null default false,
  is_published boolean not null default false,
  created_by uuid default access.uid(),
  created_at timestamptz not null default access.instant()
);
select access.rules('trainings',
  see => 'manage trainings by created_by or (id = any ((select access.my_trainings())::uuid[]))',
  add => 'create trainings', change => 'edit trainings by created_by', remove => 'delete trainings by created_by',
  mark => 'manage trainings by created_by', marks => '{is_published}',
  locked => '{created_at}', fixed => '{organization_id,created_by}');

-- What is added without a place of its own stands last among its siblings.
create function access.stand_last() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  execute format('select coalesce(max(order_index) + 1, 0) from public.%I where %I = $1', tg_table_name, tg_argv[0])
    into new.order_index using (to_jsonb(new) ->> tg_argv[0])::uuid;
  return new;
end
$$;
create function access.order_within(target regclass, link text) returns void
language plpgsql set search_path = ''
as $$
begin
  execute format('alter table %s alter column order_index set default access.inherited()::integer', target);
  execute format('create trigger stand_last before insert on %s for each row when (new.order_index is null)'
    ' execute function access.stand_last(%L)', target, link);
end
$$;

create table training_modules (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  training_id uuid not null references trainings on delete cascade,
  title text not null,
  description text,
  order_index integer not null
);
select access.inherit('training_modules', 'training_id', 'trainings');
select access.order_within('training_modules', 'training_id');
select access.rules('training_modules', see => 'with training_id',
  write => 'create trainings with training_id by created_by or edit trainings with training_id by created_by',
  remove => 'delete trainings with training_id by created_by');

create table training_lessons (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  module_id uuid not null references training_modules on delete cascade,
  title text not null,
  content_type text not null default 'text' check (content_type in ('text', 'video', 'image')),
  -- HTML as it was written; its pictures and files are paths in the bucket "trainings"
  content_text text,
  content_url text,
  video_provider text check (video_provider in ('youtube', 'vimeo', 'other')),
  duration_minutes integer not null default 5,
  order_index integer not null
);
select access.inherit('training_lessons', 'module_id', 'training_modules');
select access.order_within('training_lessons', 'module_id');
select access.rules('training_lessons', see => 'with module_id',
  write => 'create trainings with module_id with training_id by created_by'
    ' or edit trainings with module_id with training_id by created_by',
  remove => 'delete trainings with module_id with training_id by created_by');

-- Who takes a training opens the files that its lessons show, wherever they were stored.
create function access.reads_training_file(organization uuid, path text) returns boolean
language plpgsql stable security definer set search_path = ''
as $$
begin
  return exists (
    select from public.training_lessons lesson
    join public.training_modules module on module.id = lesson.module_id
    where module.training_id = any (access.my_trainings()) and lesson.organization_id = organization
      and strpos(concat_ws(' ', lesson.content_url, replace(lesson.content_text, '&amp;', '&')), path) > 0
  );
end
$$;

-- The final quiz. Who takes it gets its questions by get_training_questions, without what would give the answers away.
create table training_questions (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  training_id uuid not null references trainings on delete cascade,
  question_text text not null,
  question_type text not null default 'single' check (question_type in ('single', 'multiple', 'true_false')),
  explanation text,
  points integer not null default 1 check (points > 0),
  order_index integer not null
);
select access.inherit('training_questions', 'training_id', 'trainings');
select access.order_within('training_questions', 'training_id');
select access.rules('training_questions', see => 'manage trainings with training_id by created_by',
  write => 'create trainings with training_id by created_by or edit trainings with training_id by created_by',
  remove => 'delete trainings with training_id by created_by');

create table training_answers (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  question_id uuid not null references training_questions on delete cascade,
  answer_text text not null,
  is_correct boolean not null default false,
  order_index integer not null default 0
);
select access.inherit('training_answers', 'question_id', 'training_questions');
select access.rules('training_answers', see => 'with question_id',
  write => 'create trainings with question_id or edit trainings with question_id');

-- A training given to somebody. Whatever he does with it is written by procedures.
create table training_assignments (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  training_id uuid not null references trainings on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  -- a training is late by its due_date and stays open; none is ever stored as expired
  status text not null default 'assigned'
    check (status in ('assigned', 'in_progress', 'completed', 'failed', 'expired')),
  assigned_at timestamptz not null default access.instant(),
  due_date timestamptz,
  started_at timestamptz,
  completed_at timestamptz,
  -- of the attempt that counts: the latest that passed, else the latest
  score integer check (score between 0 and 100),
  progress_percent integer not null default 0 check (progress_percent between 0 and 100),
  unique (training_id, user_id)
);
select access.inherit('training_assignments', 'training_id', 'trainings');
select access.rules('training_assignments',
  see => 'manage trainings with training_id by created_by'
    ' or (user_id = (select access.me()) and training_id = any ((select access.my_trainings())::uuid[]))',
  remove => 'delete trainings with training_id by created_by');

create table training_lesson_progress (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null,
  assignment_id uuid not null references training_assignments on delete cascade,
  lesson_id uuid not null references training_lessons on delete cascade,
  completed boolean not null default false,
  completed_at timestamptz,
  updated_at timestamptz not null default now(),
  unique (assignment_id, lesson_id)
);
select access.inherit(
  'training_lesson_progress', 'assignment_id', 'training_assignments', 'organization_id', 'user_id');
select access.rules('training_lesson_progress', see => 'own or manage trainings with assignment_id');

-- How long an employee had a lesson before his eyes: one row for each time he opened it.
create table training_lesson_views (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null,
  assignment_id uuid not null references training_assignments on delete cascade,
  lesson_id uuid not null references training_lessons on delete cascade,
  opened_at timestamptz not null default now(),
  closed_at timestamptz not null default now(),
  duration_seconds integer not null default 0 check (duration_seconds >= 0)
);
select access.inherit('training_lesson_views', 'assignment_id', 'training_assignments', 'organization_id', 'user_id');
select access.rules('training_lesson_views', see => 'own or manage trainings with assignment_id');

create table training_quiz_attempts (
  id uuid primary key default access.ordered_id(),
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null,
  assignment_id uuid not null references training_assignments on delete cascade,
  score integer not null check (score between 0 and 100),
  passed boolean not null,
  -- by question: the chosen answer, or a list of them
  answers jsonb not null default '{}',
  completed_at timestamptz not null default now()
);
select access.inherit('training_quiz_attempts', 'assignment_id', 'training_assignments', 'organization_id', 'user_id');
select access.rules('training_quiz_attempts', see => 'own or manage trainings with assignment_id');
