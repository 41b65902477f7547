-- from invoices.recipient_org_id
update invoices correction set recipient_org_id = original.recipient_org_id
from invoices original where original.id = correction.corrected_invoice_id and original.recipient_org_id is not null;
