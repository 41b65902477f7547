create table training_answers (
  id uuid primary key default gen_random_uuid(),
  question_id uuid references training_questions,
  answer_text text,
  is_correct boolean,
  order_index integer,
  organization_id uuid not null references organizations
);
select access.rules('training_answers');

create table training_assignments (
  id uuid primary key default gen_random_uuid(),
  training_id uuid references trainings,
  user_id uuid references profiles,
  status text check (status in ('assigned', 'in_progress', 'completed', 'failed', 'expired')),
  assigned_at timestamptz default now(),
  due_date timestamptz,
  started_at timestamptz,
  completed_at timestamptz,
  score integer,
  progress_percent integer,
  organization_id uuid not null references organizations,
  unique (training_id, user_id)
);
select access.rules('training_assignments');

create table training_lesson_progress (
  id uuid primary key default gen_random_uuid(),
  assignment_id uuid references training_assignments,
  lesson_id uuid references training_lessons,
  completed boolean,
  completed_at timestamptz,
  updated_at timestamptz default now(),
  unique (assignment_id, lesson_id)
);
select access.rules('training_lesson_progress');

create table training_lesson_views (
  id uuid primary key default gen_random_uuid(),
  assignment_id uuid references training_assignments,
  lesson_id uuid references training_lessons,
  organization_id uuid not null references organizations,
  opened_at timestamptz,
  closed_at timestamptz,
  duration_seconds integer
);
select access.rules('training_lesson_views');

create table training_lessons (
  id uuid primary key default gen_random_uuid(),
  module_id uuid references training_modules,
  title text,
  content_type text check (content_type in ('text', 'video', 'image')),
  content_text text,
  content_url text,
  video_provider text check (video_provider in ('youtube', 'vimeo', 'other')),
  duration_minutes integer default 5,
  order_index integer,
  organization_id uuid not null references organizations
);
select access.rules('training_lessons');

create table training_modules (
  id uuid primary key default gen_random_uuid(),
  training_id uuid references trainings,
  title text,
  description text,
  order_index integer,
  organization_id uuid not null references organizations
);
select access.rules('training_modules');

create table training_questions (
  id uuid primary key default gen_random_uuid(),
  training_id uuid references trainings,
  question_text text,
  question_type text check (question_type in ('single', 'multiple', 'true_false')),
  explanation text,
  points integer default 1,
  order_index integer,
  organization_id uuid not null references organizations
);
select access.rules('training_questions');

create table training_quiz_attempts (
  id uuid primary key default gen_random_uuid(),
  assignment_id uuid references training_assignments,
  score integer,
  passed boolean,
  answers jsonb,
  completed_at timestamptz,
  organization_id uuid not null references organizations
);
select access.rules('training_quiz_attempts');

create table trainings (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  title text,
  description text,
  is_mandatory boolean default false,
  passing_score integer default 70,
  max_attempts integer,
  due_days integer,
  blocks_system boolean default false,
  is_published boolean default false,
  created_by uuid,
  created_at timestamptz default now()
);
select access.rules('trainings');
