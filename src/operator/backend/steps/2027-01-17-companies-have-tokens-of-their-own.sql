-- Two organisations of one company were both called by its NIP, and nobody kept which company a partner had brought.
-- from partner_referrals
update organizations later set slug = left(gen_random_uuid()::text, 8)
where exists (
  select from organizations earlier where earlier.slug = later.slug and (earlier.created_at, earlier.id) < (later.created_at, later.id));
update partner_referrals referral set user_id = account.id, organization_id = (
  select organization_id from organization_members where user_id = account.id and is_owner order by created_at limit 1)
from auth.users account
where lower(account.email) = lower(referral.customer_email) and not exists (
  select from partner_referrals later
  where lower(later.customer_email) = lower(referral.customer_email) and (later.referred_at, later.id) > (referral.referred_at, referral.id));
