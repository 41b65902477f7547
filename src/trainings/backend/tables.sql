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
select access.rules('trainings', see => 'member', add => 'create trainings', change => 'edit trainings',
  remove => 'delete trainings', mark => 'create trainings or delete trainings', marks => '{is_published}',
  locked => '{created_at}', fixed => '{organization_id,created_by}');

create table training_modules (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  training_id uuid not null references trainings on delete cascade,
  title text not null,
  description text,
  order_index integer not null default 0
);
select access.inherit('training_modules', 'training_id', 'trainings');
select access.rules('training_modules', see => 'member', add => 'create trainings or edit trainings',
  change => 'create trainings or edit trainings', remove => 'delete trainings');

create table training_lessons (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  module_id uuid not null references training_modules on delete cascade,
  title text not null,
  content_type text not null default 'text' check (content_type in ('text', 'video', 'image')),
  content_text text,
  content_url text,
  video_provider text check (video_provider in ('youtube', 'vimeo', 'other')),
  duration_minutes integer not null default 5,
  order_index integer not null default 0
);
select access.inherit('training_lessons', 'module_id', 'training_modules');
select access.rules('training_lessons', see => 'member', add => 'create trainings or edit trainings',
  change => 'create trainings or edit trainings', remove => 'delete trainings');

-- The final quiz.
create table training_questions (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  training_id uuid not null references trainings on delete cascade,
  question_text text not null,
  question_type text not null default 'single' check (question_type in ('single', 'multiple', 'true_false')),
  explanation text,
  points integer not null default 1 check (points > 0),
  order_index integer not null default 0
);
select access.inherit('training_questions', 'training_id', 'trainings');
select access.rules('training_questions', see => 'member', add => 'create trainings or edit trainings',
  change => 'create trainings or edit trainings', remove => 'delete trainings');

-- Written anew whenever their question is saved.
create table training_answers (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  question_id uuid not null references training_questions on delete cascade,
  answer_text text not null,
  is_correct boolean not null default false,
  order_index integer not null default 0
);
select access.inherit('training_answers', 'question_id', 'training_questions');
select access.rules('training_answers', see => 'member', write => 'create trainings or edit trainings');

create table training_assignments (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  training_id uuid not null references trainings on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  status text not null default 'assigned'
    check (status in ('assigned', 'in_progress', 'completed', 'failed', 'expired')),
  assigned_at timestamptz not null default access.instant(),
  due_date timestamptz,
  started_at timestamptz,
  completed_at timestamptz,
  -- of the latest attempt
  score integer check (score between 0 and 100),
  progress_percent integer not null default 0 check (progress_percent between 0 and 100),
  unique (training_id, user_id)
);
select access.inherit('training_assignments', 'training_id', 'trainings');
select access.rules('training_assignments', see => 'own or view trainings', add => 'edit trainings', change => 'own',
  remove => 'delete trainings', locked => '{assigned_at,progress_percent}',
  fixed => '{organization_id,training_id,user_id,due_date}');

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
select access.rules('training_lesson_progress', see => 'own or view trainings', add => 'own', change => 'own');

create function access.follow_lessons() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.training_assignments assignment set progress_percent = (
    select coalesce(round(100.0 * count(*) filter (where progress.completed) / nullif(count(*), 0)), 0)
    from public.training_modules module
    join public.training_lessons lesson on lesson.module_id = module.id
    left join public.training_lesson_progress progress
      on progress.lesson_id = lesson.id and progress.assignment_id = assignment.id
    where module.training_id = assignment.training_id)
  where id = new.assignment_id;
  return null;
end
$$;
create trigger follow_lessons after insert or update of completed on training_lesson_progress
  for each row execute function access.follow_lessons();

-- How long an employee had a lesson open.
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
select access.rules('training_lesson_views', see => 'own or view trainings', add => 'own', change => 'own');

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
select access.rules('training_quiz_attempts', see => 'own or view trainings', add => 'own');
