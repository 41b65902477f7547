select realtime.publish('pos_tables');
select realtime.publish('pos_table_reservations');

-- Only the backend speaks here, and says no more than that something changed; the guests' order board listens too.
select realtime.topic('pos:branch:{branch}', listen => 'anyone');

-- What a till shows to its customer. The second screen needs no sign-in, only the secret of its link.
select realtime.topic('customer-display-rt-{branch}-{secret}',
  listen => '(secret = access.display_secret(branch_id))', send => 'access pos in branch');
select realtime.topic('customer-display-rt-{branch}-{user}-{secret}',
  listen => '(secret = access.display_secret(branch_id))', send => 'access pos in branch');
-- A second screen that has just begun, or was cut off, asks the tills for what they show.
select realtime.topic('customer-display-call-{branch}-{secret}',
  listen => 'access pos in branch', send => '(secret = access.display_secret(branch_id))');
