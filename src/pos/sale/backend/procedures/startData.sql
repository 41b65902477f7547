create function get_pos_sale_init(p_branch_id uuid) returns json
language plpgsql stable security definer set search_path = ''
as $$
begin
  raise exception 'Sprzedaż jest w budowie';
end
$$;

-- Cashiers move a station to its printer's new address; they may change nothing else of it.
create function update_terminal_printer_connection(
  p_terminal_id uuid, p_ip text, p_port integer, p_model text, p_mac text default null
) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  raise exception 'Sprzedaż jest w budowie';
end
$$;

grant execute on function get_pos_sale_init, update_terminal_printer_connection to authenticated;
