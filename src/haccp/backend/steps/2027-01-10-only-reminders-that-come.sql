-- from haccp_alert_settings
delete from haccp_alert_settings where alert_type in ('expiry', 'maintenance');
