-- ── What terminals took ─────────────────────────────────────────────────────────────────────────────────────────

-- A row for each day and terminal, the newest day first. accepted_sum holds the payments without tips and cashback.
-- charged_sum is what the terminal's own report adds up to: tips and cashback are in it, and refunds taken off.
create function get_terminal_payments_report(p_branch_id uuid, p_date_from date, p_date_to date) returns table (
  day date,
  payment_terminal_id uuid, -- or null
  terminal_name text, -- or null
  provider text,
  tx_count integer,
  accepted_count integer,
  accepted_sum numeric,
  declined_count integer,
  cancelled_count integer,
  refunded_sum numeric,
  charged_sum numeric
)
language plpgsql stable set search_path = ''
as $$
#variable_conflict use_column
begin
  return query
    select access.working_day(paid.created_at, p_branch_id), terminal.id, terminal.name as terminal_name,
      coalesce(terminal.provider,
      case paid.channel when 'app2app' then 'app2app' when 'cloud' then 'gptom' else 'eservice' end) as provider,
      count(*)::integer as tx_count,
      count(*) filter (where is_taken)::integer as accepted_count,
      coalesce(sum(paid.amount) filter (where is_taken), 0) as accepted_sum,
      count(*) filter (where paid.status = 'failed')::integer as declined_count,
      count(*) filter (where paid.status = 'cancelled')::integer as cancelled_count,
      coalesce(sum(paid.amount) filter (where is_returned), 0) as refunded_sum,
      coalesce(sum(charged) filter (where is_taken), 0) - coalesce(sum(charged) filter (where is_returned), 0) as charged_sum
    from public.payment_transactions paid
    cross join lateral (select
      paid.status = 'confirmed' and paid.transaction_type in ('CARD', 'BLIK_PAYMENT') as is_taken,
      paid.status = 'confirmed' and paid.transaction_type in ('REFUND', 'REVERSAL') as is_returned,
      coalesce(paid.total_amount, paid.amount + coalesce(paid.tip_amount, 0) + coalesce(paid.cashback_amount, 0)) as charged
    ) known
    left join public.payment_terminals terminal on terminal.id = paid.payment_terminal_id
    where paid.branch_id = p_branch_id
      and paid.created_at >= (select access.dawn(p_date_from, p_branch_id))
      and paid.created_at < (select access.dawn(p_date_to + 1, p_branch_id))
    group by 1, 2, 3, 4
    order by 1 desc, 3, 2;
end
$$;

grant execute on function get_terminal_payments_report to authenticated;
