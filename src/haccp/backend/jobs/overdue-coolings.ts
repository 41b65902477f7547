import { job } from '#backend/jobs/job'

/** Tells the company of food whose time to cool is over while nobody has entered how cold it is. */
export default job({
  everyMinutes: 5,
  work: ({ run }) =>
    // an edit that ends the cooling badly gives this alert its own words
    run(`
      insert into haccp_alerts (id, organization_id, branch_id, alert_type, severity, title, message, source_table, source_id)
      select id, organization_id, branch_id, 'temperature', 'critical', 'Czas chłodzenia minął: ' || product_name,
        'Sprawdź temperaturę i wpisz ją w rejestrze chłodzenia.', 'haccp_cooling_records', id
      from haccp_cooling_records
      where cooling_date > now() - interval '2 days' and end_time is null and final_temperature is null
        and start_time at time zone 'Europe/Warsaw' + make_interval(mins => max_cooling_time_minutes) < now()
      on conflict (id) do nothing`),
})
