-- A sensor that was entered for several devices of a company has fed one of them; it stays with the first.
-- from haccp_cooling_devices.created_at
update haccp_cooling_devices device set blebox_device_id = null where exists (
  select from haccp_cooling_devices earlier
  where earlier.organization_id = device.organization_id and earlier.blebox_device_id = device.blebox_device_id
    and (earlier.created_at, earlier.id) < (device.created_at, device.id));
