-- A sensor was watched from its first word on; one that was set up wrongly never said any.
-- from haccp_sensor_signals
insert into haccp_sensor_signals (device_id, heard_at)
  select id, null from haccp_cooling_devices device
  where blebox_device_id is not null and not exists (
    select from haccp_temperature_readings reading where reading.device_id = device.id and recorded_by is null)
  on conflict do nothing;
