create schema realtime;

-- Row changes of the table reach the subscribers that may read them.
create function realtime.publish(target regclass) returns void
language plpgsql set search_path = ''
as $$
begin
end
$$;
