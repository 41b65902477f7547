-- Corrections bore the company that their branch had become. What KSeF has stays as it was told.
-- from invoices.seller_nip, invoices.corrected_invoice_id
update invoices correction set seller_name = original.seller_name, seller_nip = original.seller_nip,
  seller_address = original.seller_address, seller_postal_code = original.seller_postal_code, seller_city = original.seller_city
from invoices original
where original.id = correction.corrected_invoice_id and correction.ksef_status not in ('sending', 'sent', 'confirmed')
  and regexp_replace(original.seller_nip, '\D', '', 'g') <> regexp_replace(correction.seller_nip, '\D', '', 'g');
