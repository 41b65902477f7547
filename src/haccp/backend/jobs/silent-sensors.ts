import { job } from '#backend/jobs/job'

/** Sensors speak every five minutes; after an hour without a word somebody has to look. */
const PATIENCE = 12

/** Tells once of each sensor that has stopped sending or never began: a fridge that nobody watches may be warm. */
export default job({
  everyMinutes: 5,
  work: ({ run }) =>
    run(
      `with listened as (
         update haccp_sensor_signals signal set checks_in_vain = checks_in_vain + 1
         from haccp_cooling_devices device
         where device.id = device_id and is_active and blebox_device_id is not null and checks_in_vain < $1
         returning device.*, heard_at, checks_in_vain)
       insert into haccp_alerts (organization_id, branch_id, alert_type, severity, title, message, source_table, source_id)
       select organization_id, branch_id, 'temperature', 'warning', format('Termometr nie wysyła odczytów: %s, %s', name, location),
         case when heard_at is null
           then 'Nic jeszcze nie przyszło. Mierz temperaturę ręcznie i sprawdź w termometrze adres oraz sieć WiFi.'
           else format('Ostatni przyszedł %s. Zmierz temperaturę ręcznie, potem sprawdź termometr i sieć WiFi.',
             to_char(heard_at at time zone 'Europe/Warsaw', 'DD.MM o HH24:MI')) end,
         'haccp_cooling_devices', id
       from listened where checks_in_vain = $1`,
      [PATIENCE],
    ),
})
