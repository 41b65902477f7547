-- from partner_price_lists
update partner_price_lists set base_price_net = round(base_price_net, 2), unit_price = round(unit_price, 2);
