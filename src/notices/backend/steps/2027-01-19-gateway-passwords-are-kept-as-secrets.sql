-- from app_settings
with kept as (
  insert into access.secrets (organization_id, value)
  select organization_id, value from app_settings
  where key = 'wa_api_password' and value <> '' and value not like 'sample:%' and value not like 'secret:%'
  returning id, organization_id)
update app_settings setting set value = 'secret:' || kept.id
from kept where kept.organization_id = setting.organization_id and key = 'wa_api_password';
