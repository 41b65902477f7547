-- A rule answers only reviews written after it was switched on.
create function access.switch_reply_rule() returns trigger
language plpgsql set search_path = ''
as $$
begin
  new.answers_since := now();
  return new;
end
$$;
create trigger switches_on before update on google_review_auto_reply_rules for each row
  when ((new.is_active and new.mode <> 'manual') and not (old.is_active and old.mode <> 'manual'))
  execute function access.switch_reply_rule();

-- What a rule has prepared follows it: nothing goes out by itself once the rule is switched off or asks for approval.
create function access.hold_prepared_replies() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  -- also one on its way: it may not arrive, and would be sent again
  update public.google_review_auto_reply_queue set scheduled_at = null,
    status = case when new.is_active and new.mode <> 'manual' then 'pending' else 'cancelled' end
  where rule_id = new.id and status in ('pending', 'approved');
  return null;
end
$$;
create trigger holds_replies after update on google_review_auto_reply_rules for each row
  when ((old.is_active and old.mode <> 'manual') and not (new.is_active and new.mode = 'auto')
    and (old.is_active, old.mode) is distinct from (new.is_active, new.mode))
  execute function access.hold_prepared_replies();

-- A wording that was taken out of the rule is sent no more; the next reading prepares another.
create function access.drop_former_wordings() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  delete from public.google_review_auto_reply_queue
  where rule_id = new.id and status = 'pending' and sending_since is null and variant not in (
    select btrim(wording, E' \t\r\n') from unnest(string_to_array(new.reply_template, E'\n---\n')) wording);
  return null;
end
$$;
create trigger drops_former_wordings after update on google_review_auto_reply_rules for each row
  when (new.reply_template <> old.reply_template)
  execute function access.drop_former_wordings();

-- A review that has its answer, or says something else by now, needs no prepared one.
create function access.drop_prepared_replies() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.google_review_auto_reply_queue set status = 'cancelled', sending_since = null,
    error_text = case when new.has_reply then 'Na tę opinię odpowiedziano już inaczej' else 'Gość zmienił tę opinię' end
  where review_id = new.id and status in ('pending', 'approved');
  return null;
end
$$;
create trigger drops_prepared_replies after update on google_reviews for each row
  when (new.has_reply and not old.has_reply or new.changed_at is distinct from old.changed_at)
  execute function access.drop_prepared_replies();

-- What was sent or thrown away stays as it was, and so does what is being sent.
create function access.keep_settled_reply() returns trigger
language plpgsql set search_path = ''
as $$
begin
  raise exception using errcode = '55000', message = 'Ta odpowiedź nie czeka już na wysłanie';
end
$$;
create trigger stays_settled before update on google_review_auto_reply_queue for each row
  when (new.reply_text <> old.reply_text and (old.status in ('sent', 'rejected', 'cancelled')
    or old.sending_since > now() - interval '2 minutes'))
  execute function access.keep_settled_reply();
