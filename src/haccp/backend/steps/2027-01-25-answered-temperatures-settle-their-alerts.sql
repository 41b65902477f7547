-- An alert stood open on the home page after somebody had said in the register what was done.
-- from haccp_alerts
update haccp_alerts alert
  set is_read = true, is_resolved = true, resolved_by = reading.alert_acknowledged_by,
    resolved_at = coalesce(reading.alert_acknowledged_at, now()), resolution_notes = reading.corrective_action
  from haccp_temperature_readings reading
  where alert.source_table = 'haccp_temperature_readings' and alert.source_id = reading.id
    and reading.alert_acknowledged and not alert.is_resolved;
