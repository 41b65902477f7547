-- from pos_table_reservations
update pos_table_reservations set
    notes = concat_ws(E'\n', notes, format('%s os., %s min', party_size, duration_minutes)),
    party_size = least(party_size, 50), duration_minutes = least(greatest(duration_minutes, 30), 480)
  where party_size > 50 or duration_minutes not between 30 and 480;
