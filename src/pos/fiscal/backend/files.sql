-- Photos of a shift's reports, of a register's fiscal report and of voided receipts, taken again whenever one is blurred.
-- They follow the rights of what they belong to, which their path names: organization/shift/…,
-- organization/fiscal/register/… or organization/voids/order.

create function access.photo_subject(path text, piece integer) returns uuid
language sql immutable security definer set search_path = ''
as $$ select files.id(split_part(split_part(path, '/', piece), '.', 1)) $$;

create function access.photos_of(subject regclass, piece integer, rule text) returns text
language sql stable set search_path = ''
as $$
  select format('exists (select from %s subject where subject.id = access.photo_subject(path, %s)
    and subject.organization_id = "cashier-report-attachments".organization_id and (%s))', subject, piece,
    access.rule(subject, rule))
$$;

-- What somebody else has confirmed a report or a void with.
create function access.is_proof(photo text) returns boolean
language sql stable security definer set search_path = ''
as $$
  select exists (
    select from public.pos_orders where id = access.photo_subject(photo, 3) and is_voided and voided_by is distinct from person)
  or exists (
    select from public.pos_fiscal_report_confirmations
    where cash_register_id = access.photo_subject(photo, 3) and confirmed_by is distinct from person
      and 'cashier-report-attachments/' || photo = any (photo_urls || photo_url))
  from coalesce(access.cashier(), access.me()) person
$$;

select files.bucket('cashier-report-attachments',
  see => '(' || concat_ws(' or ', access.photos_of('pos_cashier_shifts', 2, '(true)'),
    access.photos_of('pos_orders', 3, '(true)'),
    access.photos_of('cash_registers', 3, 'access pos in branch or reports_can_access_cashiers reports in branch')) || ')',
  write => '(' || concat_ws(' or ',
    access.photos_of('pos_cashier_shifts', 2,
      'pos_cash_scope:all pos in branch or (user_id = (select access.cashier()) and status <> ''verified'')'),
    access.photos_of('pos_orders', 3, 'pos_cash_scope:all pos in branch'),
    access.photos_of('cash_registers', 3, 'pos_cash_scope:all pos in branch'),
    'not access.is_proof(path) and (' || concat_ws(' or ',
      access.photos_of('pos_orders', 3,
        'pos_can_access_sales pos in branch or pos_can_access_cashier_reports pos in branch'),
      access.photos_of('cash_registers', 3, 'pos_can_access_sales pos in branch '
        'or pos_can_access_cashier_reports pos in branch or reports_can_access_cashiers reports in branch')) || ')') || ')',
  types => '{image/*,application/pdf}');
