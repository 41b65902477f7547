-- What a database remembers of how it was made: by which text, and which written steps it need not take any more.

create table access.made_by (
  version text primary key,
  made_at timestamptz not null default now()
);
create table access.steps (
  name text primary key,
  taken_at timestamptz not null default now()
);
