-- An integration that was switched over does not tell any more where its earlier invoices went; their codes do.
-- from ksef_outgoing_invoices.xml
alter table ksef_outgoing_invoices add column if not exists ksef_environment text;
alter table ksef_credentials add column if not exists connected_at timestamptz;

update ksef_outgoing_invoices set ksef_environment = coalesce(
  (select case when ksef_verification_url like 'https://qr-test.%' then 'test' when ksef_verification_url like 'https://qr.%' then 'prod' end
    from invoices where invoices.id = invoice_id),
  (select ksef_environment from ksef_credentials where ksef_credentials.id = ksef_credential_id), 'prod');

update ksef_credentials set connected_at = created_at;
