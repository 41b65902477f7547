-- from expense_items
update expense_items set amount_gross = amount_net + amount_vat where amount_gross <> amount_net + amount_vat;
