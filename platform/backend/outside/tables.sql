-- What all companies on this server ask of one outside service: its answers for as long as they hold, and whose turn it is.

create schema outside;
grant usage on schema outside to service;

create unlogged table outside.answers (
  service text not null,
  question text not null,
  answer jsonb not null,
  good_until timestamptz not null,
  primary key (service, question)
);
create index answers_good_until on outside.answers (good_until);

create unlogged table outside.turns (
  service text primary key,
  last_at timestamptz not null
);

-- The caller's turn, a pause after the one before; none when the queue is too long to wait in. What lies further ahead than
-- any queue was written by a clock that has been set back since.
create function outside.take_turn(asked text, pause interval, patience interval) returns timestamptz
language sql set search_path = ''
as $$
  insert into outside.turns as known values (asked, clock_timestamp())
  on conflict (service) do update set last_at = case
    when known.last_at > clock_timestamp() + 2 * patience then clock_timestamp()
    else greatest(clock_timestamp(), known.last_at + pause) end
  where known.last_at not between clock_timestamp() + patience and clock_timestamp() + 2 * patience
  returning last_at
$$;

grant select, insert, update, delete on all tables in schema outside to service;
grant execute on function outside.take_turn to service;
