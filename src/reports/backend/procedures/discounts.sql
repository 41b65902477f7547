-- ── Discounts ───────────────────────────────────────────────────────────────────────────────────────────────────────

-- What each employee took off in each branch in a period, both days included.
create function sum_discounts(p_organization_id uuid, p_date_from date, p_date_to date) returns table (
  branch_id uuid,
  user_id uuid, -- or null
  user_name text, -- or null
  discount_amount numeric,
  order_count integer
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  branches uuid[] := access.report_branches(p_organization_id, 'reports_can_access_discounts');
begin
  return query
    select given.branch_id, given.created_by as user_id,
      coalesce(nullif(said.full_name, ''), nullif(person.full_name, '')), given.amount,
      given.orders::integer
    from (
      select branch_id, created_by, sum(discount_amount) as amount, count(*) as orders
      from public.pos_orders
      where branch_id = any (branches) and discount_amount > 0 and status in ('completed', 'paid') and not is_voided
        and created_at >= access.warsaw_midnight(p_date_from) and created_at < access.warsaw_midnight(p_date_to + 1)
      group by branch_id, created_by
    ) given
    left join staff.employments said on said.user_id = given.created_by and said.organization_id = p_organization_id
    left join staff.people person on person.id = given.created_by
    order by given.amount desc, given.branch_id, given.created_by;
end
$$;

grant execute on function sum_discounts to authenticated;
