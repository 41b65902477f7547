import { job } from '#backend/jobs/job'

/** Counts how long the server and its database have worked. A shorter stop, as for a new version, does not count as one. */
export default job({
  everyMinutes: 1,
  work: ({ run }) =>
    run(
      `insert into service_days as known (day, seconds)
       select (now() at time zone 'Europe/Warsaw')::date, case when passed between 0 and 180 then passed else 0 end
       from (
         select coalesce(extract(epoch from now() - succeeded_at)::integer, 0) as passed
         from jobs.schedule where name = 'measure-service') since
       on conflict (day) do update set seconds = known.seconds + excluded.seconds`,
    ),
})
